import Comment from '@phosphor-icons/core/assets/regular/chat-circle.svg';
import Share from '@phosphor-icons/core/assets/regular/share-fat.svg';
import { observer } from 'mobx-react';
import * as React from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { Touchable } from '../../ui/buttons/Touchable';
import { isMotionReduced, useNativeDriver } from '../../ui/motion';
import { Picture } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import type { PostViewModel } from '../post/PostViewModel';
import { ReactionIcons } from '../reactions/ReactionIcons';
import { ReactionPicker } from '../reactions/ReactionPicker';
import { useIsDue } from './later';

type FooterProps = { post: PostViewModel; useComment?: boolean };

const ICON = 24;
const PRESSED = 0.7;
const SPACE = 14;
const SUMMARY = 20;
const BUTTONS = 40;

/** What others said to a post, and the buttons to join in. */
export const PostFooter = observer(function PostFooter({ post, useComment = false }: FooterProps) {
  const hasSummary = post.reactionCount > 0 || (useComment && post.commentCount > 0);
  if (!useIsDue()) return <View style={{ height: SPACE + (hasSummary ? SUMMARY + SPACE : 0) + 1 + BUTTONS }} />;
  return (
    <View style={styles.footer}>
      {hasSummary && <Summary post={post} useComment={useComment} />}
      <DividerLine style={styles.line} />
      <View style={styles.buttons}>
        <ReactButton post={post} />
        <Touchable
          accessibilityLabel={I18n.t('a11y_comment')}
          activeOpacity={PRESSED}
          onPress={post.onCommentOpen}
          drawnWidth={ICON}
          drawnHeight={BUTTONS}
          style={styles.button}
        >
          <Comment width={ICON} height={ICON} fill={color.textSecondary} />
        </Touchable>
        <Touchable
          accessibilityLabel={I18n.t('a11y_share')}
          activeOpacity={PRESSED}
          onPress={post.onShareClick}
          drawnWidth={ICON}
          drawnHeight={BUTTONS}
          style={styles.button}
        >
          <Share width={ICON} height={ICON} fill={color.textSecondary} />
        </Touchable>
      </View>
    </View>
  );
});

const Summary = observer(function Summary({ post, useComment }: FooterProps) {
  const { reactionCount, reactionIcons, commentCount } = post;
  const hasComments = !!useComment && commentCount > 0;
  return (
    <View style={styles.summary}>
      {reactionCount > 0 ? (
        <Touchable
          accessibilityLabel={`${reactionCount} ${I18n.t('a11y_react')}`}
          onPress={post.onReactsBoardClicked}
          drawnHeight={SUMMARY}
          style={styles.reactions}
        >
          <ReactionIcons reacts={reactionIcons} />
          <Text numberOfLines={1} style={styles.count}>
            {reactionCount}
          </Text>
        </Touchable>
      ) : (
        <View />
      )}
      {hasComments && (
        <Touchable onPress={post.onDetailOpen} drawnHeight={SUMMARY}>
          <Text style={styles.count}>{format(I18n.t('wall_comment_count'), commentCount)}</Text>
        </Touchable>
      )}
    </View>
  );
});

const ReactButton = observer(function ReactButton({ post }: { post: PostViewModel }) {
  const { myReaction, myReactionIcon, onReactClicked } = post;
  const scale = useSwelling(myReaction);
  return (
    <ReactionPicker
      accessibilityLabel={post.myReactionLabel}
      accessibilityState={{ selected: !!myReaction }}
      onPress={() => onReactClicked()}
      onEmojiClicked={onReactClicked}
      drawnWidth={ICON}
      drawnHeight={BUTTONS}
      style={styles.react}
    >
      <Animated.View style={{ transform: [{ scale }] }}>
        <Picture source={myReactionIcon} width={ICON} tint={color.textSecondary} />
      </Animated.View>
    </ReactionPicker>
  );
});

const SWELLING_MS = 120;

/** A reaction that was just chosen grows for a moment. */
function useSwelling(reaction: string | null) {
  const [scale] = React.useState(() => new Animated.Value(1));
  const before = React.useRef(reaction);
  React.useEffect(() => {
    const isNew = reaction && reaction !== before.current;
    before.current = reaction;
    if (!isNew || isMotionReduced()) return;
    const to = (toValue: number) => Animated.timing(scale, { toValue, duration: SWELLING_MS, useNativeDriver });
    Animated.sequence([to(1.25), to(1)]).start();
  }, [reaction, scale]);
  return scale;
}

const styles = StyleSheet.create({
  footer: { paddingTop: SPACE },
  summary: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: SUMMARY,
    marginBottom: SPACE,
    paddingHorizontal: space.l,
  },
  reactions: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  count: { ...type.body, color: color.textSecondary },
  line: { width: 'auto', marginHorizontal: space.l },
  buttons: { flexDirection: 'row', alignItems: 'center', height: BUTTONS, paddingHorizontal: 27, gap: 20 },
  react: { height: BUTTONS, justifyContent: 'center', marginRight: 'auto' },
  button: { height: BUTTONS, justifyContent: 'center' },
});
