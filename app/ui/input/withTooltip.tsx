import Pass from '@phosphor-icons/core/assets/fill/check-circle-fill.svg';
import Deny from '@phosphor-icons/core/assets/fill/x-circle-fill.svg';
import Normal from '@phosphor-icons/core/assets/regular/circle.svg';
import * as React from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Picture } from '../Picture';
import { useHardwareBackPress } from '../popup/backHandlers';
import { Portal } from '../popup/Portal';
import { Text } from '../Text';
import { type } from '../theme';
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
 * Lists every rule of the validator under the field while the member types something that a rule rejects.
 * The list takes no touches and covers nothing else: a tap on the next field or on a button works at once, and closes it.
 */
export function withTooltip<P extends TooltipFieldProps>(Widget: React.ComponentType<P>) {
  return function Tooltip({ toolTipTitle, ...props }: Omit<P, 'onTooltip'> & TooltipProps) {
    const own = props as unknown as P;
    const anchor = React.useRef<View>(null);
    const [opened, setOpened] = React.useState(false);
    const [rules, setRules] = React.useState<readonly RuleOutcome[] | null>(null);
    const shown = opened && !!rules?.length;

    useHardwareBackPress(() => setOpened(false), shown);

    return (
      <View ref={anchor} collapsable={false}>
        <Widget
          {...own}
          // The list begins with the same words, and lies over them.
          tipsWrapperStyle={[own.tipsWrapperStyle, shown && styles.covered]}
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
            <Rules key="input-rules" anchor={anchor} title={toolTipTitle} rules={rules} />
          </Portal>
        )}
      </View>
    );
  };
}

interface Frame {
  x: number;
  y: number;
  width: number;
}

function Rules({
  anchor,
  title,
  rules,
}: {
  anchor: React.RefObject<View | null>;
  title?: string | null;
  rules: readonly RuleOutcome[];
}) {
  const layer = React.useRef<View>(null);
  const frame = useFollow(anchor, layer);
  const width = Math.min((useWindowDimensions().width * 50) / 69, 300);
  const place = frame ? { top: frame.y + 36, left: frame.x + (frame.width - width) / 2 } : styles.unplaced;
  return (
    <View ref={layer} collapsable={false} pointerEvents="none" style={StyleSheet.absoluteFill}>
      <View style={[styles.panel, { width }, place]}>
        <View style={styles.box}>
          {title != null && <Text style={styles.title}>{title}</Text>}
          {rules.map(({ rule, pass }) => {
            const { Icon, tint } = pass === false ? LOOK.deny : pass ? LOOK.pass : LOOK.normal;
            return (
              <View key={rule.errorMessage} style={styles.rule}>
                <Picture source={Icon} width={18} tint={tint} />
                <Text style={[styles.text, { color: tint }]}>{rule.errorMessage}</Text>
              </View>
            );
          })}
        </View>
        <View style={styles.triangle}>
          <TooltipTriangle />
        </View>
      </View>
    </View>
  );
}

/** Where the anchor stands within the layer, frame by frame: the page moves under the keyboard and under the finger. */
function useFollow(anchor: React.RefObject<View | null>, layer: React.RefObject<View | null>) {
  const [frame, setFrame] = React.useState<Frame | null>(null);
  React.useEffect(() => {
    let request: number;
    const follow = () => {
      layer.current?.measureInWindow((left, top) => {
        anchor.current?.measureInWindow((x, y, width) => {
          const next = { x: x - left, y: y - top, width };
          setFrame((old) => (old && old.x === next.x && old.y === next.y && old.width === next.width ? old : next));
        });
      });
      request = requestAnimationFrame(follow);
    };
    follow();
    return () => cancelAnimationFrame(request);
  }, [anchor, layer]);
  return frame;
}

const LOOK = {
  normal: { Icon: Normal, tint: 'rgb(85, 85, 85)' },
  deny: { Icon: Deny, tint: 'rgb(255, 0, 31)' },
  pass: { Icon: Pass, tint: 'rgb(0, 125, 223)' },
};

const styles = StyleSheet.create({
  covered: { opacity: 0 },
  panel: { position: 'absolute' },
  unplaced: { opacity: 0 },
  box: {
    marginTop: 8,
    paddingHorizontal: 12,
    paddingVertical: 10,
    gap: 6,
    backgroundColor: 'white',
    borderWidth: 0.75,
    borderColor: 'rgb(151, 151, 151)',
    borderRadius: 8,
  },
  title: { ...type.body, fontWeight: '700', color: 'black' },
  rule: { flexDirection: 'row', gap: 8 },
  text: { ...type.body, flexShrink: 1 },
  triangle: { position: 'absolute', top: 0, left: 0, right: 0, alignItems: 'center' },
});
