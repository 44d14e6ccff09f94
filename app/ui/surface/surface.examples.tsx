import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { FramedCard, NameLight } from '../list/FramedCard';
import { Text } from '../Text';
import { color, radius, space, type } from '../theme';
import { Fade } from './Fade';
import { Light, LitEdge } from './Light';
import { TopicRibbon } from './TopicRibbon';

const framedCard = (isLit: boolean) => (
  <FramedCard isLit={isLit}>
    <View style={styles.cover} />
    <View style={styles.named}>
      <NameLight isFeatured={isLit} />
      <Text style={type.section}>Emberfall Five</Text>
    </View>
  </FramedCard>
);

export default [
  {
    name: 'What opens over a page: its ground with light on it',
    render: () => (
      <View style={styles.card}>
        <Light />
        <Text style={type.section}>{I18n.t('btn_announcement')}</Text>
      </View>
    ),
  },
  {
    name: 'Posts, with a line of light along the top',
    wide: true,
    render: () => (
      <View style={styles.feed}>
        {['first', 'second'].map((post) => (
          <View key={post} style={styles.post}>
            <LitEdge />
            <TopicRibbon text={I18n.t('btn_wall_post')} />
          </View>
        ))}
      </View>
    ),
  },
  {
    name: 'Framed cards with light on the name: the one that matters, and all others',
    render: () => (
      <View style={styles.cards}>
        {framedCard(true)}
        {framedCard(false)}
      </View>
    ),
  },
  {
    name: 'A cover that runs out into its card',
    render: () => (
      <View style={styles.fading}>
        <Image source={require('../../assets/onboarding/tutorial1.png')} style={styles.picture} />
        <Fade into={color.bar} />
      </View>
    ),
  },
  {
    name: 'Topics, also one that is too long',
    render: () => (
      <View style={styles.cards}>
        <TopicRibbon text={I18n.t('btn_announcement')} />
        <TopicRibbon text={I18n.t('permanent_deletion_desc')} />
      </View>
    ),
  },
];

const styles = StyleSheet.create({
  card: { padding: space.xl, borderRadius: radius.card, overflow: 'hidden', backgroundColor: color.card },
  cards: { gap: space.l },
  fading: { height: 120 },
  picture: { flex: 1 },
  cover: { height: 72, backgroundColor: color.ribbon },
  named: { padding: space.l, paddingBottom: space.xxl },
  feed: { gap: space.s, backgroundColor: color.page },
  post: { padding: space.l, backgroundColor: color.post },
});
