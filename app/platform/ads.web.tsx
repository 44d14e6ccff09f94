import type { AdPartProps, InterstitialHandlers, NativeAdSlotProps } from './ads';

// A browser shows no ads and asks for none.

export const NativeAdSlot = (_: NativeAdSlotProps) => null;

export const AdPart = ({ children }: AdPartProps) => children;

export const showInterstitial = async (_unitPath: string, _handlers?: InterstitialHandlers) => false;

void ({ NativeAdSlot, AdPart, showInterstitial } satisfies typeof import('./ads'));
