import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import type { TeamItemViewModel } from '../../team/card/TeamItemViewModel';
import { ExploreList } from '../ExploreList';
import { teamFinder } from './teamFinder';

export class TeamList extends ExploreList<TeamItemViewModel> {
  constructor(props: ScreenComponentProps) {
    super(props, teamFinder);
  }
}
