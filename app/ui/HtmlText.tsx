import { Parser } from 'htmlparser2';
import * as React from 'react';
import type { TextProps, TextStyle } from 'react-native';
import { AppService } from '../core/app/AppService';
import { Text } from './Text';
import { color } from './theme';

const LOOKS: Record<string, TextStyle> = {
  a: { color: color.link },
  b: { fontWeight: '700' },
  strong: { fontWeight: '700' },
  i: { fontStyle: 'italic' },
  em: { fontStyle: 'italic' },
  u: { textDecorationLine: 'underline' },
};
const BLOCKS = /^(p|div|ul|ol|li|h[1-6]|tr|blockquote)$/;
const UNSEEN = /^(script|style|title|template)$/;

/** A text that a server wrote as HTML: its words, with what is bold, italic or a link. Pictures are left out. */
export function HtmlText({ html, style, ...props }: TextProps & { html: string }) {
  const runs = React.useMemo(() => readHtml(html), [html]);
  return (
    <Text {...props} style={style}>
      {runs.map(({ text, tags, link }, at) => (
        <Text
          // biome-ignore lint/suspicious/noArrayIndexKey: the runs of a text have nothing but their place.
          key={at}
          role={link ? 'link' : undefined}
          onPress={link ? () => void AppService.openInAppBrowser(link) : undefined}
          style={[style, tags.map((tag) => LOOKS[tag])]}
        >
          {text}
        </Text>
      ))}
    </Text>
  );
}

/** Words that look alike. */
export interface HtmlRun {
  text: string;
  /** The elements around it, the outermost first. */
  tags: readonly string[];
  link?: string;
}

export function readHtml(html: string): HtmlRun[] {
  const runs: HtmlRun[] = [];
  const open: { name: string; href?: string }[] = [];
  // Blanks and lines are written when the next word comes: none stands at the beginning or the end.
  let gap = '';

  const add = (text: string) => {
    const link = open.findLast(({ href }) => href)?.href;
    const tags = open.map(({ name }) => name).filter((name) => name in LOOKS);
    const last = runs.at(-1);
    if (last && last.link === link && last.tags.join() === tags.join()) last.text += gap + text;
    else {
      // The blank between two looks belongs to the plainer one: it must not be underlined.
      const isPlainer = last && last.tags.length > tags.length;
      if (last && !isPlainer) last.text += gap;
      runs.push({ text: isPlainer ? gap + text : text, tags, link });
    }
    gap = '';
  };

  const parser = new Parser({
    onopentag(name, { href }) {
      open.push({ name, href });
      if (name === 'br') gap = `${gap.replace(' ', '')}\n`;
      if (BLOCKS.test(name)) gap = gap.includes('\n') ? gap : '\n';
      if (name === 'li') add('• ');
    },
    onclosetag(name) {
      open.pop();
      if (BLOCKS.test(name)) gap = gap.includes('\n') ? gap : '\n';
    },
    ontext(text) {
      if (open.some(({ name }) => UNSEEN.test(name))) return;
      for (const part of text.split(/([ \t\r\n]+)/).filter(Boolean)) {
        if (/^[ \t\r\n]/.test(part)) gap ||= ' ';
        else add(part);
      }
    },
  });
  parser.end(html);
  return runs;
}
