import type * as React from 'react';
import { RefreshControl as Native, type RefreshControlProps } from 'react-native';

/** Pull to refresh, for the `refreshControl` of any list or scroll view. */
export const RefreshControl: React.ComponentType<RefreshControlProps> = Native;
