import { type AppStackRoute, IDENTIFYING_PARAMS } from './routeKeys';

type Record_ = Readonly<Record<string, unknown>>;

interface Route {
  name: string;
  params?: object;
}

/** Whether both show the same with the same parameters. */
export function isSameRoute(a: Route, b: Route): boolean {
  const [ofA, ofB] = [a.params ?? {}, b.params ?? {}] as [Record_, Record_];
  return a.name === b.name && Object.keys({ ...ofA, ...ofB }).every((key) => isSame(ofA[key], ofB[key]));
}

/** The position of the open route that `navigate` returns to, or -1: the topmost one that shows the same thing. */
export function findOpenRoute(routes: readonly Route[], name: string, params: object | undefined): number {
  const identifying = IDENTIFYING_PARAMS[name as AppStackRoute] ?? [];
  const wanted = (params ?? {}) as Record_;
  return routes.findLastIndex((route) => {
    if (route.name !== name) return false;
    const open = (route.params ?? {}) as Record_;
    return identifying.every((key) => wanted[key] == null || isSame(wanted[key], open[key]));
  });
}

/** Ids arrive as numbers and as texts. A record (the partner of a chat, a club) is the same when its kind and id are. */
function isSame(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (a == null || b == null || typeof a === 'function' || typeof b === 'function') return false;
  if (typeof a !== 'object' || typeof b !== 'object') return String(a) === String(b);
  const { id } = a as { id?: unknown };
  return id != null && a.constructor === b.constructor && String(id) === String((b as { id?: unknown }).id);
}
