import { observer } from 'mobx-react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { tracker } from '../../core/analytics/tracker';
import { AppService } from '../../core/app/AppService';
import { I18n } from '../../core/texts/I18n';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { Touchable } from '../../ui/buttons/Touchable';
import { space } from '../../ui/theme';
import { PlayMark } from '../links/PlayMark';
import type { VideoLinkPostViewModel } from '../post/VideoLinkPostViewModel';
import { TextArea } from './TextArea';
import { withPostFrame } from './withPostFrame';

export const VideoLinkCard = withPostFrame<VideoLinkPostViewModel>(
  observer(function VideoLink({ viewModel }) {
    const { width } = useWindowDimensions();
    const { textContent, coverUrl } = viewModel;
    return (
      <>
        {!!textContent && (
          <View style={styles.text}>
            <TextArea viewModel={viewModel} />
          </View>
        )}
        <Touchable
          accessibilityLabel={I18n.t('a11y_play')}
          onPress={() => play(viewModel)}
          style={[styles.video, { height: 0.75 * width - 72 }]}
        >
          <FallbackImage
            source={{ uri: coverUrl, priority: 'low' }}
            resizeMode="cover"
            transition={150}
            accessible={false}
            style={styles.cover}
          />
          <PlayMark />
        </Touchable>
      </>
    );
  }),
);

function play(post: VideoLinkPostViewModel) {
  const { author, topicCode, shareToUrl, videoUrl } = post;
  const { username: _reader, ...tracked } = post._getPostTrackInfo();
  tracker.wallVideoClick({ ...tracked, playerId: author.id, article_url: shareToUrl, topicCode });
  if (videoUrl) AppService.openInAppBrowser(videoUrl);
}

const styles = StyleSheet.create({
  text: { marginBottom: space.l + 2 },
  video: { width: '100%', overflow: 'hidden', backgroundColor: 'black' },
  cover: { flex: 1 },
});
