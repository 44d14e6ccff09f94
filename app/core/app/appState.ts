import { observableRef } from 'mobx';
import type { PictureOptions } from '../../platform/pictures';

/** A short notice that goes by itself. */
export interface Toast {
  text: string;
  /** A line at the bottom or in the middle, or a card with an icon. */
  kind: 'bottom' | 'center' | 'success' | 'warning';
  duration: number;
}

/** One of the choices in the sheet at the bottom of the app. */
export interface SheetOption {
  key?: string;
  text?: string;
  name?: string;
  isDelete?: boolean;
  /** Gets how a picture is to be picked, where the sheet is there for that. */
  onSelect?: (options: Partial<PictureOptions>) => unknown;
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
  /** A touch on the layer that covers the busy app. */
  onBusyTouch: () => void = ignore;

  initializing: Promise<void> | null = null;
  initNotification: Promise<unknown> | null = null;
  /** Completes when a start without a member has reached sign-in. */
  reachingSignIn: Promise<void> = Promise.resolve();
}

export const appState = new AppState();
