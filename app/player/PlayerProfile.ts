import { AppService } from '../core/app/AppService';
import { I18n } from '../core/texts/I18n';
import { MemberService } from '../member/MemberService';
import type { AboutMeInfo } from '../member/profiles/AboutMeInfo';
import type { MemberBanner } from '../member/profiles/MemberBanner';

export interface MemberRole {
  /** Its code. */
  key: string;
  text: string;
}

const fromBanner = (banner: MemberBanner) => ({
  memberId: banner.memberId,
  nickname: banner.nickname,
  avatar: banner.avatar,
  cover: banner.cover,
  border: banner.border,
  isVtOfficial: banner.isVtOfficial,
  level: banner.level,
  followerCount: banner.followerCount,
  followingCount: banner.followingCount,
  isFollowing: banner.isFollowing,
  socialMedias: banner.socialMedias,
});

const fromAboutMe = (about: AboutMeInfo) => ({
  aboutMe: about.aboutMe,
  birth: about.birth,
  gender: about.gender,
  personalGoal: about.personalGoal,
  /** Names, not codes. */
  country: AppService.getCountryName(about.countryCode ?? ''),
  languages: (about.languageCodes ?? []).map((code) => AppService.getLanguageName(code)),
  memberRoles: (about.memberRoles ?? []).map((key) => ({ key, text: `#${I18n.t(`member_tag_${key}`)}` })),
});

/** What a member's card tells about them: who they are, then what they wrote about themselves. */
export interface PlayerProfile extends ReturnType<typeof fromBanner>, Partial<ReturnType<typeof fromAboutMe>> {}

/** Reads both halves. Who it is doesn't wait for the rest: `onBanner` gets it as soon as it is there. */
export async function queryPlayerProfile(
  username: string,
  onBanner?: (profile: PlayerProfile) => void,
): Promise<PlayerProfile> {
  const [profile, about] = await Promise.all([
    MemberService.queryBannerInfo(username).then((banner) => {
      const known = fromBanner(banner);
      onBanner?.(known);
      return known;
    }),
    MemberService.queryAboutMe(username),
  ]);
  return { ...profile, ...fromAboutMe(about) };
}
