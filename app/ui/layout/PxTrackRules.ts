import { MainKey, type TrackStyle, trackStyle } from './trackStyle';

export { MainKey };

/** The kinds of track that a `Px` element is placed with. */
export const Type = {
  Fr: 'fr',
  Px: 'px',
  MinmaxPxFr: 'minmax(px, fr)',
  MinmaxPxPx: 'minmax(px, px)',
  MinmaxPxMax: 'minmax(px, max-content)',
} as const;
export type Type = (typeof Type)[keyof typeof Type];

/** Kind, first number, second number (or "max-content"). */
export type PxTrack = readonly [type: Type, a: number, b?: number | 'max-content'];
export type TrackStyles = readonly [TrackStyle, TrackStyle, TrackStyle];

export const type2str = (...types: readonly Type[]) => types.join(',');

// What the three tracks of a list set, by their kinds; the filler before, the cell, the filler after.
const ACROSS = {
  'Fr Fr Fr': 'grow a, shrink 1, basis a | grow a, shrink 1, basis a | grow a, shrink 1, basis a',
  'Fr Fr Px': 'grow a, shrink 1, basis a | grow a, shrink 1, basis a | size a, shrink 0',
  'Fr Px Fr': 'grow a, shrink 1 | min a, shrink 0 | grow a, shrink 1',
  'Fr Px Px': 'grow a, shrink 1 | min a, basis a, shrink 0 | size a, basis a, shrink 0',
  'Px Fr Fr': 'size a, basis a, shrink 0 | grow a, min a, shrink 1 | grow a, size a, shrink 0',
  'Px Fr Px': 'size a, basis a, shrink 0 | grow a, shrink 1, basis a | size a, basis a, shrink 0',
  'Px Px Fr': 'size a, basis a, shrink 0 | min a, basis a, shrink 0 | grow a, shrink 1, basis a',
  'Px Px Px': 'size a, basis a, shrink 0 | min a, basis a, shrink 0 | size a, basis a, shrink 0',
  'Fr MinmaxPxFr Fr': 'grow a, shrink 1, basis a | min a, grow b, shrink 1, basis b | grow a, shrink 1, basis a',
  'Fr MinmaxPxFr Px': 'grow a, shrink 1 | grow b, shrink 1, basis b | min a, basis a, shrink 0',
  'Px MinmaxPxFr Fr': 'size a, basis a, shrink 0 | min a, grow b, shrink 1, basis b | grow a, shrink 1',
  'Px MinmaxPxFr Px': 'min a, basis a, shrink 0 | min a, grow b, shrink 1, basis a | min a, basis a, shrink 0',
  'Fr MinmaxPxMax Fr': 'grow a, shrink 1 | min a, shrink 1 | grow a, shrink 1',
  'Fr MinmaxPxMax Px': 'grow a | min a, shrink 1 | size a, basis a, shrink 0',
  'Px MinmaxPxMax Fr': 'size a, basis a, shrink 0 | min a, shrink 1 | grow a',
  'Px MinmaxPxMax Px': 'size a, basis a, shrink 0 | min a, shrink 1 | size a, basis a, shrink 0',
  'Fr MinmaxPxPx Fr': 'grow a, shrink 1 | min a, max b, basis b, shrink 1 | grow a, shrink 1',
  'Fr MinmaxPxPx Px': 'grow a, shrink 1 | min a, max b, basis b, shrink 1 | min a, basis a, shrink 0',
  'Px MinmaxPxPx Fr': 'min a, basis a, shrink 0 | min a, max b, basis b, shrink 1 | grow a, shrink 1',
  'Px MinmaxPxPx Px': 'min a, basis a, shrink 0 | min a, max b, size b, basis b, shrink 1 | min a, basis a, shrink 0',
};

