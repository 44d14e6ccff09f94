import { BaseScreen } from '../core/navigation/BaseScreen';
import { I18n } from '../core/texts/I18n';
import { NavBar } from '../ui/bars/NavBar';

/** Stands for a main tab that isn't built yet: its bar and nothing more. */
export class EmptyTab extends BaseScreen<{ title: string }> {
  /** As on every main tab, the back button leaves the app. */
  onBackPressed = () => false;

  render() {
    return <NavBar title={I18n.t(this.params.title)} />;
  }
}
