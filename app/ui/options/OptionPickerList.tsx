import Check from '@phosphor-icons/core/assets/bold/check-bold.svg';
import { FlatList, StyleSheet, View } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { withModalCard } from '../dialog/withModalCard';
import { Picture } from '../Picture';
import { Light } from '../surface/Light';
import { Text } from '../Text';
import { color, lightColor, space, Theme, type } from '../theme';
import type { Option } from './Option';

export interface OptionPickerListProps {
  options?: readonly Option[];
  value?: { ID: Option['ID'] | null } | null;
  onChange?: (option: Option) => void;
  theme?: Theme;
  title?: string | null;
}

const ALL: readonly Option[] = [{ ID: 'all', name: 'All' }];

const LOOK = {
  [Theme.Light]: {
    card: { backgroundColor: lightColor.card },
    title: lightColor.text,
    text: lightColor.textSecondary,
    line: 'rgb(217, 217, 222)',
  },
  [Theme.Dark]: {
    card: { backgroundColor: color.raised, borderWidth: 1, borderColor: color.text, borderRadius: 10 },
    title: color.text,
    text: color.text,
    line: 'rgba(255, 255, 255, 0.4)',
  },
};

function PickerList({ options = ALL, value, onChange, theme = Theme.Light, title }: OptionPickerListProps) {
  const look = LOOK[theme];
  return (
    <View style={[styles.card, look.card]}>
      {theme === Theme.Dark && <Light />}
      {title != null && (
        <Text accessibilityRole="header" style={[styles.title, { color: look.title }]}>
          {title}
        </Text>
      )}
      <FlatList
        data={options}
        keyExtractor={({ ID }, index) => `${index} ${ID}`}
        bounces={false}
        keyboardShouldPersistTaps="handled"
        windowSize={5}
        renderItem={({ item, index }) => {
          const active = item.ID != null && item.ID === value?.ID;
          return (
            <Touchable
              accessibilityRole="radio"
              accessibilityState={{ checked: active }}
              onPress={() => onChange?.(item)}
              style={[styles.row, index < options.length - 1 && { borderBottomWidth: 1, borderBottomColor: look.line }]}
            >
              <View style={styles.check}>{active && <Picture source={Check} width={18} tint={look.text} />}</View>
              {item.icon && <Picture source={item.icon} width={20} style={styles.icon} />}
              <Text numberOfLines={1} style={[styles.name, { color: look.text }]}>
                {item.name}
              </Text>
            </Touchable>
          );
        }}
      />
    </View>
  );
}

/** A small list of options in a card over the page. It reports each tap; its owner hides it. */
export const OptionPickerList = withModalCard(PickerList, null, null, null, {
  maxWidth: 370,
  minHeight: 20,
  maxHeight: 301,
  borderRadius: 10,
});

const styles = StyleSheet.create({
  card: { flexShrink: 1, overflow: 'hidden' },
  title: { ...type.heading, textAlign: 'center', paddingTop: space.l, paddingHorizontal: space.l },
  row: { height: 62, marginHorizontal: 15, flexDirection: 'row', alignItems: 'center', gap: 10 },
  check: { width: 18 },
  icon: { borderRadius: 10 },
  name: { ...type.body, flexShrink: 1 },
});
