/**
 * What features give to the parts below them, as in `startUp.ts`, but only once the main tabs come: the first screen doesn't
 * carry it.
 */
import { ListItemType } from '../core/constants/socialConstants';
import { GameRegistry } from '../core/games/GameRegistry';
import { registerWallCards } from '../wall/WallCardFactory';

// The cards of what stands between the posts of a wall, by the type of the row.
registerWallCards({
  [ListItemType.NativeAd]: () => require('../home/NativeAdCard').NativeAdCard,
  [ListItemType.RecommendedClubs]: () => require('../home/recommendations/RecommendationCards').RecommendedClubsCard,
  [ListItemType.RecommendedTeams]: () => require('../home/recommendations/RecommendationCards').RecommendedTeamsCard,
  [ListItemType.RecommendedPlayers]: () =>
    require('../home/recommendations/RecommendationCards').RecommendedPlayersCard,
  [ListItemType.Daily]: () => require('../home/recommendations/RecommendationCards').DailyCard,
  [ListItemType.Team]: () => require('../team/card/FeatureTeamCard').FeatureTeamCard,
  [ListItemType.FeaturedClub]: () => require('../club/card/FeaturedClubCard').FeaturedClubCard,
});

// The figures on the cards of games.
GameRegistry.provideStatistics(
  async () => (await import('../player/statistics/GameDataAggregatorFactory')).GameDataAggregatorFactory,
);
