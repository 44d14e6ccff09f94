import { ClubService } from '../../club/ClubService';
import { tracker } from '../../core/analytics/tracker';
import { MemberTalkTarget, TeamTalkTarget } from '../../core/constants/talkTargets';
import { GameRegistry } from '../../core/games/GameRegistry';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { UserStore } from '../../core/stores/UserStore';
import { TeamService } from '../../team/TeamService';
import type { TalkTarget } from './findChannel';

/** Tells analytics whom the member has written to. Nobody waits for it. */
export async function messageTrack(talk: TalkTarget): Promise<void> {
  try {
    const key = talk instanceof MemberTalkTarget ? String(talk.id) : talk.urlKey;
    if (!GlobalStore.checkAndUpdateMessageTracker(key)) return;
    if (talk instanceof MemberTalkTarget) {
      tracker.messagePlayer(UserStore.profile?.username ?? '', talk.username ?? '');
    } else if (talk instanceof TeamTalkTarget) {
      const { name, gameCode, countryCode, languageCodes } = await TeamService.queryInfo(talk.urlKey ?? '');
      tracker.messageTeam({
        teamName: name,
        gameName: GameRegistry.getGameName(gameCode),
        region: countryCode,
        language: languageCodes.join('|'),
      });
    } else {
      const club = await ClubService.queryClubInfo(talk.urlKey ?? '');
      tracker.messageClub({
        clubName: talk.nickname,
        gameName: club.interestedGames.map(({ name }) => name).join('|'),
        region: club.countryCode,
        language: club.languageCode,
      });
    }
  } catch {
    // Analytics miss one message, and nothing else depends on it.
  }
}
