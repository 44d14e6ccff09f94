import type { GroupChannel } from '@sendbird/chat/groupChannel';
import { action, computed, observable, observableRef, runInAction } from 'mobx';
import { Keyboard } from 'react-native';
import { AppService } from '../../core/app/AppService';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { WebUrl } from '../../core/requests/WebUrl';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { UserStore } from '../../core/stores/UserStore';
import type { TranslationJSON } from '../ChatRecords';
import { Group } from '../Group';
import { OrvaneService, type TranslationReply } from '../OrvaneService';
import { OrvaneStoreService } from '../OrvaneStoreService';
import {
  GAME_TOPICS,
  getLanguageOptionById,
  getTopicById,
  LANG_OPTIONS,
  type LanguageOption,
  type TopicOption,
  translationRecord,
} from '../translation/options';
import type { TalkTipHeader } from './TalkTipHeader';
import { DisplayType, TIP, TIP_TYPE } from './TalkTipViewModel';

/** A member's choice for one conversation, as the other member's app reads it. */
interface Settings {
  translate?: string | number;
  sLang?: string;
  tLang?: string;
  gameTopic?: number;
}

const LOW_BALANCE = 300;
const NO_POINTS_LEFT = '1009';
const isOn = ({ translate }: Settings) => String(translate) === '1';

/**
 * The translation of one conversation between two members. No button opens its panel yet, so it is never switched on: what
 * runs today are the free points, the languages and the partner's settings.
 */
export class OrvaneViewModel {
  @observable accessor enable = false;
  @observable accessor showPanel = false;
  /** The member's translation points, once they are known. */
  @observable accessor balance: number | null = null;
  /** The member's own language, and the partner's. */
  @observableRef accessor sourceLanguage: LanguageOption | null = null;
  @observableRef accessor targetLanguage: LanguageOption | null = null;
  @observable accessor betterExpBubble = GlobalStore.orvaneBetterExp;
  /** Waits for the member's answer to the terms of use. */
  @observableRef accessor agreement: ((isAccepted: boolean) => void) | null = null;
  @observable accessor targetTranslate: boolean | null = null;
  @observable accessor showNoPointModal = false;
  @observable accessor isScreenActive = false;
  gameTopic: TopicOption = GAME_TOPICS[0];
  initialed = false;
  /** The member has gone on from the conversation and comes back to it. */
  isInTalkNavigate = false;

  constructor(
    private readonly headerRef: { readonly current: TalkTipHeader | null },
    private readonly channel: GroupChannel,
    readonly targetUsername: string,
  ) {}

  get username(): string | null {
    return UserStore.profile?.username ?? null;
  }

  @computed get isEmptyBalance() {
    return !((this.balance ?? 0) > 0);
  }

  @computed get showIntroBubble() {
    return this.isScreenActive && GlobalStore.orvaneIntroduce;
  }

  @computed get showBetterExpBubble() {
    return this.isScreenActive && this.showPanel && GlobalStore.orvaneBetterExp && this.betterExpBubble;
  }

  @computed get showAgreementBubble() {
    const { orvaneAgreement, showOrvaneAgreement } = GlobalStore;
    return this.isScreenActive && orvaneAgreement && !!this.agreement && showOrvaneAgreement;
  }

  @action onEnter = async () => {
    this.isInTalkNavigate = false;
    this.isScreenActive = true;
    if (this.initialed) return;
    try {
      await GlobalStore.initOrvaneService; // It brings the token, and never fails.
      await this.claimFreePoints();
      await Promise.all([this.refreshTranslateStatus().then(() => this.setEnable(false)), this.refreshBalance()]);
      this.initialed = true;
    } catch {
      // The next enter tries again.
    }
  };

  @action onLeave = async () => {
    this.isScreenActive = false;
    if (this.isInTalkNavigate) return;
    this.initialed = false;
    await this.setEnable(false);
  };

