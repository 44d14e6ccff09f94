import Poll from '@phosphor-icons/core/assets/regular/chart-bar-horizontal.svg';
import Photo from '@phosphor-icons/core/assets/regular/image.svg';
import Video from '@phosphor-icons/core/assets/regular/video-camera.svg';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { color, hairline, space } from '../../ui/theme';
import { Mode } from './PostEditorViewModel';

type PostTypeBarProps = {
  addMode?: Mode;
  imageOnPress: () => void;
  videoOnPress: () => void;
  voteOnPress: () => void;
};

/** Says what a post carries besides its text. It stands above the keyboard. */
export function PostTypeBar({ addMode, imageOnPress, videoOnPress, voteOnPress }: PostTypeBarProps) {
  const buttons = [
    { mode: Mode.Photo, Icon: Photo, label: 'a11y_add_photo', onPress: imageOnPress },
    { mode: Mode.Video, Icon: Video, label: 'a11y_add_video', onPress: videoOnPress },
    { mode: Mode.Vote, Icon: Poll, label: 'a11y_add_poll', onPress: voteOnPress },
  ];
  return (
    <View style={styles.bar}>
      {buttons.map(({ mode, Icon, label, onPress }) => (
        <Touchable
          key={mode}
          accessibilityLabel={I18n.t(label)}
          accessibilityState={{ selected: mode === addMode }}
          onPress={onPress}
          drawnHeight={36}
          style={[styles.button, mode === addMode && styles.current]}
        >
          <Icon width={22} height={22} fill={mode === addMode ? color.text : color.textSecondary} />
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.s,
    paddingHorizontal: space.l,
    backgroundColor: color.bar,
  },
  button: {
    width: 103,
    height: 36,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    borderWidth: hairline,
    borderColor: 'rgb(105, 102, 120)',
    backgroundColor: 'rgb(26, 26, 30)',
  },
  current: { backgroundColor: 'rgb(94, 85, 255)' },
});
