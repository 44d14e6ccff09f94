import { asText, readList } from '../utils/kinds';
import { deserializeImage, type ImageInfo, type ImageInfoJSON, imageFromJSON, serializeImage } from './ImageInfo';

type RankTierFields = Pick<RankTier, 'name' | 'badge' | 'index'>;
type StoredRankTier = ReturnType<RankTier['serialize']>;

interface RankTierJSON {
  name: string;
  badge_image?: ImageInfoJSON | null;
  index: number;
}

/** One rank tier of a game. */
class RankTier {
  readonly name: string;
  readonly badge: ImageInfo | null;
  /** The server's number for the tier. */
  readonly index: number;

  constructor({ name, badge, index }: RankTierFields) {
    this.name = name;
    this.badge = badge;
    this.index = index;
  }

  serialize() {
    return { name: this.name, badge: serializeImage(this.badge), index: this.index };
  }

  static deserialize(stored: StoredRankTier): RankTier {
    return new RankTier({ ...stored, badge: deserializeImage(stored.badge) });
  }

  static fromJSON({ name, badge_image, index }: RankTierJSON): RankTier {
    return new RankTier({ name, badge: imageFromJSON(badge_image), index });
  }
}

/** Kept as the server sends it. */
export interface GameServerJSON {
  game_server_id: number;
  name: string;
  game_server_code: string;
  sort_no: number;
  is_searchable: boolean;
}

export interface GameConfigJSON {
  game_id: number;
  name: string;
  short_name: string;
  game_code: string;
  icon_image?: ImageInfoJSON | null;
  cover_image?: ImageInfoJSON | null;
  title_image?: ImageInfoJSON | null;
  theme_image?: ImageInfoJSON | null;
  game_servers: readonly GameServerJSON[];
  rank_tiers?: readonly RankTierJSON[] | null;
  platforms?: readonly string[] | null;
  sort_no: number;
}

function asServer(value: unknown): GameServerJSON {
  const server = value as GameServerJSON;
  asText(server.name);
  asText(server.game_server_code);
  return server;
}

/** Games name a tier by its place, so one that can't be read keeps its own. */
const readTiers = <Json>(list: unknown, read: (json: Json) => RankTier) =>
  readList(list, (tier) => read(Object(tier) as Json));

type GameConfigFields = Omit<GameConfig, 'serialize'>;
type StoredGameConfig = ReturnType<GameConfig['serialize']>;

/** One game of the catalogue. */
export class GameConfig {
  static readonly RankTier = RankTier;

  readonly ID: number;
  readonly name: string;
  readonly shortName: string;
  /** What bound games, statistics and filters call the game. */
  readonly code: string;
  readonly icon: ImageInfo | null;
  readonly cover: ImageInfo | null;
  readonly title: ImageInfo | null;
  readonly theme: ImageInfo | null;
  readonly servers: readonly GameServerJSON[];
  readonly rankTiers: readonly RankTier[];
  readonly platforms: readonly string[];
  readonly sort: number;

  constructor(values: GameConfigFields) {
    this.ID = values.ID;
    this.name = asText(values.name);
    this.shortName = asText(values.shortName);
    this.code = asText(values.code);
    this.icon = values.icon;
    this.cover = values.cover;
    this.title = values.title;
    this.theme = values.theme;
    this.servers = readList(values.servers, asServer);
    this.rankTiers = values.rankTiers;
    this.platforms = readList(values.platforms, asText);
    this.sort = values.sort;
  }

  serialize() {
    return {
      ...this,
      icon: serializeImage(this.icon),
      cover: serializeImage(this.cover),
      title: serializeImage(this.title),
      theme: serializeImage(this.theme),
      rankTiers: this.rankTiers.map((tier) => tier.serialize()),
    };
  }

  static deserialize(stored: StoredGameConfig): GameConfig {
    return new GameConfig({
      ...stored,
      icon: deserializeImage(stored.icon),
      cover: deserializeImage(stored.cover),
      title: deserializeImage(stored.title),
      theme: deserializeImage(stored.theme),
      rankTiers: readTiers(stored.rankTiers, RankTier.deserialize),
    });
  }

  static fromJSON(json: GameConfigJSON): GameConfig {
    return new GameConfig({
      ID: json.game_id,
      name: json.name,
      shortName: json.short_name ?? json.name,
      code: json.game_code,
      icon: imageFromJSON(json.icon_image),
      cover: imageFromJSON(json.cover_image),
      title: imageFromJSON(json.title_image),
      theme: imageFromJSON(json.theme_image),
      servers: json.game_servers,
      rankTiers: readTiers(json.rank_tiers, RankTier.fromJSON),
      platforms: json.platforms ?? [],
      sort: json.sort_no,
    });
  }
}
