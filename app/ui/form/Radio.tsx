import { StyleSheet, View } from 'react-native';
import { AccentSurface } from '../AccentSurface';
import { Touchable } from '../buttons/Touchable';
import { Picture, type PictureSource } from '../Picture';
import { Text } from '../Text';
import { space, type } from '../theme';
import { Wrapper, type WrapperProps } from './Wrapper';

export interface RadioOption {
  ID: string | number;
  name: string;
  /** One picture, or one each for the chosen and the other state. */
  icon?: PictureSource | { on: PictureSource; off: PictureSource } | null;
}

export interface RadioProps<T extends RadioOption> extends WrapperProps {
  options?: readonly T[];
  /** `ID` of the chosen option. */
  selected?: T['ID'] | null;
  onSelectChanged?: (option: T) => void;
}

/** One segment for each option, side by side. */
export function Radio<T extends RadioOption>({ options = [], selected, onSelectChanged, ...props }: RadioProps<T>) {
  return (
    <Wrapper {...props}>
      <View accessibilityRole="radiogroup" style={styles.row}>
        {options.map((option, index) => {
          const chosen = option.ID === selected;
          const icon = iconOf(option.icon, chosen);
          const corners = [index === 0 && styles.first, index === options.length - 1 && styles.last];
          return (
            <Touchable
              key={option.ID}
              accessibilityRole="radio"
              accessibilityState={{ checked: chosen }}
              disabled={chosen}
              onPress={() => onSelectChanged?.(option)}
              style={[styles.segment, corners]}
            >
              <AccentSurface style={[styles.ground, !chosen && styles.faint]} />
              {icon && <Picture source={icon} width={24} />}
              <Text numberOfLines={2} style={styles.name}>
                {option.name}
              </Text>
            </Touchable>
          );
        })}
      </View>
    </Wrapper>
  );
}

function iconOf(icon: RadioOption['icon'], chosen: boolean): PictureSource | null {
  if (!icon) return null;
  if (typeof icon === 'object' && 'on' in icon) return chosen ? icon.on : icon.off;
  return icon;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: space.l },
  segment: {
    flex: 1,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    padding: space.s,
    overflow: 'hidden',
  },
  first: { borderTopStartRadius: 2, borderBottomStartRadius: 2 },
  last: { borderTopEndRadius: 2, borderBottomEndRadius: 2 },
  ground: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  faint: { opacity: 0.2 },
  name: { ...type.title, fontWeight: '400', flexShrink: 1, textAlign: 'center' },
});
