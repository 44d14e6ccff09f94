import { Image } from 'expo-image';
import { Platform, StyleSheet, View } from 'react-native';
import { AppManager } from '../core/app/AppManager';
import { BaseScreen } from '../core/navigation/BaseScreen';

/** The launch picture, while the app starts. Android shows the window's own launch background through it. */
export class Splash extends BaseScreen {
  componentDidMount() {
    super.componentDidMount();
    AppManager.init();
  }

  render() {
    if (Platform.OS === 'android') return <View style={styles.page} />;
    return <Image source={require('../assets/icon_splash1.jpg')} contentFit="cover" style={styles.page} />;
  }
}

const styles = StyleSheet.create({ page: { flex: 1 } });
