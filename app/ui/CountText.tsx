import type { StyleProp, TextStyle } from 'react-native';
import { chooseWords } from '../core/texts/format';
import { moneyFormat } from '../core/utils/numbers';
import { Text } from './Text';
import { color, display } from './theme';

export type CountTextProps = {
  /** The translated text, whose "{0}" stands for the count: languages put it in different places. */
  text: string;
  count: number;
  style?: StyleProp<TextStyle>;
};

/** A count with its noun: the number stands out. */
export function CountText({ text, count, style }: CountTextProps) {
  const [before, after = ''] = chooseWords(text, count).split('{0}');
  return (
    <Text numberOfLines={1} style={[{ color: color.textSecondary }, style]}>
      {before}
      <Text style={[style, display, { color: color.text }]}>{moneyFormat(count)}</Text>
      {after}
    </Text>
  );
}
