import { WALL_NAME, WALL_TYPE } from '../../core/constants/socialConstants';
import { SUGGESTER_TYPE, SuggesterFactory } from '../../core/search/SuggesterFactory';
import { I18n } from '../../core/texts/I18n';
import { WallSearchViewModel } from '../../wall/search/WallSearchViewModel';

type Options = { clubId: string | number; analysisScreenName?: string };

/** Searches what a club tells everybody. */
export class ClubHomePostSearchViewModel extends WallSearchViewModel {
  readonly placeholder = I18n.t('team_capsule_search_post');

  constructor({ clubId: targetId, analysisScreenName }: Options) {
    const suggester = SuggesterFactory.get(SUGGESTER_TYPE.CLUB_HOME_POST, targetId);
    super({ suggester, name: WALL_NAME.ClubHome, wallType: WALL_TYPE.ClubHome, targetId, analysisScreenName });
  }
}

/** Searches the lounge of a club. */
export class ClubForumPostSearchViewModel extends WallSearchViewModel {
  readonly placeholder = I18n.t('team_capsule_search_post');

  constructor({ clubId: targetId, analysisScreenName }: Options) {
    const suggester = SuggesterFactory.get(SUGGESTER_TYPE.CLUB_FORUM_POST, targetId);
    super({ suggester, name: WALL_NAME.ClubForum, wallType: WALL_TYPE.ClubForum, targetId, analysisScreenName });
  }
}
