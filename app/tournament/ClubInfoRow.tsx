import Check from '@phosphor-icons/core/assets/regular/check.svg';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { ClubAvatar } from '../ui/avatar/Avatar';
import { OutlineButton } from '../ui/buttons/OutlineButton';
import { PrimaryButton } from '../ui/buttons/PrimaryButton';
import { Text } from '../ui/Text';
import { space, type } from '../ui/theme';

export type ClubInfoRowProps = {
  name?: string;
  avatar?: string | null;
  isFollowed?: boolean;
  /** With one of the two, both buttons are shown. */
  onFollowClick?: () => void;
  onContactClick?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The club that holds a tournament. */
export function ClubInfoRow({ name, avatar, isFollowed, onFollowClick, onContactClick, style }: ClubInfoRowProps) {
  return (
    <View style={[styles.block, style]}>
      <View style={styles.club}>
        <ClubAvatar gradient source={{ uri: avatar }} style={styles.avatar} />
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
      </View>
      {(onFollowClick || onContactClick) && (
        <View style={styles.buttons}>
          {isFollowed ? (
            <OutlineButton
              text={I18n.t('social_club_btn_followed')}
              suffixIcon={Check}
              onClick={onFollowClick}
              style={styles.button}
            />
          ) : (
            <PrimaryButton text={I18n.t('social_club_btn_follow')} onClick={onFollowClick} style={styles.button} />
          )}
          <PrimaryButton
            text={I18n.t('social_create_club_add_contact')}
            onClick={onContactClick}
            style={styles.button}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: space.m },
  club: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  avatar: { width: 40, height: 40 },
  name: { ...type.title, flex: 1, fontWeight: '700' },
  buttons: { flexDirection: 'row', gap: space.s },
  button: { flex: 1, height: 36 },
});
