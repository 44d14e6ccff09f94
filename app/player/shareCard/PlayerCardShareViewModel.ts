import { action, computed, observable } from 'mobx';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { getConfig } from '../../core/config';
import { INITIAL_PAGE_NO } from '../../core/constants/socialConstants';
import { Reading } from '../../core/lists/Reading';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../../member/MemberService';
import { sharePicture } from '../../platform/share';
import { ConnectionViewModel } from '../ConnectionViewModel';
import { type InterestedGame, toInterestedGame } from '../InterestedGame';
import { type MemberAccomplishment, toMemberAccomplishment } from '../MemberAccomplishment';
import { memberPage } from '../memberPage';
import { type PlayerProfile, queryPlayerProfile } from '../PlayerProfile';

/** What the picture shows besides the games. */
export type ShareForm = 'compact' | 'connections' | 'accomplishments';

const CONNECTIONS = 10;

/** So high is the card within its frame; a long text makes it higher, so that nothing is cut. */
const HEIGHT: Readonly<Record<ShareForm, number>> = { compact: 455, connections: 730, accomplishments: 730 };
const HEIGHT_WITHOUT_DATA = 260;

interface ShownCard {
  profile: Partial<PlayerProfile>;
  interestedGames: readonly InterestedGame[];
  connections: readonly ConnectionViewModel[];
  accomplishments: readonly MemberAccomplishment[];
}

const NOTHING: ShownCard = { profile: {}, interestedGames: [], connections: [], accomplishments: [] };

async function readCard(username: string): Promise<ShownCard> {
  const [profile, games] = await Promise.all([
    queryPlayerProfile(username),
    MemberService.queryInterestedGames(username),
  ]);
  const { memberId } = profile;
  const [{ connections }, { accomplishments }] = await Promise.all([
    MemberService.queryRecentConnections(memberId, CONNECTIONS, INITIAL_PAGE_NO),
    MemberService.queryAccomplishments(memberId),
  ]);
  return {
    profile,
    interestedGames: games.map(toInterestedGame),
    connections: connections.map((connection) => new ConnectionViewModel({ ...connection, memberId })),
    accomplishments: accomplishments.map(toMemberAccomplishment),
  };
}

/** The member's own card as a picture for others. */
export class PlayerCardShareViewModel {
  /** The form that is marked in the sheet. */
  @observable accessor typeSelect: ShareForm = 'compact';
  /** The chosen form: until then there is nothing to be seen. */
  @observable accessor type: ShareForm | null = null;
  @observable accessor frame = 0;
  private readonly card = new Reading<ShownCard>(NOTHING, () => readCard(this.username));
  private isSharing = false;

  constructor(readonly username: string) {}

  get isLoading(): boolean {
    return this.card.isLoading || !this.card.isSettled;
  }

  get hasFailed(): boolean {
    return !this.card.isLoading && !!this.card.failure;
  }

  get connections() {
    return this.card.value.connections;
  }

  get accomplishments() {
    return this.card.value.accomplishments;
  }

  get interestedGames() {
    return this.card.value.interestedGames;
  }

  @computed get banner() {
    const { nickname, avatar, border, cover, level, memberRoles = [] } = this.card.value.profile;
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
    await this.card.read();
    if (this.hasFailed) return false;
    const hasChoice = this.accomplishments.length > 0;
    if (!hasChoice) this.onSelect();
    return hasChoice;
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
