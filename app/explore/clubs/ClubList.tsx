import type { ClubCardViewModel } from '../../club/card/ClubCardViewModel';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { ExploreList } from '../ExploreList';
import { clubFinder } from './clubFinder';

export class ClubList extends ExploreList<ClubCardViewModel> {
  constructor(props: ScreenComponentProps) {
    super(props, clubFinder);
  }
}
