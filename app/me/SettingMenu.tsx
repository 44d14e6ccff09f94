import * as React from 'react';
import { DividerLine } from '../ui/buttons/DividerLine';
import { SettingItem, type SettingItemProps } from '../ui/list/SettingItem';
import { color } from '../ui/theme';

/** Entries that lead on, each with a line under it. */
export const SettingMenu = ({ items }: { items: readonly SettingItemProps[] }) =>
  items.map((item) => (
    <React.Fragment key={item.title}>
      <SettingItem {...item} />
      <DividerLine style={line} />
    </React.Fragment>
  ));

const line = { backgroundColor: color.rowLine };