const DOWN = {
  'Fr Fr Fr': 'grow a, shrink 1, basis a, min a | grow a, shrink 1, min a | grow a, shrink 1, basis a, min a',
  'Fr Fr Px': 'grow a, shrink 1, basis a, min a | grow a, shrink 1, min a | size a, basis a, shrink 0',
  'Fr Px Fr': 'min a, grow a, shrink 1 | min a, basis a, shrink 0 | min a, grow a, shrink 1',
  'Fr Px Px': 'min a, grow a, shrink 1 | min a, shrink 0 | size a, basis a, shrink 0',
  'Px Fr Fr': 'size a, basis a, shrink 0 | grow a, shrink 1, min a | grow a, min a, shrink 0',
  'Px Fr Px': 'size a, basis a, shrink 0 | grow a, shrink 1, min a | size a, basis a, shrink 0',
  'Px Px Fr': 'size a, basis a, shrink 0 | min a, basis a, shrink 0 | grow a, shrink 1, basis a, min a',
  'Px Px Px': 'size a, basis a, shrink 0 | min a, basis a, shrink 0 | size a, basis a, shrink 0',
  'Fr MinmaxPxFr Fr': 'grow a, shrink 1, min a | min a, grow b, shrink 1 | grow a, shrink 1, min a',
  'Fr MinmaxPxFr Px': 'min a, basis a, grow a, shrink 1 | min a, grow b, shrink 1 | min a, basis a, shrink 0',
  'Px MinmaxPxFr Fr': 'size a, basis a, shrink 0 | min a, grow b, shrink 1 | min a, basis a, grow a, shrink 1',
  'Px MinmaxPxFr Px': 'size a, basis a, shrink 0 | min a, grow b, shrink 1, basis a | size a, basis a, shrink 0',
  'Fr MinmaxPxMax Fr': 'grow a, shrink 1, basis a, min a | min a, shrink 1 | grow a, shrink 1, basis a, min a',
  'Fr MinmaxPxMax Px': 'grow a, shrink 1, basis a, min a | min a, shrink 1 | size a, basis a, shrink 0',
  'Px MinmaxPxMax Fr': 'size a, basis a, shrink 0 | min a, shrink 1 | grow a, shrink 1, basis a, min a',
  'Px MinmaxPxMax Px': 'size a, basis a, shrink 0 | min a, shrink 1 | size a, basis a, shrink 0',
  'Fr MinmaxPxPx Fr':
    'grow a, shrink 1, basis a, min a | min a, max b, size b, basis b, shrink 1 | grow a, shrink 1, basis a, min a',
  'Fr MinmaxPxPx Px':
    'grow a, shrink 1, basis a, min a | min a, max b, size b, basis b, shrink 1 | size a, basis a, shrink 0',
  'Px MinmaxPxPx Fr':
    'size a, basis a, shrink 0 | min a, max b, size b, basis b, shrink 1 | grow a, shrink 1, basis a, min a',
  'Px MinmaxPxPx Px': 'min a, basis a, shrink 0 | min a, max b, size b, basis b, shrink 1 | min a, basis a, shrink 0',
};
type Rule = (tracks: readonly PxTrack[], across: boolean) => TrackStyles;

const second = (b: PxTrack[2]) => (typeof b === 'number' ? b : 0);

/** The styles of a three-track list, found under the joined kinds of its tracks. */
export const Rules: Readonly<Record<string, Rule>> = Object.fromEntries(
  Object.entries(ACROSS).map(([names, acrossRules]) => {
    const downRules = DOWN[names as keyof typeof DOWN];
    const rule: Rule = (tracks, across) => {
      const rules = (across ? acrossRules : downRules).split(' | ');
      return tracks.map(([, a, b], i) =>
        trackStyle(rules[i] as string, across, a, second(b)),
      ) as unknown as TrackStyles;
    };
    return [type2str(...names.split(' ').map((name) => Type[name as keyof typeof Type])), rule];
  }),
);

const NUMBER = String.raw`(\d+(?:\.\d+)?)`;
const FORMS: readonly (readonly [Type, RegExp])[] = [
  [Type.Fr, new RegExp(`^${NUMBER}fr$`)],
  // A minus sign comes from elements that overlap their neighbour in the design; the distance counts.
  [Type.Px, new RegExp(`^-?${NUMBER}px$`)],
  [Type.MinmaxPxFr, new RegExp(`^minmax\\(${NUMBER}px\\s*,\\s*${NUMBER}fr\\)$`)],
  [Type.MinmaxPxMax, new RegExp(`^minmax\\(${NUMBER}px\\s*,\\s*max-content\\)$`)],
  [Type.MinmaxPxPx, new RegExp(`^minmax\\(${NUMBER}px\\s*,\\s*${NUMBER}px\\)$`)],
];

function parseTrack(text: string): PxTrack {
  for (const [type, form] of FORMS) {
    const match = form.exec(text);
    if (!match) continue;
    const a = Number(match[1]);
    if (type === Type.MinmaxPxMax) return [type, a, 'max-content'];
    return match[2] === undefined ? [type, a] : [type, a, Number(match[2])];
  }
  throw new Error(`parse ${text} not support`);
}

export const parse = (texts: readonly string[]): PxTrack[] => texts.map(parseTrack);

const SINGLE: Record<Type, readonly [across: string, down: string]> = {
  [Type.Px]: ['basis a, min a, shrink 0', 'basis a, min a, shrink 0'],
  [Type.Fr]: ['grow a, shrink 1', 'grow a, shrink 1, min a'],
  [Type.MinmaxPxFr]: ['min a, grow b, shrink 1', 'min a, grow b, shrink 1'],
  [Type.MinmaxPxMax]: ['min a, shrink 1', 'min a, shrink 1'],
  [Type.MinmaxPxPx]: ['min a, max b, basis b, shrink 1', 'min a, max b, basis b, shrink 1'],
};

/** The style of a track that stands alone, or at the outer end of a five-track list. */
export function generate([type, a, b]: PxTrack, across: boolean): TrackStyle {
  const rules = SINGLE[type];
  if (!rules) throw new Error('generate not support');
  return trackStyle(rules[across ? 0 : 1], across, a, second(b));
}
