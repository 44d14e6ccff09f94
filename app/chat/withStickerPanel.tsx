import { observer } from 'mobx-react';
import * as React from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import type { ChatInputAction } from './ChatInputActions';
import type { Sticker } from './StickerPack';
import { StickerPanel } from './stickerPanel/StickerPanel';
import { StickerPanelViewModel } from './stickerPanel/StickerPanelViewModel';

/** What `stickerRef` receives. */
export interface StickerPanelHandle {
  /** The panel is open. */
  readonly panel: boolean;
  hidePanel(): void;
}

export interface StickerPanelProps {
  onAction?: (name: ChatInputAction) => void;
  onTouchStart?: () => void;
  onStickerClick?: (sticker: Sticker) => void;
  onStickerPanelChanged?: (open: boolean) => void;
  /** Of the area that holds the bar and its panel. */
  onStickerPanelLayout?: (event: LayoutChangeEvent) => void;
  stickerRef?: React.Ref<StickerPanelHandle>;
}

/** Opens the member's stickers under an input bar. The page sends what is picked. */
export function withStickerPanel<Props extends { isStickerPanelShow?: boolean }>(Bar: React.ComponentType<Props>) {
  return observer(function WithStickerPanel({
    stickerRef,
    onStickerClick,
    onStickerPanelChanged,
    onStickerPanelLayout,
    onAction,
    onTouchStart,
    ...props
  }: Omit<Props, 'isStickerPanelShow'> & StickerPanelProps) {
    const [viewModel] = React.useState(() => new StickerPanelViewModel(onStickerPanelChanged));
    React.useImperativeHandle(stickerRef, () => viewModel, [viewModel]);
    const host = { onAction, onTouchStart, onStickerClick };
    return (
      <View onLayout={onStickerPanelLayout}>
        <Bar
          {...(props as unknown as Props)}
          isStickerPanelShow={viewModel.panel}
          onAction={(name: ChatInputAction) => viewModel.onAction(name, host)}
          onTouchStart={() => viewModel.onTouchStart(host)}
        />
        {viewModel.panel && (
          <StickerPanel viewModel={viewModel} onStickerClick={(sticker) => viewModel.onStickerClick(sticker, host)} />
        )}
      </View>
    );
  });
}
