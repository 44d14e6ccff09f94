import Leader from '@phosphor-icons/core/assets/fill/crown-fill.svg';
import Owner from '@phosphor-icons/core/assets/fill/crown-simple-fill.svg';
import Judge from '@phosphor-icons/core/assets/fill/gavel-fill.svg';
import Admin from '@phosphor-icons/core/assets/fill/shield-star-fill.svg';
import CoLeader from '@phosphor-icons/core/assets/fill/star-fill.svg';
import Member from '@phosphor-icons/core/assets/fill/user-fill.svg';
import type * as React from 'react';
import type { SvgProps } from 'react-native-svg';
import type { ROLE } from '../../core/constants/socialConstants';
import { color } from '../theme';

export type Role = (typeof ROLE)[keyof typeof ROLE];

/** The badge of each role in a team or club. */
export const ROLE_ICON: Readonly<Record<Role, React.ComponentType<SvgProps>>> = {
  owner: Owner,
  admin: Admin,
  judge: Judge,
  leader: Leader,
  'co-leader': CoLeader,
  member: Member,
};

const TINT: Readonly<Record<Role, string>> = {
  owner: color.star,
  admin: color.highlight,
  judge: color.accent,
  leader: color.star,
  'co-leader': color.highlight,
  member: color.textSecondary,
};

export function RoleIcon({ role }: { role: Role }) {
  const Icon = ROLE_ICON[role];
  return <Icon testID={`role-${role}`} width={18} height={18} fill={TINT[role]} aria-hidden />;
}
