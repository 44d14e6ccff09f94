import { action, observableRef, reaction } from 'mobx';
import { Keyboard } from 'react-native';
import { blockHardwareBack } from '../../platform/backButton';
import { DetailedError, ServerError } from '../requests/errors';
import { GlobalStore } from '../stores/GlobalStore';
import type { Prompt } from '../stores/Prompt';
import { I18n } from '../texts/I18n';

export interface MessageOptions extends Partial<Omit<Prompt, 'onConfirm' | 'onCancel' | 'onMaskClick'>> {
  /** A tap beside the dialog closes it; true unless told otherwise. */
  cancelable?: boolean;
}

/** A short notice that goes by itself. */
export interface Toast {
  text: string;
  /** A line at the bottom or in the middle, or a card with an icon. */
  kind: 'bottom' | 'center' | 'success' | 'warning';
  duration: number;
}

const SHORT_TOAST = 2000;

/** What the app tells the member over any screen: prompts, toasts and that it is busy. */
export class Notices {
  @observableRef accessor toast: Toast | null = null;
  private readonly backHandlers = new Map<string, () => void>();

  constructor() {
    // The back key stays blocked for as long as any message waits for its answer.
    reaction(
      () => GlobalStore.prompts.some((prompt) => prompt.blocksBackKey),
      (blocked) => (blocked ? this._blockBackKey('message') : this._clearBackKey('message')),
    );
  }

  showMessage = (options: MessageOptions | string, onConfirm?: () => void, onCancel?: () => void) => {
    const { cancelable = true, ...given } = typeof options === 'string' ? { message: options } : options;
    const answer = (callback?: () => void) => () => {
      // The second of two quick taps must not answer the next prompt.
      if (GlobalStore.prompts[0] !== prompt) return;
      GlobalStore.shiftPrompt();
      callback?.();
    };
    const prompt: Prompt = {
      blocksBackKey: true,
      ...given,
      confirmText: given.confirmText ?? I18n.t('btn_ok'),
      cancelText: given.cancelText ?? I18n.t('btn_cancel'),
      onConfirm: answer(onConfirm),
      onCancel: onCancel && answer(onCancel),
      onMaskClick: cancelable ? answer(onCancel) : undefined,
    };
    Keyboard.dismiss();
    GlobalStore.addPrompt(prompt);
  };

  showSuccessMessage = (options: MessageOptions, onConfirm?: () => void, onCancel?: () => void) =>
    this.showMessage({ ...options, showSuccess: true }, onConfirm, onCancel);

  showWarningMessage = (options: MessageOptions, onConfirm?: () => void, onCancel?: () => void) =>
    this.showMessage({ ...options, showWarn: true }, onConfirm, onCancel);

  showError = (error: unknown, onConfirm?: () => void) => {
    if (error === null || error === undefined) return;
    this.showMessage(errorText(error), onConfirm);
  };

  showErrorMessage = (text: string, onConfirm?: () => void) => this.showError(new Error(text), onConfirm);

  /** Completes with true when the member has pressed OK. */
  showLog = (title: string, message: string) =>
    new Promise<boolean>((resolve) => {
      this.showMessage({ title, message, cancelable: false, blocksBackKey: false }, () => resolve(true));
    });

  showToast = (text: string, duration = SHORT_TOAST) => this.setToast({ text, duration, kind: 'bottom' });
  showCenterToast = (text: string, duration = SHORT_TOAST) => this.setToast({ text, duration, kind: 'center' });
  showSuccessToast = (text: string) => this.setToast({ text, duration: 1500, kind: 'success' });
  showWarningToast = (text: string, duration = 3000) => this.setToast({ text, duration, kind: 'warning' });

  @action setToast = (toast: Toast | null) => {
    this.toast = toast;
  };

  @action showBusyCursor = (blockBackKey = true) => {
    GlobalStore.isShowBusyCursor = true;
    this._clearBackKey('busy');
    if (blockBackKey) this._blockBackKey('busy');
  };

  @action hideBusyCursor = () => {
    this._clearBackKey('busy');
    GlobalStore.isShowBusyCursor = false;
  };

  _blockBackKey = (kind: string) => {
    this._clearBackKey(kind);
    this.backHandlers.set(kind, blockHardwareBack());
  };

  _clearBackKey = (kind: string) => {
    this.backHandlers.get(kind)?.();
    this.backHandlers.delete(kind);
  };
}

function errorText(error: unknown): string {
  if (error instanceof ServerError) return error.toMessage();
  if (error instanceof DetailedError) return error.toString();
  return I18n.t('api_S9980_error_msg');
}
