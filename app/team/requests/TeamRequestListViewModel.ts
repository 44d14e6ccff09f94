import { PagedList, type RowPage } from '../../core/lists/PagedList';

/** What the rows of a request list are. */
export const ItemType = { Member: 'member', Invitation: 'invitation' } as const;

export interface RequestRow {
  id: string | number;
}

export interface RequestListOptions {
  /** Told once, when the list is left, whether anything in it was answered. */
  onActivityResult?: (updated: boolean) => void;
}

/** The base of the lists that wait for an answer of those who run a team. */
export class TeamRequestListViewModel<Row extends RequestRow = RequestRow> {
  readonly itemType: (typeof ItemType)[keyof typeof ItemType] | null = null;
  readonly requests: PagedList<Row>;
  protected updated = false;
  private readonly onActivityResult?: (updated: boolean) => void;

  constructor({ onActivityResult }: RequestListOptions, read: (page: number) => Promise<RowPage<Row>>) {
    this.onActivityResult = onActivityResult;
    this.requests = new PagedList(read);
  }

  get title(): string {
    return '';
  }

  /** After an answer that failed: it may have been given all the same. */
  protected readAnew() {
    this.updated = true;
    return this.requests.renew();
  }

  onGoBack() {
    this.onActivityResult?.(this.updated);
  }
}
