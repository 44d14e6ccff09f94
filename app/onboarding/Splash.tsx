import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { AppManager } from '../core/app/AppManager';
import { BaseScreen } from '../core/navigation/BaseScreen';

/** The launch picture, while the app starts. The system's own is gone as soon as there is a screen to draw. */
export class Splash extends BaseScreen {
  componentDidMount() {
    super.componentDidMount();
    AppManager.init();
  }

  render() {
    return <Image source={require('../assets/onboarding/icon_splash1.jpg')} contentFit="cover" style={styles.page} />;
  }
}

const styles = StyleSheet.create({ page: { flex: 1 } });
