import { BaseScreen } from '../core/navigation/BaseScreen';
import { closeSharePage } from '../platform/shareHost';

/** Draws nothing while the share page starts. */
export class Black extends BaseScreen {
  onBackPressed = () => {
    closeSharePage();
    return true;
  };

  render() {
    return null;
  }
}
