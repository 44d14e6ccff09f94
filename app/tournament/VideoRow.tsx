import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { timeAgo } from '../core/utils/dates';
import { FallbackImage } from '../ui/avatar/FallbackImage';
import { Touchable } from '../ui/buttons/Touchable';
import { Text } from '../ui/Text';
import { color, type } from '../ui/theme';
import { type TournamentVideo, viewCountText } from './TournamentVideo';

export type VideoRowProps = {
  video: TournamentVideo;
  durationText: string;
  index: number;
  onClick: () => void;
};

/** A video with a large picture, how long it is, how often it was seen, and its age. */
export function VideoRow({ video, durationText, index, onClick }: VideoRowProps) {
  const { title, thumbnail, viewCount, publishedAt } = video;
  const facts = [durationText, viewCountText(viewCount), timeAgo(publishedAt)].filter(Boolean);
  return (
    <Touchable
      onPress={onClick}
      activeOpacity={0.7}
      accessibilityLabel={[title, ...facts].filter(Boolean).join(', ')}
      style={index > 0 && styles.next}
    >
      <FallbackImage source={{ uri: thumbnail }} resizeMode="cover" accessible={false} style={styles.picture} />
      <View style={styles.facts}>
        {facts.map((fact, place) => (
          <Fragment key={fact}>
            {place > 0 && <View style={styles.line} />}
            <Text style={styles.fact}>{fact}</Text>
          </Fragment>
        ))}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  next: { marginTop: 10 },
  picture: { width: '100%', aspectRatio: 16 / 9, backgroundColor: color.raised },
  facts: { flexDirection: 'row', justifyContent: 'flex-end', gap: 10, padding: 10 },
  fact: { ...type.body, fontWeight: '700' },
  line: { width: 1, marginVertical: 3, backgroundColor: color.text },
});
