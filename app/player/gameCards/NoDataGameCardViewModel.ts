import { computed } from 'mobx';
import { AppService } from '../../core/app/AppService';
import { WebUrl } from '../../core/requests/WebUrl';
import { I18n } from '../../core/texts/I18n';
import { type GameItem, ItemType, toTitleItem } from './gameItems';
import { type ProofImageOptions, ProofImageViewModel } from './ProofImageViewModel';

/** The card of a game without statistics: what the member has to show for it instead. */
export class NoDataGameCardViewModel extends ProofImageViewModel {
  /** The member has entered results by hand, which the main site shows. */
  readonly hasManualData: boolean;

  constructor({ hasManualData, ...options }: ProofImageOptions & { hasManualData: boolean }) {
    super(options);
    this.hasManualData = hasManualData;
  }

  @computed get noDataList(): readonly GameItem[] {
    const { game, isSelf, proofImages, onRemove, _onPickProofImage: onUploadPress } = this;
    const title = I18n.t('me_player_card_interested_games_proof_image');
    return [toTitleItem(game), { type: ItemType.ProofImage, title, isSelf, proofImages, onUploadPress, onRemove }];
  }

  checkGameData = () => {
    AppService.openInAppBrowser(new WebUrl.GameStatisticsManual(this.username, this.game.code).absoluteUri);
  };
}
