import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import type { TournamentItemViewModel } from '../../tournament/TournamentItemViewModel';
import { ExploreList } from '../ExploreList';
import { tournamentFinder } from './tournamentFinder';

/** The tab that Explore opens on. */
export class TournamentList extends ExploreList<TournamentItemViewModel> {
  constructor(props: ScreenComponentProps) {
    super(props, tournamentFinder);
  }
}
