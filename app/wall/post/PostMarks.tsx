import Dots from '@phosphor-icons/core/assets/bold/dots-three-bold.svg';
import Pin from '@phosphor-icons/core/assets/fill/push-pin-fill.svg';
import Star from '@phosphor-icons/core/assets/fill/star-fill.svg';
import { observer } from 'mobx-react';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { color } from '../../ui/theme';
import type { PostViewModel } from './PostViewModel';

const MARK = 22;

/** What somebody who runs the wall did with the post, and its menu. */
export const PostMarks = observer(function PostMarks({ post }: { post: PostViewModel }) {
  return (
    <>
      {post.hasHighlightFeature && post.isHighlight && (
        <Touchable
          accessibilityLabel={I18n.t('a11y_highlighted')}
          onPress={() => post.setHighlight(false)}
          drawnWidth={MARK}
          drawnHeight={MARK}
        >
          <Star width={MARK} height={MARK} fill={color.star} />
        </Touchable>
      )}
      {post.hasTopFeature && post.isTop && (
        <Touchable
          accessibilityLabel={I18n.t('a11y_pinned')}
          disabled={!post.isPinEnabled}
          onPress={() => post.setTop(false)}
          drawnWidth={MARK}
          drawnHeight={MARK}
        >
          <Pin width={MARK} height={MARK} fill={color.accent} />
        </Touchable>
      )}
      <Touchable
        accessibilityLabel={I18n.t('a11y_more')}
        onPress={() => openMenu(post)}
        drawnWidth={MARK}
        drawnHeight={MARK}
      >
        <Dots width={MARK} height={MARK} fill={color.textSecondary} />
      </Touchable>
    </>
  );
});

function openMenu(post: PostViewModel) {
  const options = post.menuOptions;
  AppManager.showActionSheet(options, (index) => options[index]?.onSelect?.({}));
  ScreenTracker.send(post.analyze());
}
