import { Reading } from '../../core/lists/Reading';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { type EXPLORE_MORE_TAB, MAIN_TAB, NAV } from '../../core/navigation/routeKeys';

/** What the home feed suggests between posts. It reads its entries once, when it is made. */
export abstract class RecommendationBlock<Entry> {
  abstract readonly type: string;
  /** Key of the title. */
  abstract readonly title: string;
  readonly id: string;
  private readonly entries = new Reading<readonly Entry[]>([], () => this.readEntries());
  private readonly query: Promise<void>;

  constructor(idPrefix: string) {
    this.id = `${idPrefix}${Math.random()}`;
    // Not before the constructor has ended: `readEntries` may need fields of the subclass.
    this.query = Promise.resolve().then(() => this.entries.read());
  }

  protected abstract readEntries(): Promise<readonly Entry[]>;
  /** Leads to all of them. */
  abstract moreClick: () => void;

  get list(): readonly Entry[] {
    return this.entries.value;
  }

  get loading(): boolean {
    return !this.entries.isSettled;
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
