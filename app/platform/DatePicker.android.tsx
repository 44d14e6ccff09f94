import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { Pressable, StyleSheet, Text } from 'react-native';
import type { DatePickerProps } from './DatePicker';

/** The system's wheels stand in a dialog of their own; the page shows the date and opens it. */
export function DatePicker({ value, onChange, maximumDate, accessibilityLabel }: DatePickerProps) {
  const open = () =>
    DateTimePickerAndroid.open({
      value,
      mode: 'date',
      display: 'spinner',
      maximumDate,
      onValueChange: (_, date) => onChange(date),
    });
  const text = [value.getFullYear(), value.getMonth() + 1, value.getDate()]
    .map((part) => String(part).padStart(2, '0'))
    .join('-');
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={`${text}, ${accessibilityLabel}`} onPress={open}>
      <Text allowFontScaling={false} style={styles.date}>
        {text}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  date: { color: 'white', fontSize: 28, lineHeight: 64, textAlign: 'center', fontVariant: ['tabular-nums'] },
});

void ({ DatePicker } satisfies typeof import('./DatePicker'));
