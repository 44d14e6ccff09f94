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
  /** True in a GET that changes something on the server: it is neither answered from a cache nor shared with another. */
  readonly isWrite: boolean = false;

  constructor(
    readonly method: HttpMethod,
    readonly domain: string,
    readonly relativeUrl: string,
  ) {
    this.data = method === 'post' ? {} : null;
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
    this.queryString += `${this.queryString ? '&' : '?'}${key}=${encodeText(value)}`;
  }

  /** Adds the entries that have a value; false, 0 and the empty text are values. */
  addQueryMap(map: DataMap): void {
    for (const [key, value] of Object.entries(map)) {
      if (value !== null && value !== undefined) this.addQuery(key, value);
    }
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
    const { status, text } = await (this.method === 'get' ? this.read() : this.write());
    const data = parseBody(text);
    if (!isGoodStatus(status)) throw new HttpError(`HTTP status ${status}`, status, data);
    return { status, data };
  }

  private read() {
    const page = new HttpRequest('get', this.domain, this.relativeUrl);
    page.queryString = this.queryString;
    if (isDataMap(this.data)) page.addQueryMap(this.data);
    return sharedTransfer(page.absoluteUri, {
      method: 'get',
      headers: this.headers,
      ...(this.isWrite && { cache: 'no-store' }),
    });
  }

  private write() {
    const { method, data } = this;
    if (data instanceof FormData)
      return sharedTransfer(this.absoluteUri, { method, headers: this.headers, body: data });
    const headers = new Headers({ 'Content-Type': 'application/json' });
    for (const [name, value] of Object.entries(this.headers)) headers.set(name, value);
    return sharedTransfer(this.absoluteUri, { method, headers, body: JSON.stringify(data) });
  }
}

export function isDataMap(value: unknown): value is DataMap {
  return typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof FormData);
}
