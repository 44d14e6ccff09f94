import { action, computed, observable, observableRef, runInAction } from 'mobx';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { getConfig } from '../../core/config';
import { INITIAL_PAGE_NO } from '../../core/constants/socialConstants';
import type { BoundGameId } from '../../core/records/BoundGameId';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../../member/MemberService';
import { sharePicture } from '../../platform/share';
import { ConnectionViewModel } from '../ConnectionViewModel';
import { toInterestedGame } from '../InterestedGame';
import { type MemberAccomplishment, toMemberAccomplishment } from '../MemberAccomplishment';
import { memberPage } from '../memberPage';
import { type PlayerProfile, queryPlayerProfile } from '../PlayerProfile';

/** What the picture shows besides the games. */
export type ShareForm = 'compact' | 'connections' | 'accomplishments';

const CONNECTIONS = 10;

/** So high is the card within its frame; a long text makes it higher, so that nothing is cut. */
const HEIGHT: Readonly<Record<ShareForm, number>> = { compact: 455, connections: 730, accomplishments: 730 };
const HEIGHT_WITHOUT_DATA = 260;

/** The member's own card as a picture for others. */
export class PlayerCardShareViewModel {
  @observable accessor isLoading = true;
  @observable accessor hasFailed = false;
  /** The form that is marked in the sheet. */
  @observable accessor typeSelect: ShareForm = 'compact';
  /** The chosen form: until then there is nothing to be seen. */
  @observable accessor type: ShareForm | null = null;
  @observable accessor frame = 0;
  @observableRef accessor profile: Partial<PlayerProfile> = {};
  @observableRef accessor connections: readonly ConnectionViewModel[] = [];
  @observableRef accessor accomplishments: readonly MemberAccomplishment[] = [];
  @observableRef private accessor _interestedGames: readonly BoundGameId[] = [];
  private isSharing = false;

  constructor(readonly username: string) {}

  @computed get interestedGames() {
    return this._interestedGames.map(toInterestedGame);
  }

  @computed get banner() {
    const { nickname, avatar, border, cover, level, memberRoles = [] } = this.profile;
    return {
      nickname,
      avatar: AppManager.getAbsoluteURL(avatar),
      border: AppManager.getAbsoluteURL(border),
      cover: AppManager.getAbsoluteURL(cover),
      level,
      memberRoles,
    };
  }

  /** Nothing stands under the head of the card. */
  @computed get noData(): boolean {
    if (this.interestedGames.length > 0) return false;
    if (this.type === 'connections') return this.connections.length === 0;
    return this.type !== 'accomplishments' || this.accomplishments.length === 0;
  }

  get height(): number {
    return this.noData ? HEIGHT_WITHOUT_DATA : HEIGHT[this.type ?? 'compact'];
  }

  get forms(): readonly { type: ShareForm; name: string }[] {
    return [
      { type: 'compact', name: I18n.t('me_player_card_share_ig_option') },
      { type: 'connections', name: I18n.t('me_player_card_connections') },
      { type: 'accomplishments', name: I18n.t('me_player_card_accomplishment') },
    ];
  }

  /** Tells whether there is a form to choose: without accomplishments it is the compact one. */
  async _queryAll(): Promise<boolean> {
    runInAction(() => {
      this.isLoading = true;
      this.hasFailed = false;
    });
    try {
      const { username } = this;
      const [profile, games] = await Promise.all([
        queryPlayerProfile(username),
        MemberService.queryInterestedGames(username),
      ]);
      const { memberId } = profile;
      const [{ connections }, { accomplishments }] = await Promise.all([
        MemberService.queryRecentConnections(memberId, CONNECTIONS, INITIAL_PAGE_NO),
        MemberService.queryAccomplishments(memberId),
      ]);
      runInAction(() => {
        this.profile = profile;
        this._interestedGames = games;
        this.connections = connections.map((connection) => new ConnectionViewModel({ ...connection, memberId }));
        this.accomplishments = accomplishments.map(toMemberAccomplishment);
      });
      if (accomplishments.length === 0) this.onSelect();
      return accomplishments.length > 0;
    } catch {
      runInAction(() => {
        this.hasFailed = true;
      });
      return false;
    } finally {
      runInAction(() => {
        this.isLoading = false;
      });
    }
  }

  @action onTypeSelect = (type: ShareForm) => {
    this.typeSelect = type;
  };

  @action onSelect = () => {
    this.type = this.typeSelect;
  };

  @action onSelectFrame = (frame: number) => {
    this.frame = frame;
  };

  /** One attempt at a time. A picture that can't be taken ends it, and the next tap tries again. */
  async share(takePicture: () => Promise<string>): Promise<void> {
    if (this.isSharing) return;
    this.isSharing = true;
    AppManager.showBusyCursor();
    let picture: string | null = null;
    try {
      picture = await takePicture();
      tracker.sharePlayerCard(await ScreenTracker.getPaths((path) => ScreenTracker.PostProcess(path)));
    } catch (error) {
      if (__DEV__) console.warn('The card could not be pictured.', error);
    } finally {
      this.isSharing = false;
      AppManager.hideBusyCursor();
    }
    if (picture) await this.goToShare(picture);
  }

  private async goToShare(picture: string) {
    const page = memberPage(getConfig().server.ADDR, this.username);
    const isCopied = await sharePicture(picture, `${I18n.t('player_share_message').trim()} ${page}`);
    if (isCopied) AppManager.showToast(I18n.t('me_menu_copied'));
  }
}
