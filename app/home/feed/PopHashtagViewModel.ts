import { action, observable, observableRef, runInAction } from 'mobx';
import { INITIAL_PAGE_NO } from '../../core/constants/socialConstants';
import { ConnectApi } from '../../member/ConnectApi';

const LIMIT = 5;

/** What is talked about at the moment. */
export class PopHashtagViewModel {
  @observable accessor loading = false;
  @observableRef accessor list: readonly { hashtag: string }[] = [];

  onEnter = () => this._query();

  @action async _query() {
    if (this.loading || this.list.length > 0) return;
    this.loading = true;
    const reply = await ConnectApi.getPopHashtagList(LIMIT, INITIAL_PAGE_NO).catch(() => null);
    runInAction(() => {
      this.list = reply?.popHashtagCardList ?? [];
      this.loading = false;
    });
  }
}
