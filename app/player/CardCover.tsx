import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { Fade } from '../ui/surface/Fade';
import { color } from '../ui/theme';

const defaultCover = require('../assets/team/user_banner.png');

/** The top of a player card: a picture that runs out into the card. Nothing is drawn of one that is still to come. */
export function CardCover({ source }: { source?: string | null }) {
  return (
    <View style={styles.cover}>
      {source !== undefined && (
        <Image
          source={source || defaultCover}
          contentFit="cover"
          transition={150}
          accessible={false}
          style={styles.fill}
        />
      )}
      <Fade into={color.bar} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', top: 0, left: 0, right: 0, aspectRatio: 343 / 107, backgroundColor: color.raised },
  fill: { ...StyleSheet.absoluteFill },
});