  /** Takes what is free. What has a price is the member's to buy: opening a conversation must spend nothing. */
  private async claimFreePoints() {
    const reply = await OrvaneStoreService.getNonPurchasedProductList().catch(() => null);
    for (const { estore_product_id: id, verozuz, orvane_characters: points } of reply?.products ?? []) {
      if (Number(verozuz || 0) !== 0) continue;
      try {
        await OrvaneStoreService.purchase(id);
        // The tip's text points to the button that opens the panel.
        if (this.showPanel) this.tips?.addTip(DisplayType.FadeOut, TIP.freePoint(points));
      } catch {
        // The others may still be had.
      }
    }
  }

  private get tips() {
    return this.headerRef.current?.viewModel;
  }

  /** Ids tell the two members apart: at the chat service anybody can take any nickname. */
  private get memberIds() {
    const me = String(GlobalStore.chatConfig.uid);
    const ids = this.channel.members.map(({ userId }) => userId);
    return { me: ids.find((id) => id === me), partner: ids.find((id) => id !== me) };
  }

  private async _fetchLanguageMeta() {
    try {
      const { me, partner } = this.memberIds;
      if (!me || !partner) throw new Error('The conversation lacks a member.');
      const entries = await Group.getMetaData(this.channel.url, [me, partner]);
      const own: Settings = JSON.parse(entries[me] || '{}');
      const theirs: Settings = JSON.parse(entries[partner] || '{}');
      const target = own.tLang || (await OrvaneService.getLanguage(this.targetUsername));
      return {
        sLang: getLanguageOptionById(own.sLang || GlobalStore.locale) ?? LANG_OPTIONS[0],
        tLang: getLanguageOptionById(target) ?? LANG_OPTIONS[0],
        topicId: own.gameTopic || GAME_TOPICS[0].ID,
        targetTranslate: isOn(theirs),
      };
    } catch {
      return {
        sLang: getLanguageOptionById(GlobalStore.locale) ?? LANG_OPTIONS[0],
        tLang: LANG_OPTIONS[0],
        topicId: GAME_TOPICS[0].ID,
        targetTranslate: false,
      };
    }
  }

  refreshTranslateStatus = async () => {
    const { sLang, tLang, topicId, targetTranslate } = await this._fetchLanguageMeta();
    const isShown = this.tips?.tip?.type === TIP_TYPE.AskToUse;
    if (this.showPanel || !targetTranslate) this.tips?.removeTips(TIP_TYPE.AskToUse);
    else if (!isShown) this.tips?.addTip(DisplayType.Stay, { ...TIP.AskToUse(), action: this.onAskToUseClicked });
    runInAction(() => {
      this.sourceLanguage = sLang;
      this.targetLanguage = tLang;
      this.targetTranslate = targetTranslate;
      this.gameTopic = getTopicById(topicId);
    });
  };

  refreshBalance = async () => {
    try {
      const { BalanceAfter } = await OrvaneService.queryBalance();
      runInAction(() => {
        this.balance = BalanceAfter;
      });
      this.updateBalanceTips(BalanceAfter);
    } catch {
      // What was known stays.
    }
  };

  private updateBalanceTips(balance: number | null) {
    if (!this.showPanel) return;
    if (!((balance ?? 0) > 0)) this.tips?.addTip(DisplayType.Stay, TIP.NoPoint());
    else if (this.enable && (balance ?? 0) < LOW_BALANCE) this.tips?.addTip(DisplayType.Stay, TIP.LowPoint());
  }

  /** Null while translation is off or there are no points. */
  translate = async (text: string, outgoing = true): Promise<TranslationJSON | null> => {
    await this.refreshTranslateStatus();
    const { enable, isEmptyBalance, sourceLanguage, targetLanguage, gameTopic } = this;
    if (!enable || isEmptyBalance || !sourceLanguage || !targetLanguage) return null;
    const [from, to] = outgoing ? [sourceLanguage.ID, targetLanguage.ID] : [targetLanguage.ID, sourceLanguage.ID];
    let reply: TranslationReply;
    try {
      reply = await OrvaneService.translate(from, to, gameTopic.ID, text);
    } catch (cause) {
      throw new Error(`OrvaneViewModel.translate ${cause instanceof Error ? cause.message : ''}`, { cause });
    }
    this.refreshBalance();
    const code = String(reply.error_code);
    if (code === '0') return translationRecord(from, to, reply.Result?.[0]);
    if (code === NO_POINTS_LEFT) {
      runInAction(() => {
        this.showNoPointModal = true;
      });
    }
    throw new Error(`OrvaneViewModel.translate ${reply.message}`);
  };

