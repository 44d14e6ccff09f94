import { View } from 'react-native';
import { AppManager } from '../core/app/AppManager';
import { BaseScreen } from '../core/navigation/BaseScreen';
import { PrimaryButton } from '../ui/buttons/PrimaryButton';
import { MemberService } from './MemberService';

export class SignIn extends BaseScreen {
  private signIn = async () => {
    AppManager.showBusyCursor();
    try {
      await MemberService.login('kestrel', 'Vantora123');
      await AppManager.init();
    } catch (error) {
      AppManager.showError(error);
    } finally {
      AppManager.hideBusyCursor();
    }
  };

  render() {
    return (
      <View style={{ flex: 1, justifyContent: 'center', padding: 24 }}>
        <PrimaryButton text="Sign in as Kestrel" onClick={this.signIn} />
      </View>
    );
  }
}
