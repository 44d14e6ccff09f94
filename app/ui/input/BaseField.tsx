import Submit from '@phosphor-icons/core/assets/fill/paper-plane-right-fill.svg';
import Clear from '@phosphor-icons/core/assets/fill/x-circle-fill.svg';
import Show from '@phosphor-icons/core/assets/regular/eye.svg';
import Hide from '@phosphor-icons/core/assets/regular/eye-slash.svg';
import Remove from '@phosphor-icons/core/assets/regular/trash.svg';
import * as React from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { TextInput } from '../Text';
import { color, noFocusRing, Theme, TOUCH_SIZE } from '../theme';

/** The icon at the right end of a field. */
export enum Action {
  Submit = 'submit',
  Clear = 'clear',
  Remove = 'remove',
}

const ACTIONS = {
  [Action.Submit]: { Icon: Submit, label: 'btn_submit' },
  [Action.Clear]: { Icon: Clear, label: 'a11y_clear' },
  [Action.Remove]: { Icon: Remove, label: 'btn_remove' },
};

const ICON_OFFSET = { [Theme.Light]: 10, [Theme.Dark]: 5 };

export type TextInputRef = React.ComponentRef<typeof TextInput>;

export interface BaseFieldProps
  extends Omit<TextInputProps, 'value' | 'onChange' | 'onChangeText' | 'style' | 'maxLength'> {
  /** null empties the field; without a value the field keeps its own text. */
  value?: string | null;
  onChange?: (text: string) => void;
  maxLength?: number | null;
  /** Text starts at the left; otherwise it stands in the middle. */
  textLeft?: boolean;
  isError?: boolean;
  action?: Action | null;
  onAction?: (action: Action, value: string | null) => void;
  theme?: Theme;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  /** The field that the return key goes to. */
  nextField?: React.RefObject<TextInputRef | null>;
  /** Set by the tips layer: the text is wrong, and the line with this id says why. */
  error?: boolean;
  errorId?: string;
  ref?: React.Ref<TextInputRef>;
}

/** Frame, text input and action icon: what every one-line field of the app is made of. */
export function BaseField({
  value,
  onChange,
  onFocus,
  onBlur,
  onSubmitEditing,
  placeholder = 'Placeholder',
  maxLength,
  textLeft,
  isError = false,
  action,
  onAction,
  theme = Theme.Light,
  style,
  inputStyle,
  nextField,
  error,
  errorId,
  secureTextEntry = false,
  ...inputProps
}: BaseFieldProps) {
  const [focused, setFocused] = React.useState(false);
  const [revealed, setRevealed] = React.useState(false);
  const typed = React.useRef(value ?? null);
  if (value !== undefined) typed.current = value;

  const shown = action ? ACTIONS[action] : undefined;
  const hasEye = secureTextEntry && !shown;
  const border = isError ? color.error : focused ? color.tabAccent : BORDER;
  const next: TextInputProps = nextField ? { enterKeyHint: 'next', submitBehavior: 'submit' } : {};
  // Understood by the browser only.
  const invalid = error || isError ? { 'aria-invalid': true, 'aria-errormessage': errorId } : null;

  return (
    <View style={[styles.frame, { borderColor: border }, style]}>
      <TextInput
        accessibilityLabel={placeholder}
        {...next}
        {...invalid}
        {...inputProps}
        secureTextEntry={secureTextEntry && !revealed}
        value={value === undefined ? undefined : (value ?? '')}
        placeholder={placeholder}
        placeholderTextColor={PLACEHOLDER}
        selectionColor={color.accent}
        underlineColorAndroid="transparent"
        autoCapitalize="none"
        autoCorrect={false}
        maxLength={maxLength ?? undefined}
        onChangeText={(text) => {
          typed.current = text;
          onChange?.(text);
        }}
        onFocus={(event) => {
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          onBlur?.(event);
        }}
        onSubmitEditing={(event) => {
          nextField?.current?.focus();
          onSubmitEditing?.(event);
        }}
        style={[styles.input, !textLeft && styles.centred, inputStyle, (shown || hasEye) && styles.besideIcon]}
      />
      {shown && action && (
        <Touchable
          accessibilityLabel={I18n.t(shown.label)}
          onPress={() => onAction?.(action, typed.current)}
          style={[styles.action, { paddingRight: ICON_OFFSET[theme] }]}
        >
          <Picture source={shown.Icon} width={22} tint={color.textSecondary} />
        </Touchable>
      )}
      {hasEye && (
        <Touchable
          accessibilityLabel={I18n.t(revealed ? 'a11y_hide_password' : 'a11y_show_password')}
          onPress={() => setRevealed(!revealed)}
          style={[styles.action, styles.eye]}
        >
          <Picture source={revealed ? Hide : Show} width={20} tint={color.textSecondary} />
        </Touchable>
      )}
    </View>
  );
}

const BORDER = 'rgba(105, 102, 120, 0.3)';
const PLACEHOLDER = 'rgba(255, 255, 255, 0.3)';

const styles = StyleSheet.create({
  frame: {
    backgroundColor: 'rgba(9, 6, 26, 0.8)',
    borderRadius: 5,
    minHeight: TOUCH_SIZE,
    flexGrow: 1,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    borderWidth: 1,
  },
  input: {
    flexGrow: 1,
    flexShrink: 1,
    width: '100%',
    alignSelf: 'stretch',
    paddingHorizontal: 12,
    paddingVertical: 0,
    fontSize: 16,
    color: color.text,
    // The frame shows the focus.
    ...noFocusRing,
    // As phones end a placeholder that is too long.
    ...(Platform.OS === 'web' && ({ textOverflow: 'ellipsis' } as TextStyle)),
  },
  centred: { textAlign: 'center' },
  besideIcon: { paddingRight: Platform.OS === 'ios' ? 32 : 34 },
  action: {
    position: 'absolute',
    right: 0,
    // Over the frame's lines too: without them it would be too low for a finger.
    top: -1,
    bottom: -1,
    minWidth: TOUCH_SIZE,
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  eye: { paddingRight: 12 },
});
