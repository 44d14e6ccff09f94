import type * as React from 'react';
import { ScrollView, View, type ViewProps } from 'react-native';
import type { KeyboardScrollViewProps } from './keyboard';

// Browsers keep the field with the focus in sight by themselves.

export const KeyboardProvider = ({ children }: { children: React.ReactElement }) => children;

export const KeyboardScrollView = ({ bottomOffset: _, ...props }: KeyboardScrollViewProps) => <ScrollView {...props} />;

export const AboveKeyboard = (props: ViewProps) => <View {...props} />;

export const OnKeyboard = (props: ViewProps) => <View {...props} />;

void ({ KeyboardProvider, KeyboardScrollView, AboveKeyboard, OnKeyboard } satisfies typeof import('./keyboard'));
