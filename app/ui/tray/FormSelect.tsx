import Down from '@phosphor-icons/core/assets/bold/caret-down-bold.svg';
import * as React from 'react';
import { Keyboard, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { withTips } from '../input/withTips';
import type { Option } from '../options/Option';
import { OptionPickerList } from '../options/OptionPickerList';
import { Picture } from '../Picture';
import { useHardwareBackPress } from '../popup/backHandlers';
import { Portal } from '../popup/Portal';
import { Light } from '../surface/Light';
import { Text } from '../Text';
import { color, lightColor, Theme } from '../theme';

export interface FormSelectProps {
  value?: Option | null;
  options?: readonly Option[];
  onChange?: (option: Option) => void;
  placeholder?: string;
  theme?: Theme;
  style?: StyleProp<ViewStyle>;
  txtStyle?: StyleProp<TextStyle>;
  error?: boolean;
  errorId?: string;
  disabled?: boolean;
}

const LOOK = {
  [Theme.Light]: {
    box: { backgroundColor: lightColor.card, borderColor: 'rgb(151, 151, 151)' },
    text: lightColor.text,
    placeholder: lightColor.textSecondary,
    arrow: { right: 11 },
  },
  [Theme.Dark]: {
    box: { backgroundColor: 'rgb(0, 42, 70)', borderColor: 'transparent' },
    text: color.text,
    placeholder: color.textSecondary,
    arrow: { right: 10 },
  },
};

function SelectBox({
  value,
  options = NONE,
  onChange,
  placeholder = 'Placeholder',
  theme = Theme.Light,
  style,
  txtStyle,
  error = false,
  disabled = false,
}: FormSelectProps) {
  const [showPicker, setShowPicker] = React.useState(false);
  const close = React.useCallback(() => setShowPicker(false), []);
  const look = LOOK[theme];
  return (
    <>
      <Touchable
        disabled={disabled}
        drawnHeight={40}
        aria-haspopup="listbox"
        onPress={() => {
          Keyboard.dismiss();
          setShowPicker(true);
        }}
        style={[styles.box, look.box, disabled && styles.disabled, style, error && styles.error]}
      >
        {theme === Theme.Dark && <Light style={styles.light} />}
        <Text numberOfLines={1} style={[styles.text, { color: value ? look.text : look.placeholder }, txtStyle]}>
          {value ? value.name : placeholder}
        </Text>
        <Picture source={Down} width={14} tint={look.text} style={[styles.arrow, look.arrow]} />
      </Touchable>
      {showPicker && (
        // Only while it is open: a page may hold several of these fields, and the name belongs to one at a time.
        <Portal name="form-select-modal">
          <OpenPicker
            key="form-select-modal"
            theme={theme}
            value={value}
            options={options}
            onClose={close}
            onChange={(option) => {
              close();
              onChange?.(option);
            }}
          />
        </Portal>
      )}
    </>
  );
}

type OpenPickerProps = Pick<FormSelectProps, 'theme' | 'value' | 'options' | 'onChange'> & { onClose: () => void };

function OpenPicker({ onClose, ...props }: OpenPickerProps) {
  useHardwareBackPress(onClose);
  return <OptionPickerList {...props} enable onMaskClick={onClose} />;
}

/** A boxed field whose value is chosen from a small card. */
export const FormSelect = withTips(SelectBox);

const NONE: readonly Option[] = [];

const styles = StyleSheet.create({
  box: { height: 40, borderWidth: 1, borderRadius: 6, justifyContent: 'center' },
  // Over the frame's line too, which is not seen on the dark box.
  light: { inset: -1, borderRadius: 6 },
  disabled: { opacity: 0.5 },
  error: { borderColor: 'red' },
  text: { fontSize: 14, lineHeight: 20, marginLeft: 12, marginRight: 30 },
  arrow: { position: 'absolute' },
});
