import { TabPage } from '../core/navigation/TabPage';
import { I18n } from '../core/texts/I18n';
import { NavBar } from '../ui/bars/NavBar';

/** Stands for a main tab that isn't built yet: its bar and nothing more. */
export class EmptyTab extends TabPage<{ title: string }> {
  render() {
    return <NavBar title={I18n.t(this.params.title)} />;
  }
}
