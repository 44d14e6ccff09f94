import { findHashtags, findMentions, hashtagMarker, type MentionedName, mentionMarker } from './markers';
import { splitPostText } from './splitPostText';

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
  hashtagEnds?: string | null,
): EncodedPostText {
  const hashtags: string[] = [];
  const written = new Set<string>();

  const writeMention = (name: string) => {
    const sameName = mentions.filter(({ nickname }) => name === `@${nickname}`);
    // Of two members with one nickname the first was picked for the first place.
    const member = sameName.find(({ username }) => !written.has(username)) ?? sameName.at(-1);
    if (!member) return name;
    written.add(member.username);
    return mentionMarker(member);
  };
  const writeHashtag = (tag: string) => {
    hashtags.push(tag);
    return hashtagMarker(tag);
  };

  const content = splitPostText(text, mentions, hashtagEnds).map((piece) => {
    if (piece.kind === 'mention') return writeMention(piece.text);
    if (piece.kind === 'hashtag') return writeHashtag(piece.text.slice(1));
    if (piece.kind === 'marker') hashtags.push(...findHashtags(piece.text).map(({ tag }) => tag));
    return piece.text;
  });
  const kept = mentions.filter(({ username }) => written.has(username));
  return { content: content.join(''), hashtags, mentionMemberIDs: kept.flatMap(({ id }) => id ?? []) };
}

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

/**
 * A text names its members, and their ids stand beside it: one for each name, or one for each member. Where the two don't
 * fit together, nobody can say whose an id is.
 */
export function withIds(mentions: readonly MentionedName[], ids: readonly Id[]): Mention[] {
  const usernames = [...new Set(mentions.map(({ username }) => username))];
  if (ids.length === mentions.length) return mentions.map((mention, at) => ({ ...mention, id: ids[at] }));
  if (ids.length !== usernames.length) return [...mentions];
  return usernames.flatMap((username, at) => {
    const mention = mentions.find((each) => each.username === username);
    return mention ? { ...mention, id: ids[at] } : [];
  });
}
