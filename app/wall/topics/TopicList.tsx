import Check from '@phosphor-icons/core/assets/bold/check-bold.svg';
import { FlatList, StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, hairline, space } from '../../ui/theme';
import { topicName } from './topicName';

type TopicListProps = {
  list: readonly string[];
  selectedTopic?: string | null;
  onTopicPress: (code: string) => void;
};

/** Topics to choose from, the chosen one with a check mark. */
export function TopicList({ list, selectedTopic, onTopicPress }: TopicListProps) {
  return (
    <FlatList
      data={list}
      extraData={selectedTopic}
      keyExtractor={String}
      initialNumToRender={20}
      bounces={false}
      showsVerticalScrollIndicator={false}
      renderItem={({ item: code }) => (
        <Touchable
          accessibilityRole="radio"
          accessibilityState={{ checked: code === selectedTopic }}
          onPress={() => onTopicPress(code)}
          style={styles.row}
        >
          <Text numberOfLines={2} style={styles.text}>
            {topicName(code)}
          </Text>
          {code === selectedTopic && <Check width={20} height={20} fill={color.accent} />}
        </Touchable>
      )}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderBottomWidth: hairline,
    borderBottomColor: color.rowLine,
  },
  text: { flex: 1, fontSize: 16, lineHeight: 22 },
});
