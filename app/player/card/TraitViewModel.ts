import { observable, runInAction } from 'mobx';
import { MemberService } from '../../member/MemberService';
import type { Trait } from '../../member/profiles/Trait';

/** One trait of the member whose card is shown, with the signed-in member's like. */
export class TraitViewModel {
  readonly text: string;
  readonly username: string;
  @observable accessor isLiked: boolean;
  @observable accessor likeCount: number;

  constructor({ isLiked, likeCount, text, username }: Trait & { username: string }) {
    this.text = text;
    this.username = username;
    this.isLiked = !!isLiked;
    this.likeCount = likeCount ?? 0;
  }

  /** Two quick taps send the same: each success counts from what stood there before. */
  onLikeClick = async () => {
    const { likeCount } = this;
    const isLiked = !this.isLiked;
    try {
      await MemberService.likeTrait(this.username, this.text, isLiked);
    } catch {
      return; // The row stays as it was.
    }
    runInAction(() => {
      this.isLiked = isLiked;
      this.likeCount = likeCount + (isLiked ? 1 : -1);
    });
  };
}
