import { WALL_NAME, WALL_TYPE } from '../../core/constants/socialConstants';
import { SuggesterFactory } from '../../core/search/SuggesterFactory';
import { I18n } from '../../core/texts/I18n';
import { WallSearchViewModel } from '../../wall/search/WallSearchViewModel';

interface TeamPostSearchOptions {
  teamId: string | number;
  analysisScreenName?: string;
}

/** Searches the posts on a team's wall. What was searched for last is remembered for all teams together. */
export class TeamPostSearchViewModel extends WallSearchViewModel {
  readonly placeholder = I18n.t('team_capsule_search_post');

  constructor({ teamId, analysisScreenName }: TeamPostSearchOptions) {
    super({
      suggester: SuggesterFactory.get(SuggesterFactory.SUGGESTER_TYPE.TEAM_POST, teamId),
      name: WALL_NAME.Team,
      wallType: WALL_TYPE.Team,
      targetId: teamId,
      analysisScreenName,
    });
  }
}
