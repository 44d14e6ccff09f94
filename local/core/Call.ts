import type { Context } from 'hono';
import { Refusal, UNUSABLE_REQUEST } from './Refusal';
import { isRecord, type Received } from './received';
import type { Services } from './Services';

/** One call of an endpoint: reads what the app sent and refuses what a real server would refuse. */
export class Call {
  constructor(
    readonly context: Context,
    readonly services: Services,
    private readonly received: Received,
  ) {}

  get world() {
    return this.services.world;
  }

  /** This server's address as the caller wrote it: a phone reaches the same services by another name than a browser. */
  get origin(): string {
    return new URL(this.context.req.url).origin;
  }

  get locale(): string {
    return this.query('_locale') ?? 'en_GLOBAL';
  }

  get body(): unknown {
    return this.received.body;
  }

  /** A segment of the path that the endpoint names with a colon. */
  path(name: string): string {
    return this.context.req.param(name) ?? '';
  }

  query(name: string): string | undefined {
    return this.context.req.query(name);
  }

  text(name: string): string {
    return this.read(name, 'a text', (value) => typeof value === 'string');
  }

  number(name: string): number {
    const value = this.read<string | number>(
      name,
      'a number',
      (v) => isNumber(v) || (isText(v) && isNumber(Number(v))),
    );
    return Number(value);
  }

  /** Ids travel as numbers or as texts. */
  id(name: string): string {
    return String(this.read(name, 'an id', (value) => isNumber(value) || isText(value)));
  }

  flag(name: string): boolean {
    return this.read(name, 'true or false', (value) => typeof value === 'boolean');
  }

  list<T = string>(name: string): T[] {
    return this.read(name, 'a list', Array.isArray);
  }

  record(name: string): Record<string, unknown> {
    return this.read(name, 'a record', isRecord);
  }

  /** Whether the field was sent and isn't null. */
  has(name: string): boolean {
    return isRecord(this.body) && this.body[name] != null;
  }

  optionalText(name: string): string | null {
    return this.has(name) ? this.text(name) : null;
  }

  files(name: string): File[] {
    return this.received.files[name] ?? [];
  }

  /** The asked page of a list, with the counts that the app pages by. */
  page<T>(all: readonly T[]): { items: T[]; meta_page: { current: string; pages: string; total: string } } {
    const limit = Number(this.query('_limit') ?? 20);
    const current = Math.max(1, Number(this.query('_pageno') ?? 1));
    if (!isNumber(limit) || !isNumber(current) || limit === 0) {
      throw new Refusal(UNUSABLE_REQUEST, '_limit and _pageno have to be numbers');
    }
    const size = limit < 0 ? Math.max(1, all.length) : limit;
    return {
      items: all.slice((current - 1) * size, current * size),
      meta_page: { current: `${current}`, pages: `${Math.ceil(all.length / size)}`, total: `${all.length}` },
    };
  }

  private read<T>(name: string, kind: string, accepts: (value: unknown) => boolean): T {
    const value = isRecord(this.body) ? this.body[name] : undefined;
    if (!accepts(value)) throw new Refusal(UNUSABLE_REQUEST, `"${name}" has to be ${kind}`);
    return value as T;
  }
}

const isText = (value: unknown) => typeof value === 'string' && value !== '';
const isNumber = (value: unknown) => typeof value === 'number' && Number.isFinite(value);
