/**
 * The cards that walls pick by the type of a row, each from the feature that owns it. They come with the main tabs, so that
 * the first screen doesn't carry them.
 */
import { ListItemType } from '../core/constants/socialConstants';
import { GameRegistry } from '../core/games/GameRegistry';
import { registerWallCards } from '../wall/WallCardFactory';

// What stands between the posts of a feed.
registerWallCards({
  [ListItemType.NativeAd]: () => require('../home/NativeAdCard').NativeAdCard,
  [ListItemType.RecommendedClubs]: () => require('../home/recommendations/RecommendationCards').RecommendedClubsCard,
  [ListItemType.RecommendedTeams]: () => require('../home/recommendations/RecommendationCards').RecommendedTeamsCard,
  [ListItemType.RecommendedPlayers]: () =>
    require('../home/recommendations/RecommendationCards').RecommendedPlayersCard,
  [ListItemType.Daily]: () => require('../home/recommendations/RecommendationCards').DailyCard,
  [ListItemType.Team]: () => require('../team/FeatureTeamCard').FeatureTeamCard,
  [ListItemType.FeaturedClub]: () => require('../club/FeaturedClubCard').FeaturedClubCard,
});

// The figures on the cards of games.
GameRegistry.provideStatistics(
  async () => (await import('../player/GameDataAggregatorFactory')).GameDataAggregatorFactory,
);
