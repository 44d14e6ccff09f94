import { findWebAddresses } from './webAddresses';

export interface PostTextPiece {
  /** A picked "@nickname", a "#tag", a marker that is there already, or anything else. */
  kind: 'mention' | 'hashtag' | 'marker' | 'plain';
  text: string;
}

interface Named {
  nickname: string;
}

/**
 * Cuts a text that is being written at its mentions and hashtags. An address stays whole, whatever stands in it. Without
 * `hashtagEnds` there are no hashtags: see `hashtagRuns`.
 */
export function splitPostText(text: string, picked: readonly Named[], hashtagEnds?: string | null): PostTextPiece[] {
  const names = anyName(picked);
  const hashtags = hashtagEnds === undefined ? null : hashtagRuns(hashtagEnds);
  const pieces: PostTextPiece[] = [];
  const add = (kind: PostTextPiece['kind'], piece: string) => {
    if (piece) pieces.push({ kind, text: piece });
  };
  const cut = (part: string, at: RegExp | null, kind: PostTextPiece['kind'], rest: (piece: string) => void) => {
    if (!at) return rest(part);
    for (const [place, piece] of part.split(at).entries()) place % 2 ? add(kind, piece) : rest(piece);
  };
  const addWritten = (part: string) =>
    cut(part, names, 'mention', (other) => cut(other, hashtags, 'hashtag', (plain) => add('plain', plain)));

  let end = 0;
  for (const { offset, ...fixed } of fixedPieces(text)) {
    addWritten(text.slice(end, offset));
    pieces.push(fixed);
    end = offset + fixed.text.length;
  }
  addWritten(text.slice(end));
  return pieces;
}

/**
 * Finds each "#" with its tag. `ends` lists the characters that end a tag, as the inside of a character class; the server
 * says which. What would end the marker always does.
 */
export function hashtagRuns(ends: string | null): RegExp {
  try {
    return new RegExp(`(#(?:(?=[^${ends ?? ''}])[^}\\]>])+)`, 'i');
  } catch {
    return /(#[^\s#}\]>]+)/;
  }
}

/** "@Kaiser" is found before "@Kai". */
function anyName(picked: readonly Named[]): RegExp | null {
  const nicknames = picked.map(({ nickname }) => nickname).filter(Boolean);
  if (nicknames.length === 0) return null;
  const names = nicknames.sort((a, b) => b.length - a.length).map((nickname) => literally(`@${nickname}`));
  return new RegExp(`(${names.join('|')})`);
}

const literally = (text: string) => text.replace(/[\\^$.*+?()[\]{}|/-]/g, '\\$&');

const MARKER = /<![MH]\[\{[^}]*\}\]>/g;

/** Markers, and addresses, which a marker would cut in two. */
function fixedPieces(text: string): (PostTextPiece & { offset: number })[] {
  const markers = [...text.matchAll(MARKER)].map(({ index, 0: marker }) => ({
    kind: 'marker' as const,
    offset: index,
    text: marker,
  }));
  const addresses = findWebAddresses(text)
    .filter(
      ({ offset }) => !markers.some((marker) => offset >= marker.offset && offset < marker.offset + marker.text.length),
    )
    .map((address) => ({ kind: 'plain' as const, offset: address.offset, text: address.text }));
  return [...markers, ...addresses].sort((a, b) => a.offset - b.offset);
}
