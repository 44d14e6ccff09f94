import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { ExploreList } from '../ExploreList';
import type { PlayerItemViewModel } from './PlayerItemViewModel';
import { playerFinder } from './playerFinder';

export class PlayerList extends ExploreList<PlayerItemViewModel> {
  constructor(props: ScreenComponentProps) {
    super(props, playerFinder);
  }
}
