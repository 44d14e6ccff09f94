import { observer } from 'mobx-react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { LevelAvatar } from '../../ui/avatar/LevelAvatar';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { StoredImage } from '../../ui/StoredImage';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import type { MeViewModel } from './MeViewModel';

/** The member, in the light of the hall. */
export const Banner = observer(function Banner({ viewModel }: { viewModel: MeViewModel }) {
  const { avatar, level, nickname, username, onViewPlayCardClicked } = viewModel;
  const side = Math.min(useWindowDimensions().width, WIDEST);
  return (
    <View style={[styles.banner, { minHeight: side }]}>
      <StoredImage
        source={require('../../assets/economy/hall_light.jpg')}
        contentFit="fill"
        accessible={false}
        style={StyleSheet.absoluteFill}
      />
      <LevelAvatar avatar={avatar} level={level} />
      <Text role="heading" numberOfLines={3} style={[styles.name, nickname && nickname.length > ROOMY && type.heading]}>
        {nickname}
      </Text>
      <View style={styles.id}>
        <Text style={styles.idLabel}>{I18n.t('me_menu_view_user_id')}</Text>
        <Text style={type.body}>{username}</Text>
      </View>
      <OutlineButton text={I18n.t('me_menu_view_player_card')} onClick={onViewPlayCardClicked} style={styles.button} />
    </View>
  );
});

/** So many letters of a name fit into a line. */
const ROOMY = 16;

/** On a tablet the square would fill the screen. */
const WIDEST = 480;

const styles = StyleSheet.create({
  banner: { alignItems: 'center', justifyContent: 'center', padding: space.l },
  name: { ...type.name, marginTop: space.l, textAlign: 'center' },
  id: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space.s, marginTop: space.xs },
  idLabel: { ...type.body, color: color.textSecondary },
  button: { minWidth: 176, height: 44, marginTop: space.xl },
});
