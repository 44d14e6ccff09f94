import Price from '@phosphor-icons/core/assets/duotone/coins-duotone.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { Avatar } from '../ui/avatar/Avatar';
import { FallbackImage } from '../ui/avatar/FallbackImage';
import { StarRating } from '../ui/buttons/StarRating';
import { Touchable } from '../ui/buttons/Touchable';
import { Picture, type PictureSource } from '../ui/Picture';
import { Text } from '../ui/Text';
import { color, lightColor, radius, space, type } from '../ui/theme';

/** What a list of coaches hands to each row. */
export interface CoachRow {
  data: {
    avatar?: string | null;
    name: string;
    languages: string;
    coachHours: number;
    isFavorite: boolean;
    gameIcon?: string | null;
    reviewScore: number;
    coachUnitPrice: number | string;
    coachGameTags: readonly string[];
  };
  /** The mark of a favourite, as it is now. */
  favoriteSource: PictureSource;
  onCardPress(): void;
  addFavorite(): void;
  removeFavorite(): void;
}

/** A coach in a list: white, as a card that lies on it. */
export const CoachCard = observer(function CoachCard({ viewModel }: { viewModel: CoachRow }) {
  const { data, favoriteSource } = viewModel;
  const { name, languages, coachHours, isFavorite, coachGameTags } = data;
  const tags = coachGameTags.map((tag) => `#${tag}  `).join('');
  const hours = I18n.t('coach_hours_coached');
  return (
    <View style={styles.card}>
      <Touchable
        onPress={() => viewModel.onCardPress()}
        accessibilityLabel={[name, languages, `${coachHours} ${hours}`].join(', ')}
        style={styles.whole}
      >
        <View style={styles.upper}>
          <Avatar gradient source={{ uri: data.avatar }} style={styles.avatar} />
          <View style={styles.facts}>
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
            <Text numberOfLines={1} style={styles.quiet}>
              {languages}
            </Text>
            <Text numberOfLines={1} style={styles.name}>
              {coachHours} <Text style={styles.quiet}>{hours}</Text>
            </Text>
          </View>
        </View>
        <View style={styles.lower}>
          <View style={styles.numbers}>
            <StarRating rating={data.reviewScore} size={13} />
            <View style={styles.gap} />
            <Picture source={Price} width={17} tint={color.star} />
            <Text style={styles.price}>
              {data.coachUnitPrice}
              {I18n.t('coach_per_hour')}
            </Text>
          </View>
          <Text numberOfLines={1} style={tags ? styles.tags : styles.noTags}>
            {tags || I18n.t('coach_no_tags')}
          </Text>
        </View>
      </Touchable>
      {/* Beside the card's own touch area, so that a tap here doesn't open the coach. */}
      <View style={styles.marks}>
        <Touchable
          accessibilityRole="switch"
          accessibilityState={{ checked: isFavorite }}
          accessibilityLabel={`★ ${name}`}
          drawnWidth={22}
          drawnHeight={22}
          onPress={() => (isFavorite ? viewModel.removeFavorite() : viewModel.addFavorite())}
        >
          <Picture source={favoriteSource} width={22} tint={lightColor.link} />
        </Touchable>
        <FallbackImage source={{ uri: data.gameIcon }} accessible={false} style={styles.gameIcon} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    minHeight: 184,
    marginHorizontal: 10,
    marginBottom: 10,
    borderRadius: 6,
    backgroundColor: lightColor.card,
    boxShadow: '0 1px 5px rgba(151, 151, 151, 0.5)',
  },
  whole: { flexGrow: 1 },
  upper: {
    flexGrow: 1,
    minHeight: 96,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    padding: space.m,
    paddingRight: 54,
  },
  avatar: { width: 72, height: 72 },
  facts: { flex: 1, gap: 2 },
  name: { fontSize: 18, lineHeight: 24, color: lightColor.text },
  quiet: { ...type.small, color: lightColor.textSecondary },
  marks: { position: 'absolute', top: space.m, right: space.m, alignItems: 'center', gap: space.l },
  gameIcon: { width: 24, height: 24, borderRadius: radius.small },
  lower: {
    minHeight: 70,
    justifyContent: 'center',
    gap: space.s,
    padding: space.m,
    borderBottomLeftRadius: 6,
    borderBottomRightRadius: 6,
    backgroundColor: color.ribbon,
  },
  numbers: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  gap: { flex: 1 },
  price: { fontSize: 18, lineHeight: 24 },
  tags: { ...type.body, color: color.textSecondary },
  noTags: { ...type.small, color: color.textSecondary },
});
