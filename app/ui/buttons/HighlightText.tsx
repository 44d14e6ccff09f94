import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '../Text';
import { color } from '../theme';

export type HighlightTextProps = {
  name?: string;
  searchText?: string;
  style?: StyleProp<TextStyle>;
  numberOfLines?: number;
};

// Some letters get longer in lower case (İ becomes two units) and would shift the match; those stay as they are.
const toLower = (text: string) =>
  Array.from(text, (letter) => {
    const lower = letter.toLowerCase();
    return lower.length === letter.length ? lower : letter;
  }).join('');

/** A name with what was searched for standing out. */
export function HighlightText({ name = '', searchText = '', style, numberOfLines = 1 }: HighlightTextProps) {
  const start = searchText === '' ? -1 : toLower(name).indexOf(toLower(searchText));
  const end = start + searchText.length;
  return (
    <Text numberOfLines={numberOfLines} style={style}>
      {start >= 0 ? (
        <>
          {name.slice(0, start)}
          <Text style={[style, { color: color.highlight }]}>{name.slice(start, end)}</Text>
          {name.slice(end)}
        </>
      ) : (
        name
      )}
    </Text>
  );
}
