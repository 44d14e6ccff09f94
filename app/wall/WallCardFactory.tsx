import type * as React from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ListItemType } from '../core/constants/socialConstants';
import type { WallRow } from './WallViewModel';

/** What every card of a wall takes. */
export interface WallCardProps<Row = WallRow> {
  viewModel: Row;
  /** Posts: with their author, time and menu on top. */
  useHeader?: boolean;
  /** Posts: with the number of comments. */
  useComment?: boolean;
  /** Wins over the frame's own style. */
  cardStyle?: StyleProp<ViewStyle>;
}

type WallCardOptions = Omit<WallCardProps, 'viewModel'>;
// biome-ignore lint/suspicious/noExplicitAny: each kind of card draws a row of its own
type Card = React.ComponentType<any>;
type Loader = () => Card;

const KEY_OF_TYPE = {
  [ListItemType.Text]: 'Text',
  [ListItemType.PhotoText]: 'PhotoText',
  [ListItemType.VideoLink]: 'VideoLink',
  [ListItemType.Vote]: 'Vote',
  [ListItemType.NativeAd]: 'NativeAd',
  [ListItemType.RecommendedClubs]: 'RecommendedClubs',
  [ListItemType.RecommendedTeams]: 'RecommendedTeams',
  [ListItemType.RecommendedPlayers]: 'RecommendedPlayers',
  [ListItemType.Daily]: 'Daily',
  [ListItemType.Team]: 'FeatureTeam',
  [ListItemType.FeaturedClub]: 'FeaturedClub',
} as const;
type CardKey = (typeof KEY_OF_TYPE)[keyof typeof KEY_OF_TYPE];

const wallCardRegistry: Partial<Record<CardKey, Loader>> = {
  Text: () => require('./cards/TextCard').TextCard,
  PhotoText: () => require('./cards/PhotoTextCard').PhotoTextCard,
  VideoLink: () => require('./cards/VideoLinkCard').VideoLinkCard,
  Vote: () => require('./cards/VoteCard').VoteCard,
};

/** Features above the walls supply what stands between posts, in the shell. A card is loaded when it is first drawn. */
export function registerWallCards(cards: Partial<Record<CardKey, Loader>>) {
  Object.assign(wallCardRegistry, cards);
}

const DEFAULT_OPTIONS: WallCardOptions = { useComment: true, useHeader: true };

export const WallCardFactory = {
  /** The card that draws the row; null for one that no card is made for. Given options replace the default as a whole. */
  createInstance(
    viewModel: WallRow | null | undefined,
    options: WallCardOptions = DEFAULT_OPTIONS,
  ): React.ReactElement | null {
    const key = viewModel && KEY_OF_TYPE[viewModel.type as keyof typeof KEY_OF_TYPE];
    const Widget = key && wallCardRegistry[key]?.();
    return Widget ? <Widget {...options} viewModel={viewModel} /> : null;
  },
};
