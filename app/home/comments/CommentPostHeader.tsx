import Back from '@phosphor-icons/core/assets/regular/arrow-left.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Avatar, ClubAvatar } from '../../ui/avatar/Avatar';
import { BarButton } from '../../ui/bars/BarButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { LitEdge } from '../../ui/surface/Light';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { useMinute } from '../../ui/useMinute';
import { PostMarks } from '../../wall/post/PostMarks';
import type { PostViewModel } from '../../wall/post/PostViewModel';
import { postTime } from '../../wall/post/postTime';

const FACE = 36;

/** The bar above a post and its comments: whose post it is, and what can be done with it. */
export const CommentPostHeader = observer(function CommentPostHeader({
  viewModel: post,
  onBack,
}: {
  viewModel: PostViewModel;
  onBack: () => void;
}) {
  const { authorIconUrl, authorName, isPublic, targetName, showTargetName, managerLabel, onAuthorPress } = post;
  const Face = isPublic ? ClubAvatar : Avatar;
  useMinute();
  return (
    <View style={styles.bar}>
      <LitEdge at="bottom" />
      <BarButton icon={Back} onPress={onBack} accessibilityLabel={I18n.t('a11y_back')} />
      <Touchable accessibilityLabel={authorName} onPress={onAuthorPress} drawnWidth={FACE} drawnHeight={FACE}>
        <Face gradient source={authorIconUrl ? { uri: authorIconUrl, priority: 'low' } : null} style={styles.face} />
      </Touchable>
      <View style={styles.names}>
        <Text numberOfLines={1} style={styles.name}>
          <Text onPress={onAuthorPress}>{authorName}</Text>
          {showTargetName && !!targetName && targetName !== authorName && (
            <>
              <Text style={styles.on}> &gt; </Text>
              <Text onPress={post.onTargetPress}>{targetName}</Text>
            </>
          )}
        </Text>
        <Text numberOfLines={1} style={styles.time}>
          {managerLabel}
          {postTime(post.createTime)}
        </Text>
      </View>
      <PostMarks post={post} />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    height: 58,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingLeft: 2,
    paddingRight: space.l,
    backgroundColor: color.bar,
  },
  face: { width: FACE, height: FACE },
  names: { flex: 1 },
  name: { ...type.title, fontWeight: '700' },
  on: { color: color.textSecondary, fontWeight: '400' },
  time: { ...type.small, color: color.textSecondary },
});
