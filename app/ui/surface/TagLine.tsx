import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { color, space, type } from '../theme';

type TagLineProps = { tags: readonly { key: string; text: string }[] };

/**
 * What a card says in hashtags, on one line that a finger pushes sideways. It stands beside the card's touch area: pushing it
 * doesn't open the card. The texts may come later than the card.
 */
export const TagLine = observer(function TagLine({ tags }: TagLineProps) {
  if (tags.length === 0) return null;
  const texts = tags.map(({ key, text }) => (
    <Text key={key} numberOfLines={1} style={styles.tag}>
      {text}
    </Text>
  ));
  // One tag always fits, and a box costs a list less than something that scrolls.
  if (tags.length < 2) return <View style={[styles.line, styles.tags]}>{texts}</View>;
  return (
    <ScrollView
      horizontal
      nestedScrollEnabled
      bounces={false}
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      style={styles.line}
      contentContainerStyle={styles.tags}
    >
      {texts}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  line: { flexGrow: 0, marginTop: space.m },
  tags: { minHeight: 20, flexDirection: 'row', gap: 6, paddingHorizontal: space.l },
  tag: { ...type.body, color: color.accent },
});
