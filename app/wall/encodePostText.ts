import { findHashtags, findMentions, hashtagMarker, hashtagRuns, type MentionedName, mentionMarker } from './markers';
import { findWebAddresses } from './webAddresses';

type Id = number | string;

/** A member who was picked while writing. */
export interface Mention extends MentionedName {
  id?: Id;
}

export interface EncodedPostText {
  content: string;
  /** Tags in their order, repeated ones too. */
  hashtags: string[];
  /** Of those mentions that stand in the text, in the order in which they were picked. */
  mentionMemberIDs: Id[];
}

/** Puts the markers into the text of a post, in place of each picked "@nickname" and of each "#tag". */
export function encodePostText(
  text: string,
  mentions: readonly Mention[],
  hashtagEnds: string | null,
): EncodedPostText {
  const hashtags: string[] = [];
  const runs = hashtagRuns(hashtagEnds);
  const keepTag = (tag: string) => {
    hashtags.push(tag);
    return hashtagMarker(tag);
  };
  const { content, mentionMemberIDs } = encode(text, mentions, {
    plain: (part) => part.replace(runs, (run) => keepTag(run.slice(1))),
    fixed: (part) => {
      for (const { tag } of findHashtags(part)) hashtags.push(tag);
    },
  });
  return { content, hashtags, mentionMemberIDs };
}

/** The same for a text without hashtags. */
export const encodeMentions = (text: string, mentions: readonly Mention[]) => encode(text, mentions, {});

interface Encoding {
  plain?: (part: string) => string;
  fixed?: (part: string) => void;
}

function encode(text: string, mentions: readonly Mention[], { plain = (part) => part, fixed }: Encoding) {
  const picked = new Map<string, Mention[]>();
  for (const mention of mentions) {
    const name = `@${mention.nickname}`;
    if (mention.nickname) picked.set(name, [...(picked.get(name) ?? []), mention]);
  }
  // "@Kaiser" is found before "@Kai". Without any name nothing is found.
  const names = [...picked.keys()].sort((a, b) => b.length - a.length).map(literally);
  const anyName = new RegExp(`(${names.join('|') || '(?!)'})`);

  const written = new Set<string>();
  const writeMention = (name: string) => {
    const sameName = picked.get(name) ?? [];
    // Of two members with one nickname the first was picked for the first place.
    const member = sameName.find(({ username }) => !written.has(username)) ?? sameName.at(-1);
    if (!member) return name;
    written.add(member.username);
    return mentionMarker(member);
  };

  let content = '';
  let end = 0;
  const addPlain = (part: string) => {
    for (const [at, piece] of part.split(anyName).entries()) content += at % 2 ? writeMention(piece) : plain(piece);
  };
  for (const [from, part] of fixedParts(text)) {
    addPlain(text.slice(end, from));
    fixed?.(part);
    content += part;
    end = from + part.length;
  }
  addPlain(text.slice(end));

  const kept = mentions.filter(({ username }) => written.has(username));
  return { content, mentionMemberIDs: kept.flatMap(({ id }) => id ?? []) };
}

const MARKER = /<![MH]\[\{[^}]*\}\]>/g;

/** What has to stay as it is: markers that are there already, and addresses, which a marker would cut in two. */
function fixedParts(text: string): (readonly [offset: number, part: string])[] {
  const markers = [...text.matchAll(MARKER)].map(({ index, 0: marker }) => [index, marker] as const);
  const isInMarker = (offset: number) =>
    markers.some(([from, marker]) => offset >= from && offset < from + marker.length);
  const addresses = findWebAddresses(text)
    .filter(({ offset }) => !isInMarker(offset))
    .map((address) => [address.offset, address.text] as const);
  return [...markers, ...addresses].sort(([a], [b]) => a - b);
}

const literally = (text: string) => text.replace(/[\\^$.*+?()[\]{}|/-]/g, '\\$&');

/**
 * A stored text as its author writes it, with "@nickname" in place of each marker. Hashtags keep theirs: the field shows
 * them as they were typed.
 */
export function decodePostText(stored: string): { text: string; mentions: MentionedName[] } {
  const mentions: MentionedName[] = [];
  let text = '';
  let end = 0;
  for (const { offset, marker, nickname, username } of findMentions(stored)) {
    // The writer puts a blank on either side, which isn't the author's. Without them the name must still stand alone.
    const isPadded = (blank: number, beside: number) =>
      blank >= end && stored[blank] === ' ' && !/[\p{L}\p{N}\p{M}_.-]/u.test(stored[beside] ?? '');
    const from = isPadded(offset - 1, offset - 2) ? offset - 1 : offset;
    const after = offset + marker.length;
    text += `${stored.slice(end, from)}@${nickname}`;
    mentions.push({ nickname, username });
    end = isPadded(after, after + 1) ? after + 1 : after;
  }
  return { text: text + stored.slice(end), mentions };
}
