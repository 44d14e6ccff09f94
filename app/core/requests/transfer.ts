import { HttpError } from './errors';

export interface HttpResponse {
  status: number;
  /** The body: parsed when it is JSON, its text otherwise. */
  data: unknown;
}

export interface Transfer {
  method: string;
  headers?: HeadersInit;
  body?: BodyInit;
  /** "no-store" for a GET that changes something. */
  cache?: RequestCache;
  /** Milliseconds until a call without a complete answer fails. */
  timeLimit?: number;
}

export interface RawReply {
  status: number;
  text: string;
}

const TIME_LIMIT = 20_000;

/** Sends one HTTP call and reads its reply, whatever its status. Fails with an `HttpError` when none came. */
export async function transfer(url: string, { timeLimit = TIME_LIMIT, ...init }: Transfer): Promise<RawReply> {
  const signal = AbortSignal.timeout(timeLimit);
  try {
    const response = await fetch(url, { ...init, signal });
    return { status: response.status, text: await response.text() };
  } catch (cause) {
    throw new HttpError(signal.aborted ? 'no answer in time' : 'no connection', null, null, { cause });
  }
}

const readsUnderWay = new Map<string, Promise<RawReply>>();

/**
 * Like `transfer`, but callers that read the same address while the first call is still under way share its reply.
 * Once something else was sent, the answer may have changed: reads that begin later go out themselves.
 */
export function sharedTransfer(url: string, call: Transfer): Promise<RawReply> {
  const { method, headers, cache } = call;
  if (method !== 'get' || cache === 'no-store') return transfer(url, call).finally(() => readsUnderWay.clear());

  const key = JSON.stringify([url, headers]);
  const underWay = readsUnderWay.get(key);
  if (underWay) return underWay;
  const read = transfer(url, { method, headers }).finally(() => {
    if (readsUnderWay.get(key) === read) readsUnderWay.delete(key);
  });
  readsUnderWay.set(key, read);
  return read;
}

export const isGoodStatus = (status: number) => status >= 200 && status < 300;

/** The parsed JSON, or the text itself when it is none. */
export function parseBody(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
