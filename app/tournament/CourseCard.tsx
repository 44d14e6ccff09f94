import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Avatar } from '../ui/avatar/Avatar';
import { FallbackImage } from '../ui/avatar/FallbackImage';
import { DividerLine } from '../ui/buttons/DividerLine';
import { HighlightText } from '../ui/buttons/HighlightText';
import { Touchable } from '../ui/buttons/Touchable';
import { FramedCard, NameLight } from '../ui/list/FramedCard';
import { Picture } from '../ui/Picture';
import { Text } from '../ui/Text';
import { color, space, type } from '../ui/theme';
import type { CourseItemViewModel } from './CourseItemViewModel';
import { starImage } from './courseIcons';
import { GamePlatformRow } from './GamePlatformRow';

type CourseCardProps = { data: CourseItemViewModel; searchText?: string; style?: StyleProp<ViewStyle> };

/** Under its picture a card has the same height on every phone. */
const LOWER_PART = 180;
const FRAME = 1;

/** A course in a list. */
export function CourseCard({ data, searchText = '', style }: CourseCardProps) {
  const { width } = useWindowDimensions();
  const pictureHeight = (107 * (width - 38)) / 316;
  const { name, tutor, courseLanguageCode, courseTypeIcon, formIcon } = data;
  return (
    <Touchable
      onPress={data.onCardClick}
      accessibilityLabel={[name, tutor.nickname, data.gameName].filter(Boolean).join(', ')}
      style={[styles.item, style]}
    >
      <FramedCard frame={FRAME} corner={10} style={{ height: LOWER_PART + pictureHeight }}>
        <FallbackImage
          source={{ uri: data.courseImages }}
          resizeMode="cover"
          accessible={false}
          style={[styles.picture, { height: pictureHeight - FRAME }]}
        />
        <View style={styles.plate}>
          <NameLight style={styles.light} />
          <HighlightText name={name} searchText={searchText} style={styles.name} />
        </View>
        <View style={styles.coach}>
          <Avatar gradient source={{ uri: tutor.logoImage }} style={styles.avatar} />
          <Text numberOfLines={1} style={styles.coachName}>
            {tutor.nickname}
          </Text>
        </View>
        <DividerLine />
        <View style={styles.facts}>
          <View accessible role="img" aria-label={`${Number(data.rating.average) || 0}/5`} style={styles.stars}>
            {data.ratingStarList.map((star, place) => (
              <Picture
                // biome-ignore lint/suspicious/noArrayIndexKey: five places, each with its star
                key={place}
                source={star}
                width={18}
                tint={star === starImage.BLANK ? color.offline : color.star}
              />
            ))}
          </View>
          <Text style={styles.count}>{data.ratingCountText}</Text>
          {courseLanguageCode && <Picture source={courseLanguageCode} width={24} tint={color.textSecondary} />}
          <Picture source={courseTypeIcon} width={24} tint={color.textSecondary} />
          {formIcon && <Picture source={formIcon} width={24} tint={color.textSecondary} />}
        </View>
        <DividerLine />
        <GamePlatformRow
          gameName={data.gameName}
          gameIcon={data.gameIcon}
          platformIcons={[data.platformIcon]}
          gameIconStyle={styles.gameIcon}
          gameNameStyle={styles.gameName}
          style={styles.game}
        />
      </FramedCard>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  item: { marginHorizontal: 17, marginBottom: 20 },
  picture: { width: '100%', backgroundColor: color.raised },
  plate: { height: 47, justifyContent: 'center', paddingHorizontal: space.l },
  light: { height: '100%' },
  name: { fontSize: 18, lineHeight: 24, fontWeight: '700' },
  coach: { height: 56, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  avatar: { width: 43, height: 43 },
  coachName: { ...type.title, flex: 1 },
  facts: { height: 40, flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.l },
  stars: { flexDirection: 'row' },
  count: { ...type.small, flex: 1, color: color.textSecondary },
  game: { height: 35 - FRAME, gap: space.s, paddingHorizontal: space.l },
  gameIcon: { width: 18, height: 18 },
  gameName: { ...type.small, color: color.textSecondary },
});
