import { INITIAL_PAGE_NO } from '../../core/constants/socialConstants';
import { Reading } from '../../core/lists/Reading';
import { ConnectApi } from '../../member/ConnectApi';

const LIMIT = 5;

/** What is talked about at the moment. */
export class PopHashtagViewModel {
  private readonly hashtags = new Reading<readonly { hashtag: string }[]>([], async () => {
    const reply = await ConnectApi.getPopHashtagList(LIMIT, INITIAL_PAGE_NO);
    return reply.popHashtagCardList ?? [];
  });

  get loading() {
    return this.hashtags.isLoading;
  }

  get list() {
    return this.hashtags.value;
  }

  onEnter = () => this._query();

  /** Once for each visit to the app. */
  async _query() {
    if (!this.loading && this.list.length === 0) await this.hashtags.read();
  }
}
