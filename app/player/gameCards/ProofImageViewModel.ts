import { computed, observableRef, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import type { ImageInfo } from '../../core/records/ImageInfo';
import { firstOfMany } from '../../core/utils/async';
import { MemberService } from '../../member/MemberService';
import type { GameRecord } from '../InterestedGame';

const MAX_IMAGES = 1;

export interface ProofImageOptions {
  game: GameRecord;
  username: string;
  supportingImage?: ImageInfo | null;
}

/** The picture that proves a member's results in a game, where the game-data server knows none. */
export class ProofImageViewModel {
  /** Addresses: on the image server, or on the phone right after the member picked one. */
  @observableRef accessor proofImages: readonly string[];
  protected readonly game: GameRecord;
  protected readonly username: string;
  /** One change after the other, so that the last one counts. */
  private sending: Promise<unknown> = Promise.resolve();

  constructor({ game, username, supportingImage }: ProofImageOptions) {
    this.game = game;
    this.username = username;
    this.proofImages = toAddresses(supportingImage);
  }

  get canAddProofImageCount(): number {
    return MAX_IMAGES - this.proofImages.length;
  }

  @computed get isSelf(): boolean {
    return this.username === MemberService.myProfile.username;
  }

  _onPickProofImage = firstOfMany(async () => {
    const picked = await AppManager.pickImage([], { includeBase64: true });
    const uri = picked?.[0]?.uri;
    if (!uri) return;
    await this.change([uri], async () => {
      await MemberService.deleteGameImage(this.game.code);
      await MemberService.updateGameImage(this.game.code, uri);
    });
  });

  onRemove = () => this.change([], () => MemberService.deleteGameImage(this.game.code));

  /** Shows at once what the member wants, and after a failure what the server still has. */
  private async change(images: readonly string[], send: () => Promise<void>) {
    const before = this.proofImages;
    this.show(images);
    const sending = this.sending.then(send);
    this.sending = sending.catch(() => {});
    try {
      await sending;
    } catch (error) {
      AppManager.showError(error);
      const { username, game } = this;
      const settings = await MemberService.queryGameSettings(username, game.code).catch(() => null);
      this.show(settings ? toAddresses(settings.playerStats.supportingImage) : before);
    }
  }

  private show(images: readonly string[]) {
    runInAction(() => {
      this.proofImages = images;
    });
  }
}

const toAddresses = (image: ImageInfo | null | undefined) => (image ? [AppManager.getAbsoluteURL(image)] : []);
