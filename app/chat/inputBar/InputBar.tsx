import Expand from '@phosphor-icons/core/assets/regular/plus-circle.svg';
import { action, computed, observable } from 'mobx';
import { observer } from 'mobx-react';
import * as React from 'react';
import { Keyboard, type LayoutChangeEvent, StyleSheet, type TextInputProps, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { SendButton } from '../../ui/buttons/SendButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { LitEdge } from '../../ui/surface/Light';
import { Text, TextInput } from '../../ui/Text';
import { color, noFocusRing, radius, space, type } from '../../ui/theme';
import { ACTION, ACTION_ICON, ACTION_LABEL, type ChatInputAction } from '../ChatInputActions';

export interface InputBarProps {
  /** At the left, in this order; more than one fold behind a button. */
  actions?: readonly ChatInputAction[];
  onAction?: (name: ChatInputAction) => void;
  onSubmit?: () => void;
  submitDisabled?: boolean;
  actionDisabled?: Partial<Record<ChatInputAction, boolean>>;
  value?: string;
  onChangeText?: (text: string) => void;
  placeholder?: string;
  onBlur?: () => void;
  /** The field was touched, and has the focus. */
  onTouchStart?: () => void;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** The field itself, where a plain one isn't enough. */
  // biome-ignore lint/suspicious/noExplicitAny: it may take more than a plain field does
  inputComponent?: React.ComponentType<any>;
  /** Settings of the field. Its text and what it reports belong to the bar. */
  inputProps?: TextInputProps & { showLimit?: boolean; disableSticker?: boolean; [name: string]: unknown };
  // biome-ignore lint/suspicious/noExplicitAny: whatever `inputComponent` offers
  inputRef?: React.Ref<any>;
  mentions?: unknown;
  isStickerPanelShow?: boolean;
}

const DEFAULT_ACTIONS = [ACTION.File, ACTION.Image];
const DEFAULT_LIMIT = 500;
const nothing = () => {};

@observer
export class InputBar extends React.Component<InputBarProps> {
  /** The folded actions are shown. */
  @observable accessor expand = false;
  /** The field is as high as its text. It is one line high while the member does something else than writing. */
  @observable accessor realHeight = true;

  @computed get expandable() {
    return (this.props.actions ?? DEFAULT_ACTIONS).length > 1;
  }

  @action private onExpand = () => {
    this.expand = true;
    this.realHeight = false;
  };

  @action private onAction = (name: ChatInputAction) => {
    Keyboard.dismiss();
    this.realHeight = false;
    // The keyboard begins to go before anything takes its place.
    requestAnimationFrame(() => this.props.onAction?.(name));
  };

  @action private onTouchStart = () => {
    this.realHeight = true;
    this.expand = false;
  };

  /**
   * Without a touch, too: a reply, or the end of the stickers, brings the member to the field. Stickers below the bar go only
   * now: a field that moves away under the finger isn't focused.
   */
  @action private onFocus = () => {
    this.realHeight = true;
    this.expand = false;
    this.props.onTouchStart?.();
  };

  @action private onChangeText = (text: string) => {
    this.expand = false;
    this.props.onChangeText?.(text);
  };

  render() {
    const { onSubmit = nothing, submitDisabled, onLayout } = this.props;
    return (
      <View onLayout={onLayout} style={styles.bar}>
        <LitEdge />
        {this.renderActions()}
        {this.renderField()}
        <SendButton onPress={onSubmit} disabled={submitDisabled} style={styles.send} />
      </View>
    );
  }

  private renderActions() {
    const { actions = DEFAULT_ACTIONS, actionDisabled } = this.props;
    if (this.expandable && !this.expand) {
      return (
        <Touchable
          onPress={this.onExpand}
          drawnWidth={24}
          accessibilityLabel={I18n.t('btn_more')}
          style={styles.action}
        >
          <Expand width={24} height={24} fill={color.textSecondary} />
        </Touchable>
      );
    }
    return actions.map((name) => {
      const icon = ACTION_ICON[name];
      const Icon = 'inactive' in icon ? icon.inactive : icon;
      return (
        <Touchable
          key={name}
          onPress={() => this.onAction(name)}
          disabled={actionDisabled?.[name]}
          drawnWidth={24}
          accessibilityLabel={I18n.t(ACTION_LABEL[name])}
          style={styles.action}
        >
          <Icon width={24} height={24} fill={color.textSecondary} />
        </Touchable>
      );
    });
  }

  private renderField() {
    const { inputComponent: Input = TextInput, inputProps = {}, inputRef, mentions, value, onBlur } = this.props;
    const { showLimit, disableSticker, style, ...settings } = inputProps;
    const placeholder = this.props.placeholder || I18n.t('main_tab_chat_type_something');
    const left = (inputProps.maxLength ?? DEFAULT_LIMIT) - (value?.length ?? 0);
    return (
      <View style={styles.field}>
        <Input
          multiline
          submitBehavior="newline"
          underlineColorAndroid="transparent"
          placeholder={placeholder}
          placeholderTextColor="#5e5d61"
          accessibilityLabel={placeholder}
          maxLength={DEFAULT_LIMIT}
          {...settings}
          {...(Input !== TextInput && { mentions })}
          autoCorrect={false}
          autoCapitalize="none"
          ref={inputRef}
          value={value}
          onFocus={this.onFocus}
          onBlur={onBlur}
          onChangeText={this.onChangeText}
          onTouchStart={this.onTouchStart}
          style={[
            styles.input,
            showLimit && styles.besideLimit,
            !disableSticker && styles.besideSticker,
            !this.realHeight && styles.oneLine,
            style,
          ]}
        />
        {showLimit && <Text style={[styles.limit, !disableSticker && styles.limitBesideSticker]}>{left}</Text>}
        {!disableSticker && this.renderStickerButton()}
      </View>
    );
  }

  private renderStickerButton() {
    const { isStickerPanelShow = false } = this.props;
    const Icon = ACTION_ICON[ACTION.Sticker][isStickerPanelShow ? 'active' : 'inactive'];
    return (
      <Touchable
        onPress={() => this.onAction(ACTION.Sticker)}
        drawnWidth={24}
        drawnHeight={24}
        accessibilityLabel={I18n.t(isStickerPanelShow ? 'a11y_keyboard' : 'a11y_stickers')}
        style={styles.sticker}
      >
        <Icon width={20} height={20} fill={isStickerPanelShow ? color.accent : color.textSecondary} />
      </Touchable>
    );
  }
}

const LINE = 32;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingHorizontal: space.l,
    gap: 10,
    backgroundColor: color.bar,
  },
  action: { height: 52, justifyContent: 'center' },
  field: { flex: 1, minHeight: LINE, marginVertical: 10, borderRadius: radius.box, backgroundColor: color.raised },
  // Between 32 and 72 high; what is longer scrolls.
  input: {
    minHeight: LINE,
    maxHeight: 72,
    paddingHorizontal: space.m,
    paddingTop: 6,
    paddingBottom: 6,
    fontSize: 16,
    lineHeight: 20,
    textAlignVertical: 'center',
    ...noFocusRing,
  },
  oneLine: { maxHeight: LINE },
  besideSticker: { paddingRight: 40 },
  besideLimit: { paddingRight: 75 },
  limit: { position: 'absolute', right: space.s, bottom: space.s, ...type.small, color: color.textSecondary },
  limitBesideSticker: { right: 40 },
  sticker: {
    position: 'absolute',
    right: space.s,
    bottom: 4,
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  send: { marginBottom: 10 },
});
