import { observer } from 'mobx-react';
import * as React from 'react';
import { Keyboard, View } from 'react-native';
import { ACTION, type ChatInputAction, ChatInputBar } from '../../chat/ChatInputBar';
import type { StickerPanelHandle } from '../../chat/withStickerPanel';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { I18n } from '../../core/texts/I18n';
import { firstOfMany } from '../../core/utils/async';
import type { MentionCandidate } from '../../wall/text/MentionHelper';
import { MentionSuggestionsBar } from '../../wall/text/MentionSuggestionsBar';
import { MentionsTextInput } from '../../wall/text/MentionsTextInput';
import type { CommentScreenViewModel } from './CommentScreenViewModel';
import { pickCommentImage } from './pickCommentImage';

export const COMMENT_MAX_LENGTH = 2000;

type CommentInputProps = { viewModel: CommentScreenViewModel; stickerRef: React.RefObject<StickerPanelHandle | null> };

/** Where a comment is written: a text with mentions, and a picture or a sticker. */
@observer
export class CommentInput extends React.Component<CommentInputProps> {
  private readonly field = React.createRef<MentionsTextInput>();
  private readonly suggestions = React.createRef<MentionSuggestionsBar>();

  focus() {
    this.field.current?.focus();
  }

  private onMention = (member: MentionCandidate) => {
    this.field.current?.stopTracking();
    this.props.viewModel.addMention(member);
  };

  private onPickImage = firstOfMany(async () => {
    const image = await pickCommentImage();
    // Whoever picks none keeps the one before.
    if (image) this.props.viewModel.attachImage(image);
  });

  private onAction = (name: ChatInputAction) => {
    const { viewModel, stickerRef } = this.props;
    if (name === ACTION.Image) {
      ScreenTracker.send('uploadAPhoto');
      this.onPickImage();
    }
    if (name === ACTION.Sticker) {
      // The press that closes the panel brings the keyboard back.
      if (!stickerRef.current?.panel) this.focus();
      viewModel.onImagePreviewClear();
    }
  };

  private onSubmit = async () => {
    Keyboard.dismiss();
    await AppManager.whileBusy(async () => {
      if (await this.props.viewModel.onInputSubmit()) AppManager.showToast(I18n.t('social_reply_sent_toast'));
    });
  };

  render() {
    const { viewModel, stickerRef } = this.props;
    const { suggestionsData, suggestionQuery, attachedImage } = viewModel;
    return (
      <View>
        <MentionSuggestionsBar
          ref={this.suggestions}
          list={suggestionsData}
          loading={suggestionQuery && suggestionsData.length === 0}
          onSuggestionTap={this.onMention}
          onEndReached={viewModel.onMentionEndReached}
        />
        <ChatInputBar
          actions={ACTIONS}
          onAction={this.onAction}
          inputComponent={MentionsTextInput}
          inputRef={this.field}
          inputProps={{
            trigger: '@',
            triggerLocation: 'anywhere',
            triggerCallback: viewModel.onMentionTyped,
            openSuggestionsPanel: this.openSuggestions,
            closeSuggestionsPanel: this.closeSuggestions,
            maxLength: COMMENT_MAX_LENGTH,
            placeholderTextColor: '#7d7d7d9a',
            disableSticker: !!attachedImage,
          }}
          mentions={viewModel.mentions}
          value={viewModel.input}
          placeholder={I18n.t('wall_comment_placeholder')}
          onChangeText={viewModel.onInputChange}
          submitDisabled={!viewModel.hasData}
          onSubmit={this.onSubmit}
          stickerRef={stickerRef}
          onStickerClick={this.onSticker}
          onStickerPanelChanged={viewModel.onStickerPanelChanged}
          preview={attachedImage}
          onPreviewClear={viewModel.onImagePreviewClear}
        />
      </View>
    );
  }

  private openSuggestions = () => this.suggestions.current?.open();
  private closeSuggestions = () => this.suggestions.current?.close();

  private onSticker = firstOfMany((sticker: Parameters<CommentScreenViewModel['onStickerClicked']>[0]) => {
    this.props.stickerRef.current?.hidePanel();
    void this.props.viewModel.onStickerClicked(sticker);
  });
}

const ACTIONS = [ACTION.Image];
