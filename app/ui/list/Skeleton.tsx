import * as React from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import Svg, { Polygon } from 'react-native-svg';
import { I18n } from '../../core/texts/I18n';
import { isMotionReduced, useNativeDriver } from '../motion';
import { Gradient } from '../surface/Gradient';
import { LitEdge } from '../surface/Light';
import { color, hairline, radius, space } from '../theme';

/** Draws one row as it will be, in boxes. Rows that look different take turns by their index. */
export type SkeletonRow = React.ComponentType<{ index: number }>;

/** Member rows for the tallest phone. */
const INDEXES = Array.from({ length: 12 }, (_, index) => index);

/** Stands in for rows that are on their way. */
export function Skeleton({ row: Row }: { row: SkeletonRow }) {
  return (
    <View accessible role="progressbar" aria-label={I18n.t('a11y_loading')} style={styles.room}>
      <View style={styles.rows}>
        {INDEXES.map((index) => (
          <Row key={index} index={index} />
        ))}
      </View>
      {!isMotionReduced() && <PassingLight />}
    </View>
  );
}

const LIGHT_WIDTH = 130;
const LIGHT = ['rgba(185, 180, 255, 0)', 'rgba(185, 180, 255, 0.14)', 'rgba(185, 180, 255, 0)'] as const;
const CROSSING_MS = 1400;
const REST_MS = 400;

/** One slanted light for all rows together. */
function PassingLight() {
  const { width, height } = useWindowDimensions();
  const [way] = React.useState(() => new Animated.Value(0));
  React.useEffect(() => {
    // No interaction: whatever waits until nothing moves would wait until the rows are here.
    const crossing = {
      toValue: 1,
      duration: CROSSING_MS,
      easing: Easing.linear,
      useNativeDriver,
      isInteraction: false,
    };
    const loop = Animated.loop(Animated.sequence([Animated.timing(way, crossing), Animated.delay(REST_MS)]));
    loop.start();
    return () => loop.stop();
  }, [way]);

  // Slanted, it is as much wider as its ends lean out.
  const reach = LIGHT_WIDTH + height / 4;
  const translateX = way.interpolate({ inputRange: [0, 1], outputRange: [-reach, width + reach] });
  return (
    <Animated.View
      style={[
        styles.light,
        { top: -height / 4, height: height * 1.5, transform: [{ translateX }, { rotate: '24deg' }] },
      ]}
    >
      <Gradient colors={LIGHT} style={styles.fill} />
    </Animated.View>
  );
}

/** A picture or a line of text that is still to come. */
export const Bone = ({ style, ...size }: { width: ViewStyle['width']; height: number; style?: ViewStyle }) => (
  <View style={[styles.bone, size, style]} />
);

const Disc = ({ size }: { size: number }) => <Bone width={size} height={size} style={styles.round} />;

type RowSkeletonProps = { height: number; picture: number; gap?: number; lines?: 1 | 2 };

/** A row with a round picture and text beside it. */
export const RowSkeleton = ({ height, picture, gap = space.m, lines = 2 }: RowSkeletonProps) => (
  <View style={[styles.row, styles.besidePicture, { height, gap }]}>
    <Disc size={picture} />
    <View style={styles.lines}>
      <Bone width={168} height={14} />
      {lines === 2 && <Bone width={104} height={12} />}
    </View>
  </View>
);

/** For `ListItemCard`. */
export const MemberSkeleton: SkeletonRow = () => <RowSkeleton height={80} picture={60} />;

export const TextSkeleton: SkeletonRow = ({ index }) => (
  <View style={[styles.row, styles.text]}>
    <Bone width={TEXT_WIDTHS[index % TEXT_WIDTHS.length]} height={14} />
  </View>
);
const TEXT_WIDTHS = [168, 216, 120, 192] as const;

/** Every second post has a picture, and four of them fill any phone. */
export const PostSkeleton: SkeletonRow = ({ index }) =>
  index < 4 && (
    <View style={styles.post}>
      <LitEdge />
      <View style={styles.author}>
        <Disc size={50} />
        <View style={styles.lines}>
          <Bone width={156} height={14} />
          <Bone width={98} height={12} />
        </View>
      </View>
      <Svg width={104} height={26} style={styles.topic}>
        <Polygon points="12,0 104,0 92,26 0,26" fill={color.raised} />
      </Svg>
      <View style={styles.words}>
        <Bone width="100%" height={13} />
        <Bone width="94%" height={13} />
        <Bone width="58%" height={13} />
      </View>
      {index % 2 === 1 && <Bone width="100%" height={260} style={styles.photo} />}
      <View style={styles.reactions}>
        <Disc size={24} />
        <View style={styles.gap} />
        <Disc size={24} />
        <Disc size={24} />
      </View>
    </View>
  );

const styles = StyleSheet.create({
  // The rows fill the room that there is, and don't make it longer: nothing is to be scrolled yet.
  room: { flexGrow: 1, minHeight: 240, overflow: 'hidden' },
  rows: { ...StyleSheet.absoluteFill },
  fill: { flex: 1 },
  light: { position: 'absolute', left: 0, width: LIGHT_WIDTH, pointerEvents: 'none' },
  bone: { borderRadius: radius.small, backgroundColor: color.raised },
  round: { borderRadius: radius.round },
  row: {
    justifyContent: 'center',
    paddingHorizontal: space.l,
    backgroundColor: color.bar,
    borderBottomWidth: hairline,
    borderBottomColor: color.rowLine,
  },
  besidePicture: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start' },
  text: { height: 60 },
  lines: { gap: space.s },
  post: { marginBottom: space.s, paddingTop: space.m, backgroundColor: color.post },
  author: { flexDirection: 'row', alignItems: 'center', gap: space.l, paddingHorizontal: space.l },
  topic: { alignSelf: 'flex-end', marginTop: space.s, marginRight: space.l },
  words: { gap: space.s, marginTop: space.s, paddingHorizontal: space.l },
  photo: { marginTop: space.l, borderRadius: 0 },
  reactions: { flexDirection: 'row', gap: 20, padding: space.l, paddingLeft: 27, paddingRight: 27 },
  gap: { flex: 1 },
});
