import Link from '@phosphor-icons/core/assets/regular/link.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Text, TextInput } from '../../ui/Text';
import { color, noFocusRing, radius, space, TOUCH_SIZE, type } from '../../ui/theme';
import type { PostEditorViewModel } from './PostEditorViewModel';

/** Takes the address of a video, and says what was found there. */
export const VideoLinkField = observer(function VideoLinkField({ viewModel }: { viewModel: PostEditorViewModel }) {
  const { videoUrl, videoMetaParsing, _onChangeVideoLink } = viewModel;
  const placeholder = I18n.t('wall_post_input_video_link_placeholder');
  return (
    <View style={styles.entry}>
      <View style={styles.box}>
        <Link width={20} height={20} fill={color.textSecondary} />
        <TextInput
          autoFocus
          autoCapitalize="none"
          autoCorrect={false}
          inputMode="url"
          accessibilityLabel={placeholder}
          placeholder={placeholder}
          placeholderTextColor={color.placeholder}
          value={videoUrl ?? ''}
          onChangeText={_onChangeVideoLink}
          style={styles.input}
        />
      </View>
      {!!videoUrl && (
        <Text role="status" style={[styles.state, !videoMetaParsing && styles.failed]}>
          {I18n.t(videoMetaParsing ? 'me_profile_social_error3' : 'wall_post_input_video_link_error3')}
        </Text>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  entry: { marginHorizontal: space.l, gap: space.s },
  box: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderRadius: radius.box,
    backgroundColor: color.field,
  },
  input: { flex: 1, minWidth: 0, height: TOUCH_SIZE, paddingVertical: 0, fontSize: 16, ...noFocusRing },
  state: { ...type.small, color: color.textSecondary },
  failed: { color: color.error },
});
