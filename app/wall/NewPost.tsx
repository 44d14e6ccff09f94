import { Page } from '../core/navigation/Page';
import { I18n } from '../core/texts/I18n';
import { NavBar } from '../ui/bars/NavBar';

/** Stands for the post editor, which isn't built yet: its bar and nothing more. */
export class NewPost extends Page {
  render() {
    return <NavBar title={I18n.t('a11y_new_post')} onCloseClick={this.goBack} />;
  }
}
