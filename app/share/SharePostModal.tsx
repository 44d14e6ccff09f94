import { observer } from 'mobx-react';
import * as React from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { AppManager } from '../core/app/AppManager';
import { TARGET_TYPE } from '../core/constants/socialConstants';
import { oneAtATime } from '../core/utils/async';
import { KeyboardScrollView, OnKeyboard } from '../platform/keyboard';
import { Avatar, ClubAvatar } from '../ui/avatar/Avatar';
import { NavBar } from '../ui/bars/NavBar';
import { SendButton } from '../ui/buttons/SendButton';
import { withBackHandler } from '../ui/popup/backHandlers';
import { Text } from '../ui/Text';
import { color, hairline, space, type } from '../ui/theme';
import type { NewPostViewModel } from '../wall/editor/NewPostViewModel';
import { PostText } from '../wall/editor/PostText';
import { TopicRow } from '../wall/editor/TopicRow';
import { VideoLinkPreview } from '../wall/links/VideoLinkPreview';
import type { MentionCandidate } from '../wall/text/MentionHelper';
import { MentionSuggestionsBar } from '../wall/text/MentionSuggestionsBar';
import type { MentionsTextInput } from '../wall/text/MentionsTextInput';
import { takeSharedText } from './takeSharedText';
import { withOverlayModal } from './withOverlayModal';

type SharePostProps = {
  /** A new one each time: nothing of a post that was given up comes back. */
  viewModel: NewPostViewModel;
  /** What was shared. */
  content?: string | null;
  onClose: () => void;
  /** The post stands on its wall; called after `onClose`. */
  onCreate: () => void;
  onSelectTopicClick: () => void;
};

@observer
class SharePost extends React.Component<SharePostProps> {
  private readonly field = React.createRef<MentionsTextInput>();
  private readonly suggestions = React.createRef<MentionSuggestionsBar>();
  private stopTaking: (() => void) | undefined;

  componentDidMount() {
    const { viewModel, content } = this.props;
    viewModel.initReaction();
    if (content) this.stopTaking = takeSharedText(viewModel, content);
  }

  componentWillUnmount() {
    this.stopTaking?.();
    this.props.viewModel.dispose();
  }

  /** After a failure the post is there as it was, to be sent again. */
  private send = oneAtATime(async () => {
    const { viewModel, onClose, onCreate } = this.props;
    if (viewModel.isSent) return;
    Keyboard.dismiss();
    if (!(await AppManager.whileBusy(() => viewModel.createPost()))) return;
    onClose();
    onCreate();
  });

  /** Nothing else would take the keyboard away from over them. */
  private openTopics = () => {
    Keyboard.dismiss();
    this.props.onSelectTopicClick();
  };

  private addMention = (member: MentionCandidate) => {
    this.field.current?.stopTracking();
    this.props.viewModel.addMention(member);
  };

  private openSuggestions = () => this.suggestions.current?.open();

  private closeSuggestions = () => this.suggestions.current?.close();

  render() {
    const { viewModel, onClose } = this.props;
    const { header, targetType, suggestionsData } = viewModel;
    const logo = header.avatar ? { uri: header.avatar } : null;
    return (
      <View style={styles.page}>
        <NavBar onCloseClick={onClose}>
          <SendButton
            keepsDisc
            disabled={!viewModel.canCreate || !viewModel.isTopicCodeSelected || viewModel.isSent}
            onPress={this.send}
            style={styles.send}
          />
        </NavBar>
        <KeyboardScrollView
          bounces={false}
          keyboardShouldPersistTaps="handled"
          bottomOffset={ROOM_UNDER_CARET}
          style={styles.scroll}
          contentContainerStyle={styles.content}
        >
          <View style={styles.header}>
            {targetType === TARGET_TYPE.Club ? (
              <ClubAvatar gradient source={logo} style={styles.logo} />
            ) : (
              <Avatar gradient isTeam source={logo} style={styles.logo} />
            )}
            <Text numberOfLines={1} style={styles.name}>
              {header.name}
            </Text>
          </View>
          <View style={styles.topic}>
            <TopicRow viewModel={viewModel} onPress={this.openTopics} />
          </View>
          <PostText
            viewModel={viewModel}
            field={this.field}
            openSuggestionsPanel={this.openSuggestions}
            closeSuggestionsPanel={this.closeSuggestions}
          />
          {viewModel.isVideoLinkValid && (
            <VideoLinkPreview
              url={viewModel.videoThumbnailUrl}
              onLoad={viewModel.onVideoThumbnailLoad}
              onRemove={viewModel.clearVideoLink}
            />
          )}
        </KeyboardScrollView>
        <OnKeyboard>
          <MentionSuggestionsBar
            ref={this.suggestions}
            list={suggestionsData}
            loading={viewModel.suggestionQuery && suggestionsData.length === 0}
            onSuggestionTap={this.addMention}
            onEndReached={viewModel.onMentionEndReached}
          />
        </OnKeyboard>
      </View>
    );
  }
}

/** Writes the post that is made of what was shared. */
export const SharePostModal = withBackHandler(withOverlayModal(SharePost));

/** The members to mention, and a little air. */
const ROOM_UNDER_CARET = 60;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  send: { marginRight: space.l - 2 },
  scroll: { flex: 1 },
  content: { paddingBottom: 44 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
  },
  logo: { width: 36, height: 36 },
  name: { ...type.title, fontWeight: '700', flex: 1 },
  topic: { marginBottom: 2, borderTopWidth: hairline, borderTopColor: color.rowLine },
});
