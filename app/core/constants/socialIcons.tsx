import ChatTeardropText from '@phosphor-icons/core/assets/fill/chat-teardrop-text-fill.svg';
import Crown from '@phosphor-icons/core/assets/fill/crown-fill.svg';
import DiscordLogo from '@phosphor-icons/core/assets/fill/discord-logo-fill.svg';
import Envelope from '@phosphor-icons/core/assets/fill/envelope-simple-fill.svg';
import FacebookLogo from '@phosphor-icons/core/assets/fill/facebook-logo-fill.svg';
import Gavel from '@phosphor-icons/core/assets/fill/gavel-fill.svg';
import InstagramLogo from '@phosphor-icons/core/assets/fill/instagram-logo-fill.svg';
import ShieldStar from '@phosphor-icons/core/assets/fill/shield-star-fill.svg';
import Star from '@phosphor-icons/core/assets/fill/star-fill.svg';
import StarHalf from '@phosphor-icons/core/assets/fill/star-half-fill.svg';
import TwitchLogo from '@phosphor-icons/core/assets/fill/twitch-logo-fill.svg';
import TwitterLogo from '@phosphor-icons/core/assets/fill/twitter-logo-fill.svg';
import User from '@phosphor-icons/core/assets/fill/user-fill.svg';
import YoutubeLogo from '@phosphor-icons/core/assets/fill/youtube-logo-fill.svg';
import Link from '@phosphor-icons/core/assets/regular/link-simple.svg';
import type { ComponentType } from 'react';
import type { SvgProps } from 'react-native-svg';
import VantoraMark from '../../assets/brand/vantora_mark.svg';
import { I18n } from '../texts/I18n';
import { CLUB_CONTACT, ROLE, SOCIAL_TYPE } from './socialConstants';

export type IconComponent = ComponentType<SvgProps>;

/** The same icon, always in this colour. */
const inColour =
  (Icon: IconComponent, fill: string, size = 24): IconComponent =>
  (props) => <Icon width={size} height={size} {...props} fill={fill} />;

const white = (icon: IconComponent) => inColour(icon, 'rgb(255, 255, 255)');
const blue = (icon: IconComponent) => inColour(icon, 'rgb(94, 85, 255)');

type SocialType = (typeof SOCIAL_TYPE)[keyof typeof SOCIAL_TYPE];

export const SOCIAL_WHITE_ICON: Readonly<Record<string, IconComponent>> = {
  [SOCIAL_TYPE.INSTAGRAM]: white(InstagramLogo),
  [SOCIAL_TYPE.FACEBOOK]: white(FacebookLogo),
  [SOCIAL_TYPE.TWITTER]: white(TwitterLogo),
  [SOCIAL_TYPE.TWITCH]: white(TwitchLogo),
  [SOCIAL_TYPE.YOUTUBE]: white(YoutubeLogo),
  [SOCIAL_TYPE.DISCORD]: white(DiscordLogo),
  [SOCIAL_TYPE.LINK]: white(Link),
  [SOCIAL_TYPE.EMAIL]: white(Envelope),
  [SOCIAL_TYPE.LINE]: white(ChatTeardropText),
  [SOCIAL_TYPE.VANTORA]: white(VantoraMark),
} satisfies Record<SocialType, IconComponent>;

/** Only the platforms that the editor of social links offers have one. */
const SOCIAL_BLUE_ICON: Readonly<Record<string, IconComponent>> = {
  [SOCIAL_TYPE.FACEBOOK]: blue(FacebookLogo),
  [SOCIAL_TYPE.TWITTER]: blue(TwitterLogo),
  [SOCIAL_TYPE.INSTAGRAM]: blue(InstagramLogo),
  [SOCIAL_TYPE.DISCORD]: blue(DiscordLogo),
  [SOCIAL_TYPE.TWITCH]: blue(TwitchLogo),
  [SOCIAL_TYPE.YOUTUBE]: blue(YoutubeLogo),
};

/** What the editor of social links offers, in this order. */
export const SOCIAL_PLATFORMS: readonly string[] = Object.keys(SOCIAL_BLUE_ICON);

/** As the platforms write themselves, in every language. */
const SOCIAL_NAME: Readonly<Record<string, string>> = {
  [SOCIAL_TYPE.INSTAGRAM]: 'Instagram',
  [SOCIAL_TYPE.FACEBOOK]: 'Facebook',
  [SOCIAL_TYPE.TWITTER]: 'Twitter',
  [SOCIAL_TYPE.TWITCH]: 'Twitch',
  [SOCIAL_TYPE.YOUTUBE]: 'YouTube',
  [SOCIAL_TYPE.DISCORD]: 'Discord',
  [SOCIAL_TYPE.LINE]: 'LINE',
  [SOCIAL_TYPE.VANTORA]: 'Vantora',
};

/** The name of a platform or of another kind of link; one that nobody here knows goes by the server's word. */
export function getSocialName(type: string): string {
  if (type === CLUB_CONTACT.EMAIL) return I18n.t('me_contact_us_detail_email');
  if (type === CLUB_CONTACT.LINK) return I18n.t('social_link_website');
  return SOCIAL_NAME[type] ?? type;
}

export const getSocialWhiteIcon = (type: string): IconComponent | null => SOCIAL_WHITE_ICON[type] ?? null;

/** Marks the platform that is being edited. */
export const getSocialBlueIcon = (type: string): IconComponent | null => SOCIAL_BLUE_ICON[type] ?? null;

type ClubContact = (typeof CLUB_CONTACT)[keyof typeof CLUB_CONTACT];

export const CLUB_CONTACT_ICON = Object.fromEntries(
  Object.values(CLUB_CONTACT).map((kind) => [kind, SOCIAL_WHITE_ICON[kind]]),
) as Readonly<Record<ClubContact, IconComponent>>;

export const CLUB_CONTACT_OPTIONS = Object.values(CLUB_CONTACT).map((kind) => ({
  name: kind,
  ID: kind,
  icon: CLUB_CONTACT_ICON[kind],
}));

const badge = (icon: IconComponent, fill: string) => inColour(icon, fill, 16);

type Role = (typeof ROLE)[keyof typeof ROLE];

export const ROLE_ICON: Readonly<Record<Role, IconComponent>> = {
  [ROLE.Owner]: badge(Crown, 'rgb(255, 200, 87)'),
  [ROLE.Admin]: badge(ShieldStar, 'rgb(0, 255, 252)'),
  [ROLE.Judge]: badge(Gavel, 'rgb(210, 213, 255)'),
  [ROLE.Leader]: badge(Star, 'rgb(255, 200, 87)'),
  [ROLE.CoLeader]: badge(StarHalf, 'rgb(255, 200, 87)'),
  [ROLE.Member]: badge(User, 'rgb(171, 173, 184)'),
};
