import { GlobalStore } from '../stores/GlobalStore';
import { SEARCH_RESULT_TYPE, Suggester, type Suggestion } from './Suggester';

export const SUGGESTER_TYPE = {
  PLAYER: 'Player',
  CLUB_FORUM_POST: 'ClubForumPost',
  CLUB_HOME_POST: 'ClubHomePost',
  TEAM_POST: 'TeamPost',
  PERSONAL_POST: 'PersonalPost',
  CLUB_TOURNAMENT: 'ClubTournament',
  TOURNAMENT: 'Tournament',
  COURSE: 'Course',
  TEAM: 'Team',
  CLUB: 'Club',
} as const;
export type SuggesterType = (typeof SUGGESTER_TYPE)[keyof typeof SUGGESTER_TYPE];

/** Suggests nothing but what the member searched for on this device. */
class DeviceSuggester extends Suggester {
  override async _getRemoteSuggestions(): Promise<Suggestion[]> {
    return [];
  }

  override _getUniqueSuggestions(local: Suggestion[]): Suggestion[] {
    return local;
  }
}

const LONG = { maxSuggestions: 5, maxRecentSearches: 100 };
const SHORT = { maxSuggestions: 3, maxRecentSearches: 50 };

const KINDS = {
  Player: { list: 'playerRecentSearches', ...SHORT },
  ClubForumPost: { list: 'clubForumPostRecentSearches', ...LONG },
  ClubHomePost: { list: 'clubHomePostRecentSearches', ...LONG },
  TeamPost: { list: 'teamPostRecentSearches', ...SHORT },
  PersonalPost: { list: 'personalPostRecentSearches', ...LONG },
  ClubTournament: { list: 'clubTournamentRecentSearches', ...LONG },
  Tournament: { list: 'tournamentRecentSearches', ...SHORT },
  Course: { list: 'courseRecentSearches', ...SHORT },
  Team: { list: 'teamRecentSearches', ...SHORT },
  Club: { list: 'clubRecentSearches', ...SHORT },
} as const satisfies Record<SuggesterType, object>;

export const SuggesterFactory = {
  SUGGESTER_TYPE,
  SEARCH_RESULT_TYPE,

  /** A new suggester at each call. `_id` tells whose wall is searched; the device keeps one list for all of them. */
  get<Type extends string>(type: Type, _id: string | number | null = null) {
    const kind = Object.hasOwn(KINDS, type) ? KINDS[type as SuggesterType] : null;
    const suggester = kind && new DeviceSuggester({ type, ...kind, recentSearches: GlobalStore[kind.list] });
    // A known kind always has one.
    return suggester as Type extends SuggesterType ? Suggester : Suggester | null;
  },
};
