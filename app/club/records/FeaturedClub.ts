import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';

interface TournamentJSON {
  name: string;
  game_icon?: ImageInfoJSON | null;
  participant_count?: number;
  participant_limit?: number;
  event_start_at?: string | null;
}

export interface FeaturedClubJSON {
  club_id: number;
  url_key: string;
  name: string;
  logo_image?: ImageInfoJSON | null;
  is_feature?: boolean;
  is_follower?: boolean;
  t8t?: TournamentJSON | null;
  follower_count?: number;
}

/** The next tournament of a featured club. */
class Tournament {
  readonly name!: string;
  readonly gameIcon!: ImageInfo | null;
  readonly participantCount!: number;
  readonly participantLimit!: number;
  readonly eventStartAt!: string | null;

  constructor(fields: Tournament) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TournamentJSON): Tournament {
    return new Tournament({
      name: json.name,
      gameIcon: imageFromJSON(json.game_icon),
      participantCount: json.participant_count ?? 0,
      participantLimit: json.participant_limit ?? 0,
      eventStartAt: json.event_start_at ?? null,
    });
  }
}

/** A club that the makers put forward. */
export class FeaturedClub {
  static readonly Tournament = Tournament;

  readonly id!: number;
  readonly urlKey!: string;
  readonly name!: string;
  readonly avatar!: ImageInfo | null;
  readonly isFeature!: boolean;
  readonly isFollower!: boolean;
  readonly t8t!: Tournament | null;
  readonly followerCount!: number;

  constructor(fields: FeaturedClub) {
    Object.assign(this, fields);
  }

  static fromJSON(json: FeaturedClubJSON): FeaturedClub {
    return new FeaturedClub({
      id: json.club_id,
      urlKey: json.url_key,
      name: json.name,
      avatar: imageFromJSON(json.logo_image),
      isFeature: json.is_feature ?? false,
      isFollower: json.is_follower ?? false,
      t8t: json.t8t ? Tournament.fromJSON(json.t8t) : null,
      followerCount: json.follower_count ?? 0,
    });
  }
}
