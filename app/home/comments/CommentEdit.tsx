import AddImage from '@phosphor-icons/core/assets/regular/image.svg';
import { observer } from 'mobx-react';
import * as React from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { KeyboardScrollView, OnKeyboard } from '../../platform/keyboard';
import { NavBar } from '../../ui/bars/NavBar';
import { RemoveButton } from '../../ui/buttons/RemoveButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, noFocusRing, radius, space, type } from '../../ui/theme';
import type { MentionCandidate } from '../../wall/text/MentionHelper';
import { MentionSuggestionsBar } from '../../wall/text/MentionSuggestionsBar';
import { MentionsTextInput } from '../../wall/text/MentionsTextInput';
import { CommentEditViewModel } from './CommentEditViewModel';
import { COMMENT_MAX_LENGTH } from './CommentInput';
import type { CommentViewModel } from './CommentViewModel';

interface CommentEditParams {
  cardViewModel: CommentViewModel;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.CommentEdit]: CommentEditParams;
  }
}

/** Where a member changes a comment of theirs. */
@observer
export class CommentEdit extends Page<CommentEditParams> {
  private readonly viewModel = new CommentEditViewModel(this.params.cardViewModel, () => this.goBack());
  private readonly field = React.createRef<MentionsTextInput>();
  private readonly suggestions = React.createRef<MentionSuggestionsBar>();

  onBackPressed = () => {
    this.viewModel.goBack();
    return true;
  };

  private onMention = (member: MentionCandidate) => {
    this.field.current?.stopTracking();
    this.viewModel.addMention(member);
  };

  render() {
    const { viewModel } = this;
    const { canUpdate, attachedImage, suggestionsData, suggestionQuery } = viewModel;
    return (
      <View style={styles.page}>
        <NavBar onBackClick={viewModel.goBack}>
          <Touchable
            onPress={viewModel.onUpdate}
            disabled={!canUpdate}
            style={[styles.update, !canUpdate && styles.disabled]}
          >
            <Text style={styles.updateText}>{I18n.t('btn_update')}</Text>
          </Touchable>
        </NavBar>
        <KeyboardScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
          <View style={styles.row}>
            {!attachedImage && (
              <Touchable
                accessibilityLabel={I18n.t('a11y_add_photo')}
                onPress={viewModel.onImageAttachClicked}
                drawnWidth={24}
                drawnHeight={24}
              >
                <AddImage width={24} height={24} fill={color.textSecondary} />
              </Touchable>
            )}
            <MentionsTextInput
              ref={this.field}
              autoFocus
              multiline
              scrollEnabled={false}
              autoCorrect={false}
              accessibilityLabel={I18n.t('wall_comment_placeholder')}
              maxLength={COMMENT_MAX_LENGTH}
              placeholderTextColor="#7d7d7d9a"
              triggerLocation="anywhere"
              value={viewModel.input}
              mentions={viewModel.mentions}
              onChangeText={viewModel.onInputChange}
              triggerCallback={viewModel.onMentionTyped}
              openSuggestionsPanel={() => this.suggestions.current?.open()}
              closeSuggestionsPanel={() => this.suggestions.current?.close()}
              style={styles.input}
            />
          </View>
          {!!attachedImage && (
            <View style={styles.pictureBox}>
              <Image source={{ uri: attachedImage }} accessibilityLabel={I18n.t('a11y_photo')} style={styles.picture} />
              <RemoveButton onPress={viewModel.onImagePreviewClear} />
            </View>
          )}
        </KeyboardScrollView>
        <OnKeyboard>
          <MentionSuggestionsBar
            ref={this.suggestions}
            list={suggestionsData}
            loading={suggestionQuery && suggestionsData.length === 0}
            onSuggestionTap={this.onMention}
            onEndReached={viewModel.onMentionEndReached}
          />
        </OnKeyboard>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  update: { minHeight: 44, paddingHorizontal: space.m, justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  updateText: { ...type.title, color: color.accent },
  content: { padding: space.l, gap: space.l },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.m },
  input: { flex: 1, minHeight: 24, fontSize: 16, lineHeight: 20, ...noFocusRing },
  pictureBox: { alignSelf: 'center' },
  picture: { width: 259, height: 173, resizeMode: 'contain', borderRadius: radius.box, backgroundColor: color.raised },
});
