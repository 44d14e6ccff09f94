import { WALL_NAME, WALL_TYPE } from '../../core/constants/socialConstants';
import { SuggesterFactory } from '../../core/search/SuggesterFactory';
import { WallSearchViewModel } from './WallSearchViewModel';

type Id = number | string;

/** Searches what one member has posted. No page offers it yet. */
export class PersonalPostSearchViewModel extends WallSearchViewModel {
  constructor({ memberId, analysisScreenName }: { memberId?: Id; analysisScreenName?: string } = {}) {
    super({
      suggester: SuggesterFactory.get(SuggesterFactory.SUGGESTER_TYPE.PERSONAL_POST, memberId),
      name: WALL_NAME.Connect,
      wallType: WALL_TYPE.MemberPost,
      targetId: memberId,
      analysisScreenName,
    });
  }
}
