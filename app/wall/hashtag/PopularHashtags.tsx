import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { goHashtagWall } from '../../core/navigation/commonPages';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';

type PopularHashtagsProps = { viewModel: { readonly list: readonly { hashtag: string }[] } };

/** What is talked about at the moment, above a feed. */
export const PopularHashtags = observer(function PopularHashtags({ viewModel }: PopularHashtagsProps) {
  const { list } = viewModel;
  if (list.length === 0) return null;
  return (
    <View style={styles.block}>
      <Text role="heading" style={styles.title}>
        {I18n.t('social_post_pop_hashtag')}
      </Text>
      <View style={styles.tags}>
        {list.map(({ hashtag }) => (
          <Touchable
            key={hashtag}
            accessibilityRole="link"
            onPress={() => goHashtagWall(hashtag)}
            drawnHeight={30}
            style={styles.tag}
          >
            <Text numberOfLines={1} style={styles.text}>
              {hashtag}
            </Text>
          </Touchable>
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  block: { paddingTop: space.s, backgroundColor: color.bar, borderBottomWidth: space.s, borderBottomColor: color.page },
  title: { ...type.section, paddingHorizontal: space.l },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, paddingVertical: space.m, paddingHorizontal: space.l },
  tag: { maxWidth: '100%', borderWidth: 1, borderColor: color.accent, borderRadius: radius.box },
  text: { ...type.body, margin: space.xs },
});
