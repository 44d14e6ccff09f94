import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';
import { type ClubJSON, ClubModel } from './ClubModel';

export interface ClubDetailJSON extends ClubJSON {
  country_code?: string | null;
  language_code?: string | null;
  timezone?: string | null;
  /** The JSON text of a `SocialLinks` record. */
  social_links?: string | null;
  cgames?: readonly { cgame_name: string; game_code: string }[] | null;
  banner_image?: ImageInfoJSON | null;
  cover_link?: string | null;
  banner_link?: string | null;
  rule?: string | null;
}

/** By the kind of link: "discord", "email" and so on. */
export type SocialLinks = Readonly<Record<string, { url?: string; sort_no?: number }>>;

/** A game that the club plays. */
class InterestedGame {
  readonly name!: string;
  readonly code!: string;

  constructor(fields: InterestedGame) {
    Object.assign(this, fields);
  }

  static fromJSON({ cgame_name: name, game_code: code }: { cgame_name: string; game_code: string }) {
    return new InterestedGame({ name, code });
  }
}

/** A club with everything that its page and its managers need. */
export class ClubDetailModel extends ClubModel {
  static readonly InterestedGame = InterestedGame;

  /** The region. */
  readonly countryCode!: string | null;
  readonly languageCode!: string | null;
  readonly timezone!: string | null;
  readonly socialLinks!: SocialLinks | null;
  readonly interestedGames!: readonly InterestedGame[];
  readonly banner!: ImageInfo | null;
  readonly coverLink!: string | null;
  readonly bannerLink!: string | null;
  /** What has to be heeded in posts. */
  readonly rule!: string | null;

  constructor(fields: ClubDetailModel) {
    super(fields);
    Object.assign(this, fields);
  }

  static override fromJSON(json: ClubDetailJSON): ClubDetailModel {
    return new ClubDetailModel({
      ...ClubModel.fromJSON(json),
      countryCode: json.country_code ?? null,
      languageCode: json.language_code ?? null,
      timezone: json.timezone ?? null,
      socialLinks: json.social_links ? JSON.parse(json.social_links) : null,
      interestedGames: (json.cgames ?? []).map(InterestedGame.fromJSON),
      banner: imageFromJSON(json.banner_image),
      coverLink: json.cover_link ?? null,
      bannerLink: json.banner_link ?? null,
      rule: json.rule ?? null,
    });
  }
}

/** The links in the order that the club gave them. */
export function sortedLinks(links: SocialLinks | null): { title: string; url: string }[] {
  return Object.entries(links ?? {})
    .sort(([, a], [, b]) => (a?.sort_no ?? 0) - (b?.sort_no ?? 0))
    .map(([title, link]) => ({ title, url: link?.url ?? '' }));
}
