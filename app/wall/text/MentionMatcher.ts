import { findHashtags, findMentions } from './markers';

/** A piece of a stored text that is shown in another way, and can be touched. */
export interface TextSpan {
  /** Where it begins in the stored text, and what stands there. */
  offset: number;
  matchedText: string;
  /** What is shown, without "@" or "#". */
  anchorText: string;
}

export interface MentionMatch extends TextSpan {
  mention: string;
  nickname: string;
  username: string;
}

export interface HashtagMatch extends TextSpan {
  hashtag: string;
}

/** Finds the members that a stored text mentions. */
export const MentionMatcher = {
  parseMatches: (text: string): MentionMatch[] =>
    findMentions(text).map(({ offset, marker, nickname, username }) => ({
      offset,
      matchedText: marker,
      mention: marker,
      anchorText: nickname,
      nickname,
      username,
    })),
};

/** Finds the hashtags of a stored text. */
export const HashtagMatcher = {
  parseMatches: (text: string): HashtagMatch[] =>
    findHashtags(text).map(({ offset, marker, tag }) => ({
      offset,
      matchedText: marker,
      hashtag: marker,
      anchorText: tag,
    })),
};
