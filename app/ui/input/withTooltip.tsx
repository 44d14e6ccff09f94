import * as React from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { AboveKeyboard } from '../../platform/keyboard';
import { useHardwareBackPress } from '../popup/backHandlers';
import { Portal } from '../popup/Portal';
import { Text } from '../Text';
import { type } from '../theme';
import { RuleLine } from './RuleLine';
import { TooltipTriangle } from './TooltipTriangle';
import type { RuleOutcome } from './validation';
import type { ValidationProps } from './withValidation';

export interface TooltipProps {
  toolTipTitle?: string | null;
}

interface TooltipFieldProps extends ValidationProps {
  tipsWrapperStyle?: StyleProp<ViewStyle>;
  onChange?: (text: string) => void;
  // biome-ignore lint/suspicious/noExplicitAny: the platform's focus events differ between versions and are only passed on
  onFocus?: ((event: any) => void) | null;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  onBlur?: ((event: any) => void) | null;
}

/**
 * Lists every rule of the validator beside the field while the member types something that a rule rejects.
 * The list takes no touches and covers nothing else: a tap on the next field or on a button works at once, and closes it.
 */
export function withTooltip<P extends TooltipFieldProps>(Widget: React.ComponentType<P>) {
  return function Tooltip({ toolTipTitle, ...props }: Omit<P, 'onTooltip'> & TooltipProps) {
    const own = props as unknown as P;
    const anchor = React.useRef<View>(null);
    const [opened, setOpened] = React.useState(false);
    const [rules, setRules] = React.useState<readonly RuleOutcome[] | null>(null);
    const [isAbove, setAbove] = React.useState(false);
    const shown = opened && !!rules?.length;

    useHardwareBackPress(() => setOpened(false), shown);

    return (
      <View ref={anchor} collapsable={false}>
        <Widget
          {...own}
          // Under the field the list begins with the same words, and lies over them.
          tipsWrapperStyle={[own.tipsWrapperStyle, shown && !isAbove && styles.covered]}
          onTooltip={setRules}
          onFocus={(event) => {
            own.onFocus?.(event);
            setOpened(true);
          }}
          onBlur={(event) => {
            own.onBlur?.(event);
            setOpened(false);
          }}
          onChange={(text: string) => {
            own.onChange?.(text);
            setOpened(true);
          }}
        />
        {shown && (
          <Portal>
            <Rules anchor={anchor} title={toolTipTitle} rules={rules} isAbove={isAbove} onSide={setAbove} />
          </Portal>
        )}
      </View>
    );
  };
}

interface RulesProps {
  anchor: React.RefObject<View | null>;
  title?: string | null;
  rules: readonly RuleOutcome[];
  isAbove: boolean;
  onSide: (isAbove: boolean) => void;
}

/** Hangs from its field, or stands on it where the window or the keyboard leaves no room below. */
function Rules({ anchor, title, rules, isAbove, onSide }: RulesProps) {
  const layer = React.useRef<View>(null);
  const frame = useFollow(anchor, layer);
  const [height, setHeight] = React.useState(0);
  const width = Math.min((useWindowDimensions().width * 50) / 69, 300);
  const below = frame ? frame.y + 36 : 0;
  const above = frame ? frame.y + ARROW - height : 0;
  const belongsAbove = !!frame && height > 0 && below + height > frame.room && above >= 0;
  React.useEffect(() => onSide(belongsAbove), [onSide, belongsAbove]);
  const place = frame ? { top: isAbove ? above : below, left: frame.x + (frame.width - width) / 2 } : styles.unplaced;
  return (
    <AboveKeyboard pointerEvents="none" style={StyleSheet.absoluteFill}>
      <View ref={layer} collapsable={false} style={styles.layer}>
        <View
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={[styles.panel, { width }, isAbove ? styles.above : styles.below, place]}
        >
          <View style={styles.box}>
            {title != null && <Text style={styles.title}>{title}</Text>}
            {rules.map((outcome) => (
              <RuleLine key={outcome.rule.errorMessage} {...outcome} tints={TINTS} />
            ))}
          </View>
          <View style={[styles.triangle, isAbove ? styles.pointsDown : styles.pointsUp]}>
            <TooltipTriangle />
          </View>
        </View>
      </View>
    </AboveKeyboard>
  );
}

interface Frame {
  x: number;
  y: number;
  width: number;
  /** Height of the layer, which ends at the keyboard. */
  room: number;
}

/** Where the anchor stands within the layer, frame by frame: the page moves under the keyboard and under the finger. */
function useFollow(anchor: React.RefObject<View | null>, layer: React.RefObject<View | null>) {
  const [frame, setFrame] = React.useState<Frame | null>(null);
  React.useEffect(() => {
    let request: number;
    const follow = () => {
      layer.current?.measureInWindow((left, top, _, room) => {
        anchor.current?.measureInWindow((x, y, width) => {
          const next: Frame = { x: x - left, y: y - top, width, room };
          setFrame((old) => (old && isSame(old, next) ? old : next));
        });
      });
      request = requestAnimationFrame(follow);
    };
    follow();
    return () => cancelAnimationFrame(request);
  }, [anchor, layer]);
  return frame;
}

const isSame = (one: Frame, other: Frame) =>
  one.x === other.x && one.y === other.y && one.width === other.width && one.room === other.room;

const TINTS = { pass: 'rgb(0, 125, 223)', deny: 'rgb(255, 0, 31)', normal: 'rgb(85, 85, 85)' };
/** Height of the triangle between the field and the box. */
const ARROW = 8;

const styles = StyleSheet.create({
  covered: { opacity: 0 },
  layer: { flex: 1 },
  panel: { position: 'absolute' },
  below: { paddingTop: ARROW },
  above: { paddingBottom: ARROW },
  unplaced: { opacity: 0 },
  box: {
    paddingHorizontal: 12,
    paddingVertical: 10,
    gap: 6,
    backgroundColor: 'white',
    borderWidth: 0.75,
    borderColor: 'rgb(151, 151, 151)',
    borderRadius: 8,
  },
  title: { ...type.body, fontWeight: '700', color: 'black' },
  triangle: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  pointsUp: { top: 0 },
  pointsDown: { bottom: 0, transform: [{ rotate: '180deg' }] },
});
