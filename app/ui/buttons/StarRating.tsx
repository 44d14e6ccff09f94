import Full from '@phosphor-icons/core/assets/fill/star-fill.svg';
import Empty from '@phosphor-icons/core/assets/regular/star.svg';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { clamp } from '../../core/utils/numbers';
import { color } from '../theme';
import { Touchable } from './Touchable';

export type StarRatingProps = {
  rating?: number | string;
  /** The stars can be chosen only when this is exactly false. */
  disabled?: boolean;
  selectedStar?: (rating: number) => void;
  size?: number;
  starStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

const STARS = [1, 2, 3, 4, 5] as const;

/** Five stars; a rating counts by its whole stars. */
export function StarRating({
  rating = 2.5,
  disabled,
  selectedStar,
  size = 20,
  starStyle,
  buttonStyle,
  containerStyle,
}: StarRatingProps) {
  const full = Number.parseInt(`${rating}`, 10) || 0;
  const canChoose = disabled === false;
  const draw = (star: number) => {
    const isFull = star <= full;
    const Star = isFull ? Full : Empty;
    return (
      <Star
        testID={isFull ? 'star_full' : 'star_empty'}
        width={size}
        height={size}
        fill={isFull ? color.star : color.offline}
        style={starStyle}
      />
    );
  };
  if (!canChoose) {
    return (
      <View accessible role="img" aria-label={`${clamp(full, 0, 5)}/5`} style={[styles.row, containerStyle]}>
        {STARS.map((star) => (
          <View key={star} style={[styles.star, buttonStyle]}>
            {draw(star)}
          </View>
        ))}
      </View>
    );
  }
  return (
    <View role="radiogroup" style={[styles.row, containerStyle]}>
      {STARS.map((star) => (
        <Touchable
          key={star}
          accessibilityRole="radio"
          accessibilityLabel={`${star}/5`}
          accessibilityState={{ checked: star === full }}
          drawnHeight={size}
          onPress={() => selectedStar?.(star)}
          style={[styles.star, buttonStyle]}
        >
          {draw(star)}
        </Touchable>
      ))}
    </View>
  );
}

// The touch areas meet between the stars: wider ones would lie on the neighbours.
const styles = StyleSheet.create({ row: { flexDirection: 'row' }, star: { paddingHorizontal: 2 } });
