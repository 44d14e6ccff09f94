import { Refusal, UNUSABLE_REQUEST } from './Refusal';
import { isRecord, type Received } from './received';
import { World } from './World';

/**
 * How a call can go wrong on the way:
 * `late` after `ms`; `error` with an HTTP status (500); `html` a page instead of data, with status 200; `empty` status 200
 * and nothing else; `silence` no answer at all; `cut` a broken connection, as if no server were there; `refusal` the
 * regular envelope with the status `code`; `odd` a good one that holds `body`; `lost` a connection that breaks in the
 * middle of the answer, when the server has done what was asked.
 */
export const FAULTS = ['late', 'error', 'html', 'empty', 'silence', 'cut', 'refusal', 'odd', 'lost'] as const;

export interface Fault {
  answer: (typeof FAULTS)[number];
  /** Calls whose path begins like this; everything under /api/ when left out. */
  path?: string;
  /** How many calls it meets, 1 when left out; 0 means all until the next reset. */
  times?: number;
  ms?: number;
  status?: number;
  code?: string;
  body?: unknown;
}

export interface RecordedCall {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  /** Name and size of each file that came with it, by field. */
  files: Record<string, { name: string; type: string; size: number }[]>;
}

const RECORDED_CALLS = 500;

/** The running services: their world, and what a test or a developer switched on. */
export class Services {
  world = new World();
  refuseRenewal = false;
  /** The lowest app version that may run. */
  appVersion = '1.0.0';
  private readonly told = new Set<string>();
  private faults: Required<Fault>[] = [];
  private recorded: RecordedCall[] = [];
  private readonly listeners: (() => void)[] = [];

  reset() {
    this.world = new World();
    this.refuseRenewal = false;
    this.appVersion = '1.0.0';
    this.faults = [];
    this.recorded = [];
    for (const listener of this.listeners) listener();
  }

  /** Tells the developer once what the app and the services don't agree on. */
  tell(text: string) {
    if (this.told.has(text)) return;
    this.told.add(text);
    process.stderr.write(`local services: ${text}\n`);
  }

  /** What holds something outside the world, an open socket for one, lets it go here. */
  onReset(listener: () => void) {
    this.listeners.push(listener);
  }

  fault(fault: Fault) {
    if (!FAULTS.includes(fault.answer)) {
      throw new Refusal(UNUSABLE_REQUEST, `"answer" has to be one of ${FAULTS.join(', ')}`);
    }
    this.faults.push({ path: '/api/', times: 1, ms: 3000, status: 500, code: 'S9980', body: null, ...fault });
  }

  /** The fault that meets this call, the newest first. */
  takeFault(path: string): Required<Fault> | undefined {
    const fault = this.faults.findLast((each) => path.startsWith(each.path));
    if (fault?.times === 1) this.faults = this.faults.filter((each) => each !== fault);
    else if (fault && fault.times > 1) fault.times -= 1;
    return fault;
  }

  get openFaults(): readonly Fault[] {
    return this.faults;
  }

  record(call: Omit<RecordedCall, 'body' | 'files'>, { body, files }: Received) {
    const described = Object.entries(files).map(([field, list]) => [
      field,
      list.map(({ name, type, size }) => ({ name, type, size })),
    ]);
    // An endpoint may change what it received; the record keeps what was sent.
    this.recorded.push({ ...call, body: structuredClone(body), files: Object.fromEntries(described) });
    if (this.recorded.length > RECORDED_CALLS) this.recorded.shift();
  }

  /** The calls since the last reset, oldest first: all of them, or those of one path. */
  calls(path?: string): RecordedCall[] {
    return path ? this.recorded.filter((call) => call.path === path) : [...this.recorded];
  }
}

/** The same without what nobody should read over a shoulder. */
export function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutSecrets);
  if (!isRecord(value)) return value;
  const hide = (name: string, each: unknown) =>
    /password|_ps(_|$)|token|authorization/i.test(name) && each ? '(hidden)' : withoutSecrets(each);
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, hide(name, each)]));
}
