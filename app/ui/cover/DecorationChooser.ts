import { action, computed, observable, observableRef, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { NAV } from '../../core/navigation/routeKeys';

/** A cover or frame as the server offers it. */
export interface DecorationRecord {
  code: string;
  image: unknown;
  /** It is the one in use. */
  isCurrent?: boolean;
  /** False: the member or team doesn't have it yet. */
  isOwn?: boolean;
}

export interface Choice {
  readonly id: string;
  /** Address of its picture. */
  readonly source: string;
  readonly isSelected: boolean;
  readonly isNew: boolean;
  readonly isLocked: boolean;
}

/** What the choosers of covers and of frames have in common. */
export abstract class DecorationChooser<Result> {
  @observableRef accessor list: readonly Choice[] = [];
  @observable accessor loading = true;
  @observable protected accessor originalCode: string | null = null;
  private hasEntered = false;

  onUpdated?: (result?: Result) => void;

  protected get selected(): Choice | undefined {
    return this.list.find(({ isSelected }) => isSelected);
  }

  @computed get isApplyEnabled(): boolean {
    const { selected } = this;
    return !this.loading && !!selected && selected.id !== this.originalCode && !selected.isLocked;
  }

  @action onSelect = ({ id }: Pick<Choice, 'id'>) => {
    this.list = this.list.map((choice) =>
      choice.isSelected === (choice.id === id) ? choice : { ...choice, isSelected: choice.id === id },
    );
  };

  /** Sends the selected choice; its result is handed to `onUpdated`. */
  async _doApply(): Promise<unknown> {
    throw new Error('_doApply should be overriden');
  }

  async _doQuery(): Promise<readonly DecorationRecord[]> {
    throw new Error('_doQuery should be overriden');
  }

  protected abstract pickResult(applied: unknown): Result | undefined;

  onApplyPress = async () => {
    const isDone = await AppManager.whileBusy(async () => {
      const applied = await this._doApply();
      this.onUpdated?.(this.pickResult(applied));
    });
    if (isDone) NavigationManager.goBack();
  };

  /** The choices are asked for once, however often the page is entered. */
  protected enterOnce(query: () => Promise<void>) {
    if (this.hasEntered) return;
    this.hasEntered = true;
    query();
  }

  protected async query() {
    const page = shownPage();
    runInAction(() => {
      this.loading = true;
    });
    try {
      const records = await this._doQuery();
      const list = records.map(toChoice);
      runInAction(() => {
        this.list = list;
        this.loading = false;
        this.originalCode = records.findLast(({ isCurrent }) => isCurrent)?.code ?? null;
      });
    } catch (error) {
      AppManager.showError(error);
      // The member may have gone back already, and the page beneath stays.
      if (shownPage() === page) NavigationManager.goBack();
    }
  }
}

const shownPage = () => NavigationManager.getCurrentRoute(NAV.AppStack)?.key;

const toChoice = ({ code, image, isCurrent, isOwn }: DecorationRecord): Choice => ({
  id: code,
  source: AppManager.getAbsoluteURL(image),
  isSelected: !!isCurrent,
  isNew: false,
  isLocked: isOwn === false,
});
