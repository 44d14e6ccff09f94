import type * as React from 'react';
import { ScrollView } from 'react-native';
import type { KeyboardScrollViewProps } from './keyboard';

// Browsers keep the field with the focus in sight by themselves.

export const KeyboardProvider = ({ children }: { children: React.ReactElement }) => children;

export const KeyboardScrollView = ({ bottomOffset: _, ...props }: KeyboardScrollViewProps) => <ScrollView {...props} />;

void ({ KeyboardProvider, KeyboardScrollView } satisfies typeof import('./keyboard'));
