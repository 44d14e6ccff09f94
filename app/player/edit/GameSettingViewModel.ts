import { action, computed, observable, observableRef, runInAction } from 'mobx';
import { createRef } from 'react';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { GameRegistry } from '../../core/games/GameRegistry';
import { GAME_CODE } from '../../core/games/gameCodes';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { ServerError } from '../../core/requests/errors';
import { Once } from '../../core/requests/Once';
import { I18n } from '../../core/texts/I18n';
import { delay } from '../../core/utils/async';
import { MemberService } from '../../member/MemberService';
import type { ContentTrayHandle } from '../../ui/tray/ContentTray';
import type { OptionSelectTrayHandle } from '../../ui/tray/OptionSelectTray';
import type { TrayOption } from '../../ui/tray/TrayRow';
import { SteamLinkViewModel } from './SteamLinkViewModel';

type Option = Pick<TrayOption, 'ID' | 'name'>;

export interface GameSettingParams {
  selectedGame: Option;
  /** The game is bound already, and its id changes. */
  isEdit?: boolean;
  editPayload?: { server: Option; platform: Option; inGameId: string };
}

const SHEET_PAUSE = 500;

/** Binds a member's account of a game: platform, server, then the id, which Steam tells for some games. */
export class GameSettingViewModel extends SteamLinkViewModel {
  readonly game: Option;
  @observableRef accessor platform: Option | undefined;
  @observableRef accessor server: Option | undefined;
  @observable accessor inGameId: string;
  @observable accessor isSteamIdReady = false;
  /** What the server has against the id. */
  @observable accessor errorMessage: string | null = null;
  readonly platformOptions: readonly TrayOption[];
  readonly serverOptions: readonly TrayOption[];

  readonly platformRef = createRef<OptionSelectTrayHandle>();
  readonly serverRef = createRef<OptionSelectTrayHandle>();
  readonly editRef = createRef<ContentTrayHandle>();
  private readonly _isEdit: boolean;
  /** A second try would hear that the id is taken: by the member themselves. */
  private readonly binding = new Once(() => I18n.t('me_player_card_interested_games'));
  /** Games that are the same everywhere have no servers to choose from, or a single one. */
  private step: 'platform' | 'server' | 'id';

  constructor({ selectedGame, isEdit = false, editPayload }: GameSettingParams) {
    super();
    this.game = selectedGame;
    this._isEdit = isEdit;
    this.platform = editPayload?.platform;
    this.server = editPayload?.server;
    this.inGameId = editPayload?.inGameId ?? '';
    this.platformOptions = GameRegistry.getGamePlatformOptions(this.gameCode);
    this.serverOptions = GameRegistry.getServers(this.gameCode).map(({ code, name }) => ({ ID: code, name }));
    // A single platform is no question, and neither is a single server.
    const [platform, ...others] = this.platformOptions;
    if (others.length === 0) this.platform ??= platform;
    if (this.serverOptions.length === 1) this.server ??= this.serverOptions[0];
    if (isEdit) this.step = 'id';
    else this.step = others.length > 0 ? 'platform' : this.stepAfterPlatform;
    if (this.isViaSteam) this.linkUrl = MemberService.getSteamAuthorizationUri();
  }

  get gameCode(): string {
    return String(this.game.ID);
  }

  private get serverCode() {
    return this.server ? String(this.server.ID) : '';
  }

  private get platformCode() {
    return this.platform ? String(this.platform.ID) : '';
  }

  private get stepAfterPlatform() {
    return this.serverOptions.length > 1 ? 'server' : 'id';
  }

  get isViaSteam(): boolean {
    return this.gameCode === GAME_CODE.DOTA2;
  }

  /** Phones write a space behind each word that they suggest: it belongs to no id. */
  private get id(): string {
    return this.inGameId.trim();
  }

  @computed get isDoneEnabled(): boolean {
    return this.id !== '' && !this.errorMessage;
  }

  /** What has been chosen so far. */
  @computed get editList(): readonly (readonly [caption: string, value: string])[] {
    const game = [I18n.t('filter_game'), this.game.name] as const;
    const platform = [I18n.t('me_profile_social_title'), this.platform?.name ?? ''] as const;
    const server = [
      I18n.t('player_card_data_server'),
      this.server?.name || GameRegistry.getGameServerName(this.gameCode, this.serverCode),
    ] as const;
    return this.isViaSteam ? [game, server] : [game, platform, server];
  }

  /** Each time the page comes to the front, the member goes on where they were. */
  onScreenEnter() {
    this.openSheet();
  }

  private openSheet() {
    if (this.step === 'platform') this.platformRef.current?.open();
    else if (this.step === 'server') this.serverRef.current?.open();
    else this.editRef.current?.open();
  }

  @action onChangePlatform = async (row: TrayOption) => {
    ScreenTracker.send('selectPlatform');
    this.platform = row;
    this.step = this.stepAfterPlatform;
    this.platformRef.current?.close();
    await delay(SHEET_PAUSE);
    this.openSheet();
  };

  @action onChangeServer = async (row: TrayOption) => {
    ScreenTracker.send('selectServer');
    this.server = row;
    this.step = 'id';
    this.serverRef.current?.close();
    await delay(SHEET_PAUSE);
    this.openSheet();
  };

  @action onChangeInGameId = (text: string) => {
    this.inGameId = text;
    this.errorMessage = null;
    if (this.id) this._validateInGameId(this.id);
  };

  async _validateInGameId(id: string): Promise<void> {
    let message: string | null = null;
    try {
      await MemberService.validateInGameId(this.gameCode, id, this.serverCode);
    } catch (error) {
      if (error instanceof ServerError) message = error.toMessage();
    }
    runInAction(() => {
      // The answer may be about an earlier text.
      if (id === this.id) this.errorMessage = message;
    });
  }

  @action override updateSteamID(id: string) {
    this.inGameId = id;
    this.errorMessage = null;
    if (!id) return;
    this.isSteamIdReady = true;
    this._validateInGameId(id);
  }

  onDone = async () => {
    const { gameCode, id: inGameId, serverCode, platformCode, _isEdit } = this;
    const bind = _isEdit ? MemberService.rebindGameId : MemberService.bindGameId;
    const findBound = async () =>
      (await MemberService.loadMyInterestedGames())?.find(
        (game) => game.code === gameCode && game.inGameId === inGameId && (game.serverCode ?? '') === serverCode,
      );
    const isDone = await AppManager.whileBusy(() =>
      this.binding.run<unknown, unknown>(() => bind(gameCode, inGameId, serverCode, platformCode), findBound),
    );
    if (!isDone) return;
    const report = _isEdit ? tracker.updateGameId : tracker.connectToGame;
    report(GameRegistry.getGameName(gameCode));
    // The editor lies beneath, and everything over it closes.
    openPage(APP_STACK.EditPlayerCard);
  };
}
