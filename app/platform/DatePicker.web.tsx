import type { DatePickerProps } from './DatePicker';

const twoDigits = (part: number) => String(part).padStart(2, '0');
const toText = (date: Date) =>
  `${String(date.getFullYear()).padStart(4, '0')}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;

export function DatePicker({ value, onChange, maximumDate, accessibilityLabel }: DatePickerProps) {
  return (
    <input
      type="date"
      aria-label={accessibilityLabel}
      defaultValue={toText(value)}
      min="1900-01-01"
      max={maximumDate && toText(maximumDate)}
      onChange={({ target }) => {
        // Half a date gives an empty text, and a typed one may lie outside the limits.
        if (!target.value || !target.validity.valid) return;
        const [year, month, day] = target.value.split('-').map(Number);
        onChange(new Date(year, month - 1, day));
      }}
      style={{
        font: '20px system-ui, sans-serif',
        color: 'white',
        colorScheme: 'dark',
        background: 'rgba(9, 6, 26, 0.8)',
        border: '1px solid rgba(105, 102, 120, 0.3)',
        borderRadius: 5,
        padding: '10px 12px',
        minHeight: 44,
        boxSizing: 'border-box',
        width: '100%',
      }}
    />
  );
}

void ({ DatePicker } satisfies typeof import('./DatePicker'));
