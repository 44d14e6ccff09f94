import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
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

/** The part of it that lies behind a bar: rows disappear under it. */
export const HallBar = () => (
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
  bar: { position: 'absolute', top: 0, left: 0, right: 0, height: NAV_BAR_HEIGHT, overflow: 'hidden' },
});
