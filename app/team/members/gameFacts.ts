import { AppManager } from '../../core/app/AppManager';
import type { RankTag } from '../../core/games/RankTag';
import type { MemberGameData } from '../records/MemberGameData';

const pictures = (tags: readonly (RankTag | null)[] = []) =>
  tags.flatMap((tag) => (tag?.image ? [AppManager.getAbsoluteURL(tag.image)] : []));

/** What the rows of a team show of somebody's game: name there, rank and positions. Nothing without `gameData`. */
export function gameFacts(gameData: MemberGameData | null) {
  const [rankIcon = null] = pictures([gameData?.rank ?? null]);
  const positions = pictures(gameData?.positions);
  return {
    inGameId: gameData?.inGameId,
    isVerified: gameData?.isInGameIdVerified,
    rankIcon,
    positions,
    icons: rankIcon ? [rankIcon, ...positions] : positions,
  };
}
