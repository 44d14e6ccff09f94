import { GameRegistry } from '../../core/games/GameRegistry';
import type { GameTagNames } from './gameTagNames';
import type { TeamMemberRequestItemViewModel } from './TeamMemberRequestItemViewModel';

export interface RequestDetailParams extends GameTagNames {
  applicant: TeamMemberRequestItemViewModel;
}

/** The card of somebody who asks to join, which closes with either answer. */
export class TeamMemberRequestDetailViewModel {
  readonly applicant: TeamMemberRequestItemViewModel;

  constructor(
    private readonly params: RequestDetailParams,
    private readonly close: () => unknown,
  ) {
    this.applicant = params.applicant;
  }

  /** What they are in the team's game; null for somebody who hasn't told. */
  get levelInfo() {
    const { gameData, rankIcon } = this.applicant;
    if (!gameData) return null;
    const { gameCode, gameServerCode, rank, positions } = gameData;
    const { rankNameMap, positionNameMap } = this.params;
    return {
      icon: rankIcon,
      name: rankNameMap.get(rank?.code ?? '')?.toUpperCase() ?? '',
      server: GameRegistry.getGameServerName(gameCode, gameServerCode ?? ''),
      meta: positionNameMap.get(positions[0]?.code ?? '')?.toUpperCase() ?? '',
    };
  }

  /** The row says why an answer was refused; the card is closed all the same. */
  onRemoveClicked = async () => {
    await this.applicant.onDeclineClick();
    this.close();
  };

  onAcceptClicked = async () => {
    await this.applicant.onAcceptClick();
    this.close();
  };
}
