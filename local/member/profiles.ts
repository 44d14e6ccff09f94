import { type Member, memberPart, members } from '../core/members';
import { checksum } from '../core/pictures';
import type { World } from '../core/World';
import { ABOUT, SHORT_ABOUT, TRAITS } from './texts';

/** What a member tells about themselves and how they set up their account. */
export interface Profile {
  contactEmail: string;
  nicknameChangesLeft: number;
  regionCode: string;
  currencyCode: string;
  isGenderShown: boolean;
  isBirthdayShown: boolean;
  /** The language that messages are translated into. */
  translationLanguage: string;
  aboutMe: string;
  goal: 'competitive' | 'leisure' | '';
  roles: string[];
  links: { platform_code: string; link_url: string }[];
  /** Each trait with the members who like it. */
  traits: { text: string; likes: Set<number> }[];
  following: Set<number>;
}

export const profileOf = memberPart(firstProfile);

/** The first team: they follow each other, and so can mention each other everywhere. */
const FRIENDS = ['kestrel', 'nightowl_ada', 'jungle_jane', 'mira_sup', 'quickscope', 'pixel-pete'];
const areFriends = (...people: Member[]) => people.every(({ username }) => FRIENDS.includes(username));

/** The first members of the list have lived here for a while; the newcomer and those who sign up begin empty. */
function firstProfile(world: World, member: Member): Profile {
  const { isNew } = member;
  const sum = checksum(member.username);
  const follows = (other: Member) =>
    other !== member &&
    !other.isNew &&
    (areFriends(member, other) || (Math.imul(other.id, 40_503) + sum) % 100 < other.fame);
  return {
    contactEmail: member.username === 'kestrel' ? 'scrims@nightshift.example' : '',
    nicknameChangesLeft: isNew || member.username === 'kestrel' ? 1 : sum % 3,
    regionCode: 'All',
    currencyCode: 'USD',
    isGenderShown: true,
    isBirthdayShown: false,
    translationLanguage: member.languages[0] ?? 'en',
    aboutMe: ABOUT[member.username] ?? (isNew ? '' : shortAbout(member, sum)),
    goal: isNew ? '' : sum % 2 || member.username === 'kestrel' ? 'competitive' : 'leisure',
    roles: ['player', 'streamer', 'team_manager']
      .slice(0, isNew ? 0 : member.username === 'kestrel' ? 2 : sum % 4)
      .map((role) => `general_role_amateur_${role}`),
    links:
      member.username === 'kestrel' ? [{ platform_code: 'twitch', link_url: 'https://www.twitch.tv/kestrel' }] : [],
    traits: isNew ? [] : traitsOf(member, sum),
    following: new Set(
      isNew
        ? []
        : members(world)
            .list.filter(follows)
            .map(({ id }) => id),
    ),
  };
}

/** Every third of them has left it empty. */
function shortAbout({ languages: [language = 'en'] }: Member, sum: number): string {
  const texts = SHORT_ABOUT[language] ?? [];
  return sum % 3 ? (texts[sum % texts.length] ?? '') : '';
}

/** Each with those who like it: the better known a member is, the more. */
function traitsOf({ username, fame }: Member, sum: number): Profile['traits'] {
  const first = username === 'kestrel' ? 0 : sum;
  return [0, 1, 2].map((at) => ({
    text: TRAITS[(first + at * 3) % TRAITS.length] ?? '',
    likes: new Set(
      Array.from({ length: 2 + (at ? Math.ceil(fame / (4 + at * 3)) : 0) }, (_, place) => 101 + place * 8),
    ),
  }));
}

export function followersOf(world: World, member: Member): Member[] {
  return members(world).list.filter((each) => profileOf(world, each).following.has(member.id));
}

export function followedBy(world: World, member: Member): Member[] {
  const { following } = profileOf(world, member);
  return members(world).list.filter(({ id }) => following.has(id));
}
