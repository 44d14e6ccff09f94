import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Text } from '../Text';
import { color, radius, space, type } from '../theme';
import { Light, LitEdge } from './Light';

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
            <Text>{I18n.t('btn_wall_post')}</Text>
          </View>
        ))}
      </View>
    ),
  },
];

const styles = StyleSheet.create({
  card: { padding: space.xl, borderRadius: radius.card, overflow: 'hidden', backgroundColor: color.card },
  feed: { gap: space.s, backgroundColor: color.page },
  post: { padding: space.l, backgroundColor: color.post },
});
