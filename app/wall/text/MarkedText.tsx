import * as React from 'react';
import { StyleSheet, type TextProps } from 'react-native';
import { AppService } from '../../core/app/AppService';
import { goHashtagWall, showUserCard } from '../../core/navigation/commonPages';
import { Text } from '../../ui/Text';
import { color } from '../../ui/theme';
import { HashtagMatcher, MentionMatcher } from './MentionMatcher';
import { spanWithBlanks } from './markers';
import { findWebAddresses } from './webAddresses';

/** A run of shown text; with `open` it leads somewhere. */
export interface TextRun {
  text: string;
  look?: 'mention' | 'tag';
  open?: () => unknown;
}

/** These turn the letters around them: an address could read as another one. */
const TURNING = /[\u202A-\u202E\u2066-\u2069]/g;

/** What a stored text shows: its mentions, and in a post its hashtags and addresses too, as runs of their own. */
export function readMarkedText(text: string, mentionsOnly = false): TextRun[] {
  let mentioned = 0;
  const mentions = MentionMatcher.parseMatches(text).map(({ offset, matchedText, nickname, username }) => {
    const { from, to } = spanWithBlanks(text, offset, matchedText, mentioned);
    mentioned = to;
    const run: TextRun = { text: `@${nickname}`, look: 'mention', open: () => showUserCard(username) };
    return { offset: from, length: to - from, run };
  });
  const hashtags = HashtagMatcher.parseMatches(text).map(({ offset, matchedText, anchorText: tag }) => ({
    offset,
    length: matchedText.length,
    run: { text: `#${tag}`, look: 'tag', open: () => goHashtagWall(tag) } as TextRun,
  }));
  const addresses = findWebAddresses(text).map(({ offset, text: address, url }) => ({
    offset,
    length: address.length,
    run: { text: address, look: 'tag', open: () => AppService.openInAppBrowser(url) } as TextRun,
  }));

  const runs: TextRun[] = [];
  let end = 0;
  const addPlain = (to: number) => {
    if (to > end) runs.push({ text: text.slice(end, to) });
  };
  // Markers come first: what looks like an address within one is none.
  const spans = mentionsOnly ? mentions : [...mentions, ...hashtags, ...addresses];
  for (const { offset, length, run } of [...spans].sort((a, b) => a.offset - b.offset)) {
    if (offset < end) continue;
    addPlain(offset);
    runs.push(run);
    end = offset + length;
  }
  addPlain(text.length);
  return runs.map((run) => ({ ...run, text: run.text.replace(TURNING, '') }));
}

export type MarkedTextProps = TextProps & {
  /** As it is stored, with markers. */
  text: string;
  /** Comments know no hashtags, and leave addresses as they are. */
  mentionsOnly?: boolean;
  /** Says whether a tapped link opens, by calling `open`. */
  openLink?: (open: () => unknown) => void;
};

const openAtOnce = (open: () => unknown) => open();

/** A stored text as it is read. A tap on a mention, a hashtag or an address opens it, and nothing else. */
export const MarkedText = React.memo(function MarkedText({
  text,
  mentionsOnly,
  openLink = openAtOnce,
  ...props
}: MarkedTextProps) {
  const runs = React.useMemo(() => readMarkedText(text, mentionsOnly), [text, mentionsOnly]);
  return (
    <Text {...props}>
      {runs.map(({ text: shown, look, open }, at) =>
        look ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the runs of a text have nothing but their place.
          <Text key={at} role="link" onPress={open && (() => openLink(open))} style={styles[look]}>
            {shown}
          </Text>
        ) : (
          shown
        ),
      )}
    </Text>
  );
});

const styles = StyleSheet.create({ mention: { color: color.link }, tag: { color: color.hashTag } });
