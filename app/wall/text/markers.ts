/**
 * Stored texts hold their mentions and hashtags as markers: `<!M[{"nickname":Kai,"url_key":kai.01}]>`, with a blank on
 * either side, and `<!H[{"hashtag":win}]>`. They look like JSON and aren't: no value is quoted or escaped.
 */
interface MarkerSpan {
  /** Where it begins in the text. */
  offset: number;
  /** The whole marker. */
  marker: string;
}

export interface MentionSpan extends MarkerSpan {
  nickname: string;
  username: string;
}

export interface HashtagSpan extends MarkerSpan {
  /** Without "#". */
  tag: string;
}

/** Not directly after a letter, a digit or a mark, of any script. */
const MENTION = /(?<![\p{L}\p{Nd}\p{M}])<!M\[\{"nickname"\s*:\s*([\w.-]+)\s*,\s*"url_key"\s*:\s*([\w.-]+)\}\]>/gu;
const HASHTAG = /<!H\[\{"hashtag"\s*:\s*([^\s}\]>][^}\]>]*)\}\]>/g;

export const findMentions = (text: string): MentionSpan[] =>
  [...text.matchAll(MENTION)].map(({ index, 0: marker, 1: nickname = '', 2: username = '' }) => ({
    offset: index,
    marker,
    nickname,
    username,
  }));

const ENDS_A_NAME = /[\p{L}\p{N}\p{M}_.-]$/u;
/** A full stop ends a sentence, unless the word goes on behind it. */
const GOES_ON = /^([\p{L}\p{N}\p{M}_]|[.-][\p{L}\p{N}_])/u;

/**
 * Where a mention begins and ends with the blanks that its writer put on either side, which aren't the author's. Without
 * them the name must still stand alone. `end` is where what stands before it has ended.
 */
export function spanWithBlanks(
  text: string,
  offset: number,
  marker: string,
  end: number,
): { from: number; to: number } {
  const after = offset + marker.length;
  const isPadded = offset > end && text[offset - 1] === ' ' && !ENDS_A_NAME.test(text.slice(end, offset - 1));
  const isFollowed = text[after] === ' ' && !GOES_ON.test(text.slice(after + 1));
  return { from: isPadded ? offset - 1 : offset, to: isFollowed ? after + 1 : after };
}

export const findHashtags = (text: string): HashtagSpan[] =>
  [...text.matchAll(HASHTAG)].map(({ index, 0: marker, 1: tag = '' }) => ({ offset: index, marker, tag }));

export interface MentionedName {
  username: string;
  nickname: string;
}

/** A marker can't hold every name. Who has such a nickname is mentioned by the username. */
export const nameInMarker = ({ nickname, username }: MentionedName): string =>
  /^[\w.-]+$/.test(nickname) ? nickname : username;

export const mentionMarker = (member: MentionedName): string =>
  ` <!M[{"nickname":${nameInMarker(member)},"url_key":${member.username}}]> `;

export const hashtagMarker = (tag: string): string => `<!H[{"hashtag":${tag}}]>`;
