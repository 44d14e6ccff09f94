import { AppManager } from '../../core/app/AppManager';
import { showUserCard } from '../../core/navigation/commonPages';
import { UserStore } from '../../core/stores/UserStore';
import type { AuthorModel } from '../records/AuthorModel';

/** The author of a post or a comment, as headers show them. */
export class PostAuthorViewModel {
  readonly author: AuthorModel;

  constructor({ author }: { author: AuthorModel }) {
    this.author = author;
  }

  get id() {
    return this.author.id;
  }

  get name(): string {
    return this.author.nickname;
  }

  get username(): string {
    return this.author.username;
  }

  /** The name that stands in a report. */
  get reportName(): string {
    return this.author.username;
  }

  get type() {
    return this.author.type;
  }

  /** Also one who writes on behalf of the club. */
  get isManager(): boolean {
    return this.author.isManager || this.author.isOnBehalfOfAClub;
  }

  /** Absolute address. */
  get avatar(): string | null {
    return AppManager.addressOf(this.author.avatar);
  }

  get isSelf(): boolean {
    return !!this.username && this.username === UserStore.profile?.username;
  }

  onClick = () => {
    // Somebody who has deleted the account has no card any more.
    if (this.username) showUserCard(this.username);
  };

  equals(other: PostAuthorViewModel): boolean {
    return this.author.equals(other.author);
  }
}
