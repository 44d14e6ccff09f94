import { type Member, memberPart, members } from '../core/members';
import { checksum } from '../core/pictures';
import type { World } from '../core/World';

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

const ABOUT: Record<string, string> = {
  kestrel:
    'Support main by day, shot caller by night. Leads Nightshift.\nLooking for a jungler who reads the map as well as the chat.',
  mei_lin: '台北風暴隊長。週末開團，歡迎新手一起玩！',
  gustav: 'Spielt seit der ersten LAN-Party. Verliert ungern, verliert oft.',
};

export const profileOf = memberPart(firstProfile);

/** The first members of the list have lived here for a while; the newcomer and those who sign up begin empty. */
function firstProfile(world: World, member: Member): Profile {
  const { list } = members(world);
  const sum = checksum(member.username);
  const isNew = member.level === 1;
  const others = list.filter((each) => each !== member && each.level > 1 && (each.id * 7 + sum) % 3 === 0);
  return {
    contactEmail: member.username === 'kestrel' ? 'scrims@nightshift.example' : '',
    nicknameChangesLeft: isNew || member.username === 'kestrel' ? 1 : sum % 3,
    regionCode: 'All',
    currencyCode: 'USD',
    isGenderShown: true,
    isBirthdayShown: false,
    translationLanguage: member.languages[0] ?? 'en',
    aboutMe: ABOUT[member.username] ?? '',
    goal: isNew ? '' : sum % 2 || member.username === 'kestrel' ? 'competitive' : 'leisure',
    roles: ['player', 'streamer', 'team_manager']
      .slice(0, isNew ? 0 : member.username === 'kestrel' ? 2 : sum % 4)
      .map((role) => `general_role_amateur_${role}`),
    links:
      member.username === 'kestrel' ? [{ platform_code: 'twitch', link_url: 'https://www.twitch.tv/kestrel' }] : [],
    traits: isNew
      ? []
      : ['calm', 'team player', 'never tilts'].map((text, at) => ({ text, likes: new Set([101 + at, 109]) })),
    following: new Set(isNew ? [] : others.map(({ id }) => id)),
  };
}

export function followersOf(world: World, member: Member): Member[] {
  return members(world).list.filter((each) => profileOf(world, each).following.has(member.id));
}

export function followedBy(world: World, member: Member): Member[] {
  const { following } = profileOf(world, member);
  return members(world).list.filter(({ id }) => following.has(id));
}
