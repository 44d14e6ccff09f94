import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { NavBar } from '../ui/bars/NavBar';
import { StoredImage } from '../ui/StoredImage';
import { Fade } from '../ui/surface/Fade';
import { color, NAV_BAR_HEIGHT } from '../ui/theme';

/** The light of the hall, as wide as the page and from its very top, where it runs out into the page. */
export const HallBanner = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.banner, style]}>
    <HallLight />
    <Fade into={color.page} style={styles.end} />
  </View>
);

/** The bar over a page that begins with the banner. It has the same light: rows disappear under it. */
export const HallNavBar = (props: { title: string; onBackClick: () => void }) => (
  <NavBar {...props} background={<HallBar />} style={styles.navBar} />
);

const HallBar = () => (
  <View style={styles.bar}>
    <HallLight />
  </View>
);

const HallLight = () => (
  <StoredImage
    source={require('../assets/economy/hall_light.jpg')}
    contentFit="cover"
    contentPosition="top"
    accessible={false}
    style={styles.light}
  />
);

const styles = StyleSheet.create({
  banner: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  light: { width: '100%', aspectRatio: 1 },
  end: { height: 110 },
  navBar: { position: 'absolute', top: 0, backgroundColor: 'transparent' },
  bar: { position: 'absolute', top: 0, left: 0, right: 0, height: NAV_BAR_HEIGHT, overflow: 'hidden' },
});
