import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Avatar, ClubAvatar } from '../../ui/avatar/Avatar';
import { Touchable } from '../../ui/buttons/Touchable';
import { OfficialMark } from '../../ui/OfficialMark';
import { TopicRibbon } from '../../ui/surface/TopicRibbon';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { useMinute } from '../../ui/useMinute';
import { PostMarks } from '../post/PostMarks';
import type { PostViewModel } from '../post/PostViewModel';
import { postTime } from '../post/postTime';
import { topicName } from '../topics/topicName';
import { useIsDue } from './later';

const FACE = 50;
const ROW_END = space.m + FACE;
/** The ribbon and the space around it. */
const TOPIC_HEIGHT = 26 + 2 * space.s;

/** Who wrote a post, where and when; what can be done with it; and its topic. */
export const PostHeader = observer(function PostHeader({ post }: { post: PostViewModel }) {
  const { topicCode } = post;
  if (!useIsDue()) return <View style={{ height: ROW_END + (topicCode ? TOPIC_HEIGHT : space.m) }} />;
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <Face post={post} />
        <Names post={post} />
        <PostMarks post={post} />
      </View>
      {topicCode ? <TopicRibbon text={topicName(topicCode)} style={styles.topic} /> : <View style={styles.noTopic} />}
    </View>
  );
});

function Face({ post }: { post: PostViewModel }) {
  const { authorIconUrl: uri, authorName, onAuthorPress, isPublic } = post;
  const source = uri ? { uri, priority: 'low' as const } : null;
  const FaceView = isPublic ? ClubAvatar : Avatar;
  return (
    <Touchable accessibilityLabel={authorName} onPress={onAuthorPress}>
      <FaceView gradient source={source} style={styles.face} />
    </Touchable>
  );
}

const Names = observer(function Names({ post }: { post: PostViewModel }) {
  const { authorName, targetName, showTargetName, isOfficial, managerLabel, isPublic, isSuggested } = post;
  useMinute();
  return (
    <View style={styles.names}>
      <View style={styles.nameLine}>
        <Text numberOfLines={1} style={styles.name}>
          <Text onPress={post.onAuthorPress}>{authorName}</Text>
          {showTargetName && !!targetName && targetName !== authorName && (
            <>
              <Text style={styles.on}> &gt; </Text>
              <Text onPress={post.onTargetPress}>{targetName}</Text>
            </>
          )}
        </Text>
        {isOfficial && <OfficialMark size={18} />}
      </View>
      <Text numberOfLines={1} style={styles.time}>
        {!isPublic && managerLabel !== '' && <Text style={styles.manager}>{managerLabel}</Text>}
        {postTime(post.createTime)}
        {isSuggested && ` | ${I18n.t('social_post_suggest_post')}`}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  header: { paddingTop: space.m },
  row: { flexDirection: 'row', alignItems: 'center', height: FACE, paddingHorizontal: space.l, gap: space.l },
  face: { width: FACE, height: FACE },
  names: { flex: 1, gap: 5 },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  name: { ...type.title, fontWeight: '700', flexShrink: 1 },
  on: { color: color.textSecondary, fontWeight: '400' },
  time: { ...type.body, color: color.textSecondary },
  manager: { color: color.accent },
  topic: { marginVertical: space.s, marginRight: 10, marginLeft: space.l },
  noTopic: { height: space.m },
});
