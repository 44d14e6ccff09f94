import Forward from '@phosphor-icons/core/assets/regular/caret-right.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { TopicRibbon } from '../../ui/surface/TopicRibbon';
import { Text } from '../../ui/Text';
import { color, hairline, space } from '../../ui/theme';
import { topicName } from '../topics/topicName';
import type { PostEditorViewModel } from './PostEditorViewModel';

type TopicRowProps = {
  viewModel: PostEditorViewModel;
  /** Opens the topics; in the app they are a page. */
  onPress?: () => void;
};

/** The topic of a post, and the way to another one. */
export const TopicRow = observer(function TopicRow({ viewModel, onPress }: TopicRowProps) {
  const { topicCode, _onTopicRowClick } = viewModel;
  return (
    <Touchable onPress={onPress ?? _onTopicRowClick} style={styles.row}>
      <Text style={styles.required}>*</Text>
      <View style={styles.topic}>
        {topicCode ? (
          <TopicRibbon text={topicName(topicCode)} style={styles.ribbon} />
        ) : (
          <Text numberOfLines={1} style={styles.hint}>
            {I18n.t('social_post_select_topic')}
          </Text>
        )}
      </View>
      <Forward width={20} height={20} fill={color.textSecondary} />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: {
    height: 42,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.l,
    borderBottomWidth: hairline,
    borderBottomColor: color.rowLine,
  },
  required: { fontSize: 16, lineHeight: 20, color: color.error },
  topic: { flex: 1, flexDirection: 'row' },
  ribbon: { flexShrink: 1 },
  hint: { fontSize: 16, lineHeight: 22, color: color.placeholder },
});
