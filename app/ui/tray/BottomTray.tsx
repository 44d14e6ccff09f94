import * as React from 'react';
import {
  type ListRenderItem,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import { onHardwareBack } from '../../platform/backButton';
import { Portal } from '../popup/Portal';
import { type SheetHandle, TraySheet } from './TraySheet';
import { traySize } from './traySizes';

export interface BottomTrayProps<T> {
  title: string;
  list: readonly T[];
  renderItem: ListRenderItem<T>;
  keyExtractor: (item: T) => string;
  itemHeight: number;
  /** The back arrow, the hardware back button, and the end of a close that the member began beside or on the tray. */
  onBack: () => void;
  onOpen?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Draws the tray above the whole app, under this name; otherwise it covers its parent. */
  portal?: string;
}

/** What a reference to a tray offers. */
export interface TrayHandle {
  open(): Promise<void>;
  close(): Promise<void>;
}

/** A move that brought no report has ended by then. */
const LONGEST_MOVE = 1500;

/**
 * A list that slides up from the bottom, with a mask that catches taps beside it.
 * Only one move runs at a time: a call during a move waits for that one and does nothing more.
 * While it is closed nothing of it is drawn, so a form may hold many trays.
 */
export class BottomTray<T> extends React.Component<BottomTrayProps<T>, { isShow: boolean }> implements TrayHandle {
  state = { isShow: false };
  private readonly sheet = React.createRef<SheetHandle>();
  private pending: Promise<void> | null = null;
  private endWait: (() => void) | null = null;
  private removeBackListener: (() => void) | null = null;
  private closing = false;

  open = () => this.move(true, this.slideUp);

  close = () => this.move(false, this.slideDown);

  componentWillUnmount() {
    this.rest();
  }

  private async move(up: boolean, slide: () => Promise<void>) {
    if (!this.pending && this.isUp === up) return;
    this.pending ??= slide().finally(() => {
      this.pending = null;
    });
    await this.pending;
  }

  private slideUp = async () => {
    const settled = this.settle();
    this.removeBackListener = onHardwareBack(() => {
      this.props.onBack();
      return true;
    });
    this.setState({ isShow: true });
    await settled;
    // It may have been dragged shut, or its page left, on the way up.
    if (this.isUp) this.props.onOpen?.();
  };

  private slideDown = async () => {
    this.closing = true;
    const settled = this.settle();
    this.sheet.current?.close();
    await settled;
    this.rest();
  };

  /** Completes with the next report that the tray has come to rest. */
  private settle() {
    return new Promise<void>((resolve) => {
      const timer = setTimeout(resolve, LONGEST_MOVE);
      this.endWait = () => {
        clearTimeout(timer);
        resolve();
      };
    });
  }

  private onSettle = (index: number) => {
    this.endWait?.();
    if (index !== -1) return;
    const byMember = !this.closing;
    this.rest();
    if (byMember) this.props.onBack();
  };

  private onMaskPress = async () => {
    if (this.pending) return;
    await this.close();
    this.props.onBack();
  };

  /** Known at once, while the state follows with the next draw. */
  private get isUp() {
    return this.removeBackListener !== null;
  }

  /** Closed: no mask, no listener, nobody waiting. */
  private rest = () => {
    this.removeBackListener?.();
    this.removeBackListener = null;
    this.closing = false;
    this.endWait?.();
    this.endWait = null;
    this.setState({ isShow: false });
  };

  render() {
    if (!this.state.isShow) return null;
    const { portal, onOpen: _, ...props } = this.props;
    const tray = (
      <MaskedSheet
        key={portal}
        {...props}
        ref={this.sheet}
        onSettle={this.onSettle}
        onMaskPress={this.onMaskPress}
        onResize={this.rest}
      />
    );
    return portal ? <Portal name={portal}>{tray}</Portal> : tray;
  }
}

interface MaskedSheetProps<T> extends Omit<BottomTrayProps<T>, 'portal' | 'onOpen'> {
  ref: React.Ref<SheetHandle>;
  onSettle: (index: number) => void;
  onMaskPress: () => void;
  onResize: () => void;
}

function MaskedSheet<T>({ onMaskPress, onResize, ...props }: MaskedSheetProps<T>) {
  const { height } = useWindowDimensions();
  const size = traySize(height, props.list.length, props.itemHeight, height / 2);

  // A tray whose resting points changed under it starts again from closed.
  const points = size.snapPoints.join();
  const first = React.useRef(points);
  React.useEffect(() => {
    if (points !== first.current) onResize();
  }, [points, onResize]);

  return <TraySheet {...props} size={size} mask={<Mask onPress={onMaskPress} />} />;
}

/** Transparent. Keyboards and screen readers close the tray with its back arrow. */
function Mask({ onPress }: { onPress: () => void }) {
  return <Pressable accessible={false} tabIndex={-1} onPress={onPress} style={StyleSheet.absoluteFill} />;
}
