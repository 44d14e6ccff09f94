import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Text } from '../Text';
import { color, radius, space, type } from '../theme';

/** Lies in the upper left corner of the picture of a featured club or tournament. */
export const FeaturedFlag = () => (
  <View style={styles.flag}>
    <Text numberOfLines={1} style={styles.text}>
      {I18n.t('social_club_featured_club')}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  flag: {
    position: 'absolute',
    top: 0,
    left: 0,
    maxWidth: '100%',
    height: 26,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    borderBottomRightRadius: radius.box,
    backgroundColor: color.star,
    pointerEvents: 'none',
  },
  text: { ...type.small, fontWeight: '700', color: color.bar },
});
