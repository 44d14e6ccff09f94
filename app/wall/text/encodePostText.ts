import {
  findHashtags,
  findMentions,
  hashtagMarker,
  type MentionedName,
  mentionMarker,
  spanWithBlanks,
} from './markers';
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
  /**
   * Ids of the mentioned members, in the order of the text: when it is edited, only the order says whose each id is. Who was
   * picked twice stands there twice.
   */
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
    // Two picked members may have the same nickname: each takes one place, in the order in which they were picked.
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
  const idsOf = (member: string) => mentions.flatMap(({ username, id }) => (username === member ? (id ?? []) : []));
  return { content: content.join(''), hashtags, mentionMemberIDs: [...written].flatMap(idsOf) };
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
    const { from, to } = spanWithBlanks(stored, offset, marker, end);
    text += `${stored.slice(end, from)}@${nickname}`;
    mentions.push({ nickname, username });
    end = to;
  }
  return { text: text + stored.slice(end), mentions };
}

/**
 * A text names its members, and their ids stand beside it in the same order. Where the two don't fit together, nobody can
 * say whose an id is.
 */
export function withIds(mentions: readonly MentionedName[], ids: readonly Id[]): Mention[] {
  const members = [...new Map(mentions.map((mention) => [mention.username, mention])).values()];
  const theirs = [...new Set(ids)];
  return theirs.length === members.length ? members.map((member, at) => ({ ...member, id: theirs[at] })) : members;
}
