import { observer } from 'mobx-react';
import type * as React from 'react';
import { Portal } from '../ui/popup/Portal';
import type { BattlePassViewModel } from './BattlePassViewModel';
import { ClaimedFlight } from './ClaimedFlight';
import type { RewardAction } from './RewardButton';
import { RewardModal } from './RewardModal';

/** What the popup says about a mission or a level. */
interface Rewarding {
  title?: string;
  description?: string;
  rewardModalButton: RewardAction;
}

type BattlePassPopupsProps<Item extends Rewarding> = {
  /** Of the popup, among all that is open. */
  name: string;
  viewModel: BattlePassViewModel<Item>;
  renderReward: (item: Item) => React.ReactNode;
  /** Stands between the description and the button. */
  renderMeta?: (item: Item) => React.ReactNode;
};

/** What opens over the pages of the battle pass: the reward that was picked, then its flight once it is claimed. */
export const BattlePassPopups = observer(function BattlePassPopups<Item extends Rewarding>({
  name,
  viewModel,
  renderReward,
  renderMeta,
}: BattlePassPopupsProps<Item>) {
  const { picked, claimed, onRewardModalClose, onClaimedShown } = viewModel;
  return (
    <>
      {picked && (
        <Portal name={name}>
          <RewardModal
            enable
            title={picked.title}
            description={picked.description}
            renderReward={() => renderReward(picked)}
            renderMeta={() => renderMeta?.(picked)}
            button={picked.rewardModalButton}
            onClose={onRewardModalClose}
            onMaskClick={onRewardModalClose}
          />
        </Portal>
      )}
      {claimed && <ClaimedFlight rewards={claimed} onEnd={onClaimedShown} />}
    </>
  );
});
