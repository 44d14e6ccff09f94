import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { Text } from '../Text';
import { color } from '../theme';

const HEIGHT = 26;
/** From the outermost corner of either end to the text. */
const BEFORE_TEXT = 16;

/** How far something so high leans over to the right: by 24 degrees, as the mark of VANTORA does. */
const lean = (height: number) => height * Math.tan((24 * Math.PI) / 180);

const LEAN = lean(HEIGHT);
/** A line of 2, measured along the top. */
const LINE = 2 / Math.cos((24 * Math.PI) / 180);

/** Both ends lie this far over what stands between them, so that no gap is seen. */
const OVERLAP = 1;

/** The topic of a post. */
export function TopicRibbon({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) {
  const width = LEAN + LINE;
  return (
    <View style={[styles.ribbon, style]}>
      <Svg width={width} height={HEIGHT} style={styles.start}>
        <Path d={`M${LEAN} 0H${width}V${HEIGHT}H0Z`} fill={color.ribbon} />
        <Path d={`M${LEAN} 0H${width}L${LINE} ${HEIGHT}H0Z`} fill={color.link} />
      </Svg>
      <View style={styles.middle}>
        <Text numberOfLines={1} style={styles.text}>
          {text}
        </Text>
      </View>
      <SlantedEnd height={HEIGHT} fill={color.ribbon} />
    </View>
  );
}

/** Ends a bar of one colour: the part behind its last full column. */
export function SlantedEnd({ height, fill }: { height: number; fill: string }) {
  const width = lean(height) + OVERLAP;
  return (
    <Svg width={width} height={height} style={styles.end}>
      <Path d={`M0 0H${width}L${OVERLAP} ${height}H0Z`} fill={fill} />
    </Svg>
  );
}

const styles = StyleSheet.create({
  ribbon: { flexDirection: 'row', height: HEIGHT, maxWidth: '100%', alignSelf: 'flex-end' },
  start: { flexShrink: 0, marginRight: -OVERLAP },
  middle: {
    flexShrink: 1,
    justifyContent: 'center',
    paddingLeft: BEFORE_TEXT - LEAN - LINE + OVERLAP,
    paddingRight: BEFORE_TEXT - LEAN,
    backgroundColor: color.ribbon,
  },
  text: { fontSize: 16, lineHeight: 20 },
  end: { flexShrink: 0, marginLeft: -OVERLAP },
});
