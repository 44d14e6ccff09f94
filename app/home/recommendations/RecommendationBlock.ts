import { observable, observableRef, runInAction } from 'mobx';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { type EXPLORE_MORE_TAB, MAIN_TAB, NAV } from '../../core/navigation/routeKeys';

/** What the home feed suggests between posts. It reads its entries once, when it is made. */
export abstract class RecommendationBlock<Entry> {
  abstract readonly type: string;
  /** Key of the title. */
  abstract readonly title: string;
  readonly id: string;
  @observableRef accessor list: readonly Entry[] = [];
  @observable accessor loading = true;
  private readonly query: Promise<void>;

  constructor(idPrefix: string) {
    this.id = `${idPrefix}${Math.random()}`;
    // The fields of the block's own class are there by then.
    this.query = Promise.resolve().then(() => this.load());
  }

  protected abstract readEntries(): Promise<readonly Entry[]>;
  /** Leads to all of them. */
  abstract moreClick: () => void;

  private async load() {
    const entries = await this.readEntries().catch(() => []);
    runInAction(() => {
      this.list = entries;
      this.loading = false;
    });
  }

  /** Whether there is something to show. */
  waitForValidation = async (): Promise<boolean> => {
    await this.query;
    return this.list.length > 0;
  };
}

/** Opens one of the lists of Explore. With another time stamp it switches there even when it is open. */
export const showInExplore = (initTab: (typeof EXPLORE_MORE_TAB)[keyof typeof EXPLORE_MORE_TAB]) =>
  NavigationManager.navigate(NAV.MainTab, MAIN_TAB.ExploreMore, { initTab, timestamp: Date.now() });
