import { GlobalStore } from '../stores/GlobalStore';
import { HttpError } from './errors';
import { localePath } from './localePath';
import { encodeText } from './pathSegment';
import { type HttpResponse, isGoodStatus, parseBody, sharedTransfer } from './transfer';

export type HttpMethod = 'get' | 'post';
export type DataMap = Record<string, unknown>;
export type RequestData = DataMap | readonly unknown[] | FormData | string | number | boolean | null;

/** One call of a web address: built, run once and dropped. `Reply` is what its runner yields. */
export class HttpRequest<Reply = unknown> {
  readonly reply?: Reply; // For the types alone.
  queryString = '';
  headers: Record<string, string> = {};
  data: RequestData;
  /**
   * Whether it changes something on the server. A GET doesn't and any other call does, unless a request says otherwise.
   * Equal reads that run at the same time share one answer; a write ends that, since it may change the answer.
   */
  readonly isWrite: boolean;

  constructor(
    readonly method: HttpMethod,
    readonly domain: string,
    readonly relativeUrl: string,
  ) {
    this.data = method === 'post' ? {} : null;
    this.isWrite = method !== 'get';
  }

  get absoluteUri(): string {
    return this.domain + this.relativeUrl + this.queryString;
  }

  /** The address of the same page in the member's region and language. */
  get absoluteLocalUri(): string {
    return this.domain + localePath(GlobalStore.locale) + this.relativeUrl + this.queryString;
  }

  addHeader(name: string, value: string): void {
    this.headers[name] = value;
  }

  addQuery(key: string, value: unknown): void {
    this.queryString = withEntries(this.queryString, { [key]: String(value) });
  }

  /** Adds the entries that have a value; false, 0 and the empty text are values. */
  addQueryMap(map: DataMap): void {
    this.queryString = withEntries(this.queryString, map);
  }

  /** Merges a map into the data; anything else replaces the data. */
  addData(value: RequestData): void {
    this.data = isDataMap(value) ? { ...(isDataMap(this.data) ? this.data : null), ...value } : value;
  }

  addFormData(map: Record<string, string | Blob>): void {
    const form = new FormData();
    for (const [key, value] of Object.entries(map)) form.append(key, value);
    this.data = form;
  }

  async exec(): Promise<HttpResponse> {
    const { status, text } = await this.send();
    const data = parseBody(text);
    if (!isGoodStatus(status)) throw new HttpError(`HTTP status ${status}`, status, data);
    return { status, data };
  }

  private send() {
    const { method, data, headers, isWrite } = this;
    if (method === 'get') {
      const query = withEntries(this.queryString, isDataMap(data) ? data : {});
      return sharedTransfer(this.domain + this.relativeUrl + query, { method, headers, isWrite });
    }
    const call =
      data instanceof FormData
        ? { headers, body: data }
        : { headers: { 'Content-Type': 'application/json', ...headers }, body: JSON.stringify(data) };
    return sharedTransfer(this.absoluteUri, { method, isWrite, ...call });
  }
}

/** The query with the entries that have a value. */
function withEntries(query: string, entries: DataMap): string {
  let result = query;
  for (const [key, value] of Object.entries(entries)) {
    if (value !== null && value !== undefined) result += `${result ? '&' : '?'}${key}=${encodeText(value)}`;
  }
  return result;
}

export function isDataMap(value: unknown): value is DataMap {
  return typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof FormData);
}
