import * as React from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

export interface FormHandle {
  submit(): void;
}

export interface FormProps {
  onSubmit: () => void;
  /** Whose password is asked for, where no field of the form says so. */
  username?: string | null;
  style?: StyleProp<ViewStyle>;
  children?: React.ReactNode;
  ref?: React.Ref<FormHandle>;
}

/** Fields that are sent together. Phones tell by the fields' own kinds what can be filled in and kept. */
export function Form({ onSubmit, style, children, ref }: FormProps) {
  React.useImperativeHandle(ref, () => ({ submit: onSubmit }));
  return <View style={style}>{children}</View>;
}
