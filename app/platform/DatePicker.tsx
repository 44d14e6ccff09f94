import DateTimePicker from '@react-native-community/datetimepicker';

export interface DatePickerProps {
  value: Date;
  onChange: (date: Date) => void;
  maximumDate?: Date;
  /** As `I18n.datepickerLocale` writes it. */
  locale?: string;
  accessibilityLabel?: string;
}

/** Wheels for day, month and year. */
export function DatePicker({ value, onChange, maximumDate, locale, accessibilityLabel }: DatePickerProps) {
  return (
    <DateTimePicker
      value={value}
      mode="date"
      display="spinner"
      themeVariant="dark"
      textColor="white"
      locale={locale}
      maximumDate={maximumDate}
      accessibilityLabel={accessibilityLabel}
      onValueChange={(_, date) => onChange(date)}
    />
  );
}
