import { BoundGameId } from '../../core/stores/BoundGameId';
import { UserStore } from '../../core/stores/UserStore';
import { MemberV2Api } from '../MemberV2Api';
import { base } from './base';

export async function loadMyInterestedGames(): Promise<void> {
  const { profile } = UserStore;
  if (!profile?.username) return;
  const [games, covers] = await Promise.all([
    base.runRequest(new MemberV2Api.QueryGameList(profile.username)),
    base.runRequest(new MemberV2Api.QueryCustomGameCovers(profile.username)),
  ]);
  const first = (games.game_list ?? []).slice(0, 5);
  profile.updateInterestedGames(first.map((game) => BoundGameId.fromJSON(game, covers.custom_picture[game.game_code])));
}
