import { StyleSheet, View } from 'react-native';
import { FramedCard } from './list/FramedCard';
import { Gradient } from './surface/Gradient';
import { Light } from './surface/Light';
import { Text } from './Text';
import { color, glow, gradient, litEdge, radius, space, type } from './theme';

/** Grounds from the deepest up, and what stands on each. */
const GROUNDS = {
  page: 'every page and list, gaps between cards',
  bar: 'bars, tabs, rows, forms, what a frame holds',
  post: 'cards of a feed, with a line of light on top',
  raised: 'boxes, small cards and fields on one of these three',
  unread: 'rows nobody has read yet',
  card: 'what opens over a page, with light on it',
} as const;

const MEANINGS = {
  accent: 'outlined buttons, "More"',
  link: 'mentions, ways on',
  hashTag: 'hashtags, addresses',
  official: 'the official mark',
  online: 'here, won, checked',
  error: 'lost, wrong, unread',
  star: 'first, leader, highlight',
  experience: 'experience and its rewards',
  textSecondary: 'what stands beside',
  highlight: 'what was searched for',
} as const;

const SIZES = {
  name: 'whoever the page is about',
  heading: 'sections of a page',
  score: 'counters',
  section: 'blocks of a feed, dialogs',
  figure: 'titles of pages, statistics',
  title: 'names in rows and posts',
  body: 'all else',
  small: 'labels and times',
} as const;

const keysOf = <Key extends string>(table: Record<Key, string>) => Object.keys(table) as Key[];

export default [
  {
    name: 'Type',
    render: () => (
      <View style={styles.column}>
        {keysOf(SIZES).map((size) => (
          <View key={size}>
            <Text style={type[size]}>Emberfall 61 %</Text>
            <Text style={styles.meaning}>{`${size} ${type[size].fontSize}: ${SIZES[size]}`}</Text>
          </View>
        ))}
      </View>
    ),
  },
  {
    name: 'Grounds',
    render: () => (
      <View style={styles.column}>
        {keysOf(GROUNDS).map((ground) => (
          <View key={ground} style={styles.row}>
            <View style={[styles.ground, { backgroundColor: color[ground] }]}>{ground === 'card' && <Light />}</View>
            <Meaning name={ground} text={GROUNDS[ground]} />
          </View>
        ))}
      </View>
    ),
  },
  {
    name: 'Colours, one meaning each',
    render: () => (
      <View style={styles.column}>
        {keysOf(MEANINGS).map((meaning) => (
          <View key={meaning} style={styles.row}>
            <View style={[styles.dot, { backgroundColor: color[meaning] }]} />
            <Meaning name={meaning} text={MEANINGS[meaning]} />
          </View>
        ))}
      </View>
    ),
  },
  {
    name: 'Light',
    render: () => (
      <View style={styles.column}>
        <View style={styles.row}>
          <Gradient colors={gradient} style={styles.ground} />
          <Meaning name="gradient" text="the one thing to do, progress, the open tab, what is ticked" />
        </View>
        <View style={styles.row}>
          <Gradient colors={litEdge} style={styles.edge} />
          <Meaning name="litEdge" text="ends a top bar, begins a post and whatever opens" />
        </View>
        {[true, false].map((isLit) => (
          <View key={`${isLit}`} style={styles.row}>
            <FramedCard isLit={isLit} style={styles.frame} />
            <Meaning
              name={isLit ? 'frameLit' : 'frameRest'}
              text={isLit ? 'the one card that matters' : 'every other card of a list'}
            />
          </View>
        ))}
        <View style={styles.row}>
          <View style={[styles.ground, styles.glowing]} />
          <Meaning name="glow" text="what can be claimed or won" />
        </View>
      </View>
    ),
  },
];

const Meaning = ({ name, text }: { name: string; text: string }) => (
  <View style={styles.text}>
    <Text style={styles.name}>{name}</Text>
    <Text style={styles.meaning}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  column: { gap: space.l },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.l },
  ground: {
    width: 88,
    height: 44,
    borderRadius: radius.box,
    borderWidth: 1,
    borderColor: color.rowLine,
    overflow: 'hidden',
  },
  edge: { width: 88, height: 1 },
  frame: { width: 88, height: 44 },
  glowing: { boxShadow: glow, backgroundColor: color.raised },
  dot: { width: 24, height: 24, borderRadius: radius.round },
  text: { flex: 1 },
  name: { ...type.body, fontWeight: '700' },
  meaning: { ...type.small, color: color.textSecondary },
});
