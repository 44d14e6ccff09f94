/**
 * The rows and cards that lists pick by name, each from the feature that owns it. They come with the main tabs, so that
 * the first screen doesn't carry them.
 */
import { GameRegistry } from '../core/games/GameRegistry';
import { registerListCells } from '../ui/list/listCells';
import { registerWallCards } from '../wall/WallCardFactory';

registerListCells({
  ChatFriend: () => require('../chat/ChatFriend').ChatFriend,
  Club: () => require('../club/ClubCard').ClubCard,
  ClubUser: () => require('../club/ClubUser').ClubUser,
  Coach: () => require('../tournament/CoachCard').CoachCard,
  NotificationItem: () => require('../notification/NotificationItem').NotificationItem,
  Player: () => require('../explore/players/PlayerCell').PlayerCell,
  Talk: () => require('../chat/inbox/TalkCell').TalkCell,
  Team: () => require('../team/TeamCard').TeamCard,
});

// What stands between the posts of a feed.
registerWallCards({
  NativeAd: () => require('../home/NativeAdCard').NativeAdCard,
  RecommendedClubs: () => require('../home/recommendations/RecommendationCards').RecommendedClubsCard,
  RecommendedTeams: () => require('../home/recommendations/RecommendationCards').RecommendedTeamsCard,
  RecommendedPlayers: () => require('../home/recommendations/RecommendationCards').RecommendedPlayersCard,
  Daily: () => require('../home/recommendations/RecommendationCards').DailyCard,
  FeatureTeam: () => require('../team/FeatureTeamCard').FeatureTeamCard,
  FeaturedClub: () => require('../club/FeaturedClubCard').FeaturedClubCard,
});

// The figures on the cards of games.
GameRegistry.provideStatistics(
  async () => (await import('../player/GameDataAggregatorFactory')).GameDataAggregatorFactory,
);
