import { observableRef } from 'mobx';
import type { SheetOption } from './pictures';

/** A short notice that goes by itself. */
export interface Toast {
  text: string;
  /** A line at the bottom or in the middle, or a card with an icon. */
  kind: 'bottom' | 'center' | 'success' | 'warning';
  duration: number;
}

const ignore = () => {};

/** What `AppManager` remembers: its operations stand in the files beside this one. */
class AppState {
  @observableRef accessor toast: Toast | null = null;

  @observableRef accessor actionSheetMenuOptions: readonly SheetOption[] = [];
  /** The drawn sheet; the app's root sets it. */
  actionSheet: { show(): void } | null = null;
  onActionSheetSelect: (index: number) => void = ignore;
  onActionSheetDismiss: () => void = ignore;

  initializing: Promise<void> | null = null;
  initNotification: Promise<unknown> | null = null;
  /** Completes when a start without a member has reached sign-in. */
  reachingSignIn: Promise<void> = Promise.resolve();
}

export const appState = new AppState();