  setEnable = async (on: boolean) => {
    if (on && this.isEmptyBalance) return;
    runInAction(() => {
      this.enable = on;
    });
    await this.storeMeta(on, this.sourceLanguage?.ID, this.targetLanguage?.ID, this.gameTopic.ID).catch(() => {});
  };

  storeMeta = async (on: boolean, sLang?: string, tLang?: string, gameTopic?: number) => {
    const { me } = this.memberIds;
    if (!me) return;
    const settings: Settings = { translate: on ? '1' : '0', sLang, tLang, gameTopic };
    await Group.updateMetaData(this.channel.url, { [me]: JSON.stringify(settings) }, true);
  };

  // ── The panel ──

  @action openPanel = () => {
    this.showPanel = true;
    this.tips?.removeTips(TIP_TYPE.AskToUse);
    this.updateBalanceTips(this.balance);
  };

  onOrvaneClicked = () => {
    Keyboard.dismiss();
    if (GlobalStore.orvaneIntroduce) GlobalStore.orvaneIntroduceDone();
    if (this.showPanel) this.goStore();
    else this.openPanel();
  };

  onSwitchToggle = async () => {
    Keyboard.dismiss();
    if (this.enable) return this.setEnable(false);
    if (GlobalStore.orvaneAgreement && !(await this.askAgreement())) return;
    this.tips?.removeTips(TIP_TYPE.AskToUse);
    this.updateBalanceTips(this.balance);
    await this.setEnable(true);
  };

  private askAgreement(): Promise<boolean> {
    GlobalStore.orvaneAgreementShow();
    return new Promise((resolve) => {
      runInAction(() => {
        this.agreement = resolve;
      });
    });
  }

  @action private answerAgreement(isAccepted: boolean) {
    this.agreement?.(isAccepted);
    this.agreement = null;
  }

  onAgreementNext = () => {
    GlobalStore.orvaneAgreementPass();
    this.answerAgreement(true);
  };

  onAgreementClose = () => this.answerAgreement(false);

  onExchangeClicked = () =>
    this.inTalkNavigate(NAV.AppStack, APP_STACK.TranslationSettings, {
      sourceLanguage: this.sourceLanguage,
      targetLanguage: this.targetLanguage,
      gameTopic: this.gameTopic,
      onChanged: this.onSettingsChanged,
    });

  private onSettingsChanged = async (source: LanguageOption, target: LanguageOption, topic: TopicOption) => {
    await this.storeMeta(this.enable, source.ID, target.ID, topic.ID);
    runInAction(() => {
      this.sourceLanguage = source;
      this.targetLanguage = target;
      this.gameTopic = topic;
    });
  };

  @action onNoPointModalGoStore = () => {
    this.showNoPointModal = false;
    this.goStore();
  };

  @action onNoPointModalClose = () => {
    this.showNoPointModal = false;
    if (this.isEmptyBalance) this.setEnable(false);
  };

  @action onBetterExpClose = (notAgain: boolean) => {
    this.betterExpBubble = false;
    if (notAgain) GlobalStore.doNotShowOrvaneBetterExpAgain();
  };

  private goStore = () => this.inTalkNavigate(NAV.AppStack, APP_STACK.OrvaneStore, {});

  private openProductPage = () => AppService.openInAppBrowser(new WebUrl.Custom('/talvenex').absoluteUri);
  onAskToUseClicked = this.openProductPage;
  onBetterExpMoreClicked = this.openProductPage;
  onOrvaneWebIntroClicked = this.openProductPage;
  onTermsOfUseClicked = () => AppService.showTermOfUse();
  onPrivatePolicyClicked = () => AppService.showPublicPrivacy();

  /** The conversation is left for a page of its own, and keeps its state. */
  inTalkNavigate = (navigator: string, route: string, params: object) => {
    this.isInTalkNavigate = true;
    NavigationManager.navigate(navigator, route, params);
  };
}
