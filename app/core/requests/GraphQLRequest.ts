import { GlobalStore } from '../stores/GlobalStore';
import { HttpError } from './errors';
import { isDataMap } from './HttpRequest';
import { isGoodStatus, parseBody, transfer } from './transfer';

export interface GraphQLError {
  message?: string;
  extensions?: { code?: string; exception?: { stacktrace?: unknown } };
}

export interface GraphQLReply<Data = unknown> {
  data?: Data | null;
  errors?: readonly GraphQLError[];
}

/** Any text as a GraphQL string, quotes included: the only way for what a member typed into a query. */
export const graphQLString = (value: string | number): string => JSON.stringify(String(value));

/** All queries go to the address that the first one found, for as long as the app runs. */
let endpoint: string | null = null;

/** A query of the game-data server. */
export class GraphQLRequest<Data = unknown> {
  readonly reply?: Data; // For the types alone.
  _query = '';

  /** Sets the whole document. */
  addQuery(text: string): void {
    this._query = text;
  }

  get query() {
    return { query: this._query };
  }

  initClient(): string {
    endpoint ??= GlobalStore.gameDataBaseURL || null;
    if (!endpoint) throw new Error('empty gameDataBaseURL');
    return endpoint;
  }

  async exec(): Promise<GraphQLReply<Data>> {
    const { status, text } = await transfer(this.initClient(), {
      method: 'post',
      headers: { 'Content-Type': 'application/json', Accept: 'application/json' },
      body: JSON.stringify(this.query),
    });
    const reply = parseBody(text);
    if (!isGoodStatus(status)) throw new HttpError(`HTTP status ${status}`, status, reply);
    if (!isDataMap(reply)) throw new HttpError('unreadable reply', status, reply);
    return reply;
  }
}
