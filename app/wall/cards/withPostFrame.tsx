import { observer } from 'mobx-react';
import type * as React from 'react';
import type { PostViewModel } from '../post/PostViewModel';
import type { WallCardProps } from '../WallRow';
import { withCardStyle } from '../withCardStyle';
import { withCardUpdateGuard } from '../withCardUpdateGuard';
import { PostFooter } from './PostFooter';
import { PostHeader } from './PostHeader';

/** Makes the card of one kind of post: its content between the header and the footer that all of them have. */
export function withPostFrame<Post extends PostViewModel>(
  Content: React.ComponentType<{ viewModel: Post; useHeader?: boolean }>,
) {
  const Card = observer(function PostCard({ viewModel, useHeader, useComment }: WallCardProps<Post>) {
    return (
      <>
        {useHeader && <PostHeader post={viewModel} />}
        <Content viewModel={viewModel} useHeader={useHeader} />
        <PostFooter post={viewModel} useComment={useComment} />
      </>
    );
  });
  return withCardUpdateGuard(withCardStyle(Card, { marginBottom: 8 }));
}
