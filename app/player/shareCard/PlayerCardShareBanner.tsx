import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { CardCover } from '../CardCover';
import { FramedAvatar } from '../FramedAvatar';
import type { MemberRole } from '../PlayerProfile';

const logo = require('../../assets/brand/logo.png');

interface BannerProps {
  profile?: {
    nickname?: string;
    /** Addresses of pictures. */
    avatar?: string | null;
    border?: string | null;
    cover?: string | null;
    level?: number;
    memberRoles?: readonly MemberRole[];
  };
  /** Nothing follows it on the card. */
  noData?: boolean;
}

/** The head of the pictured card. */
export const PlayerCardShareBanner = ({ profile = {}, noData = false }: BannerProps) => (
  <View style={!noData && styles.band}>
    <CardCover source={profile.cover} />
    <Image source={logo} contentFit="contain" accessible={false} style={styles.logo} />
    <View style={styles.head}>
      <FramedAvatar avatar={profile.avatar} frame={profile.border} level={profile.level} />
      <Text numberOfLines={1} style={styles.name}>
        {profile.nickname}
      </Text>
      <View style={styles.roles}>
        {profile.memberRoles?.map(({ key, text }) => (
          <Text key={key} style={styles.role}>
            {text}
          </Text>
        ))}
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  band: { borderBottomWidth: 4, borderBottomColor: color.page },
  logo: { position: 'absolute', top: 0, left: 0, width: 61, height: 61 },
  head: { alignItems: 'center', paddingTop: 39, paddingBottom: space.l, paddingHorizontal: space.l },
  name: { ...type.name, maxWidth: '100%', marginTop: space.s, textAlign: 'center' },
  roles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 6 },
  role: { ...type.body, color: color.accent },
});
