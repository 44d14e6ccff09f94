import * as React from 'react';
import { ListItemType } from '../core/constants/socialConstants';
import type { PhotoTextPostViewModel } from './post/PhotoTextPostViewModel';
import type { PostViewModel } from './post/PostViewModel';
import type { VideoLinkPostViewModel } from './post/VideoLinkPostViewModel';
import type { VotePostViewModel } from './post/VotePostViewModel';
import type { WallRow } from './WallViewModel';

type CardProps = { viewModel: WallRow };

/**
 * Draws a card again only when its row shows something else. A card that isn't drawn again keeps the row that it had, also
 * for its buttons; what changes within that row redraws it all the same.
 */
export function withCardUpdateGuard<Props extends CardProps>(Card: React.ComponentType<Props>) {
  return React.memo(Card, (before, after) => !hasChanged(before, after)) as unknown as React.ComponentType<Props>;
}

export function hasChanged(before: CardProps, after: CardProps): boolean {
  const [old, row] = [before.viewModel, after.viewModel];
  try {
    if (old.type !== row.type) return true;
    const shownBy = SHOWN[row.type];
    return shownBy
      ? !isEqual(shownBy(old as never), shownBy(row as never)) || isOtherAuthor(old, row)
      : !isEqual(before, after);
  } catch {
    return true; // Something is missing in one of them.
  }
}

/** What a card shows of its row, by the kind of row. */
const SHOWN: Readonly<Record<string, (row: never) => unknown>> = {
  [ListItemType.Text]: (post: PostViewModel) => [post.textContent, ...shownOfPost(post)],
  [ListItemType.PhotoText]: (post: PhotoTextPostViewModel) => [
    post.textContent,
    post.photoList.map(({ id }) => id),
    ...shownOfPost(post),
  ],
  [ListItemType.VideoLink]: (post: VideoLinkPostViewModel) => [
    post.textContent,
    post.coverUrl,
    post.videoUrl,
    ...shownOfPost(post),
  ],
  [ListItemType.Vote]: (post: VotePostViewModel) => [post.pollQuestion, post.pollOptionsList, ...shownOfPost(post)],
  [ListItemType.RecommendedClubs]: shownOfBlock,
  [ListItemType.RecommendedTeams]: shownOfBlock,
  [ListItemType.RecommendedPlayers]: shownOfBlock,
  [ListItemType.Daily]: shownOfBlock,
};

function shownOfPost(post: PostViewModel) {
  return [
    ...[post.id, post.storyId, post.isHighlight, post.isTop, post.commentCount, post.isFavorite],
    ...[post.menuOptions, post.myReaction, post.reactions, post.createTime, post.editdTime],
  ];
}

function shownOfBlock({ loading, list }: { loading: boolean; list: unknown }) {
  return [loading, list];
}

const isEqual = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

function isOtherAuthor(old: WallRow, row: WallRow) {
  const { author } = row as PostViewModel;
  return !!author && !author.equals((old as PostViewModel).author);
}
