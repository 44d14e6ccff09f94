import { computed } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { Drafts } from '../../core/drafts/Drafts';
import { firstOfMany } from '../../core/utils/async';
import { decodePostText, withIds } from '../../wall/text/encodePostText';
import { MentionHelper } from '../../wall/text/MentionHelper';
import { WallService } from '../../wall/WallService';
import type { CommentViewModel } from './CommentViewModel';
import { CommentWritingViewModel } from './CommentWritingViewModel';
import { pickCommentImage } from './pickCommentImage';

/** A comment that its author changes. */
export class CommentEditViewModel extends CommentWritingViewModel {
  private readonly stored: { text: string; image: string | null; imageId?: number };
  private readonly draft: { clear(): void };
  private isTried = false;

  constructor(
    private readonly cardViewModel: CommentViewModel,
    private readonly leave: () => void,
  ) {
    super();
    const { message, images, comment } = cardViewModel;
    const { text, mentions } = decodePostText(message);
    const [image] = images;
    this.stored = { text, image: AppManager.addressOf(image?.uri), imageId: image?.image_id };
    this.input = text;
    this.mentions = withIds(mentions, comment.mentionMemberIds ?? []);
    this.attachedImage = this.stored.image;
    const key = `comment:edit:${cardViewModel.id}`;
    this.draft = Drafts.keep<CommentEditViewModel>(this, key, ['input', 'mentions'], ['attachedImage']);
  }

  get targetType() {
    return this.cardViewModel.page.targetType;
  }

  get targetId() {
    return this.cardViewModel.page.targetId;
  }

  @computed get isUserDoAnything(): boolean {
    return this.input !== this.stored.text || this.attachedImage !== this.stored.image;
  }

  get canUpdate(): boolean {
    return this.isUserDoAnything && this.hasData;
  }

  onImageAttachClicked = firstOfMany(async () => this.attachImage(await pickCommentImage()));

  goBack = () => {
    if (this.canUpdate) this.askToDiscard(this.close);
    else this.close();
  };

  private close = () => {
    this.draft.clear();
    this.leave();
  };

  onUpdate = async () => {
    const { image, imageId } = this.stored;
    const isKept = this.attachedImage === image;
    const removed = imageId !== undefined && !isKept ? [imageId] : [];
    const added = isKept ? null : this.attachedImage;
    const { content, mentionMemberIDs } = MentionHelper.handleMentions(this.mentions, this.input);
    const type = this.attachedImage ? 'TI' : 'T';
    const { id, parent, images: before } = this.cardViewModel;
    const update = (picture: string | null, gone: readonly number[]) =>
      WallService.updateComment(id, type, content, picture, mentionMemberIDs, gone);
    await AppManager.whileBusy(async () => {
      const isFirstTry = !this.isTried;
      this.isTried = true;
      const comment = await update(added, removed);
      const isNew = (id: number) => !before.some(({ image_id }) => image_id === id);
      const newIds = (comment.images ?? []).map(({ image_id }) => image_id).filter(isNew);
      // A try whose answer got lost has left its picture there.
      const left = isFirstTry ? [] : newIds.slice(0, added ? -1 : undefined);
      parent.onCommentEdited(left.length > 0 ? await update(null, left) : comment);
      this.close();
    });
  };
}
