import { TARGET_TYPE } from '../../core/constants/socialConstants';
import { PagedList } from '../../core/lists/PagedList';
import { UserStore } from '../../core/stores/UserStore';
import { type MentionCandidate, MentionHelper } from './MentionHelper';

/** Whose wall it is about. */
export interface MentionTarget {
  readonly targetType: string;
  readonly targetId: number | string;
}

/** The members who can be mentioned on a wall, while their name is typed. */
export class MentionSuggestions {
  keyword = '';
  private readonly list = new PagedList<MentionCandidate>((page) => this.read(page));

  constructor(private readonly target: MentionTarget) {}

  get members(): readonly MentionCandidate[] {
    return this.list.rows;
  }

  get loading(): boolean {
    return this.list.loading;
  }

  /** The members found before stay until the new ones are here. */
  query(keyword: string, fresh = false): Promise<void> {
    this.keyword = keyword;
    return fresh ? this.list.refresh() : this.list.more();
  }

  more = () => this.list.more();

  private async read(page: number) {
    const { targetType, targetId } = this.target;
    // A club's public home is everybody's: there it is the member's own people.
    const isPublic = targetType === TARGET_TYPE.ClubPublic;
    const ref = isPublic ? TARGET_TYPE.Member : targetType;
    const refId = isPublic ? (UserStore.profile?.memberID ?? '') : targetId;
    const { members, pages } = await MentionHelper.queryMentionList(targetType, ref, refId, this.keyword, page);
    return { rows: members, pages };
  }
}
