import Send from '@phosphor-icons/core/assets/fill/paper-plane-right-fill.svg';
import { observer } from 'mobx-react';
import * as React from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { FormPageScreen } from '../../ui/form/FormPageScreen';
import { PickedPictureRow } from '../../ui/form/PickedPictureRow';
import { Picture } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, space, TOUCH_SIZE, type } from '../../ui/theme';
import { type ContactFormViewModel, genImageItemTxt } from '../ContactFormViewModel';
import type { Option } from '../formOptions';
import { BottomTrayPicker, type TrayPickerHandle } from './BottomTrayPicker';
import { LabelledField } from './FormFields';

export interface ContactFormParams {
  /** Made by the opener, one for each opening. */
  viewModel: ContactFormViewModel;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ContactForm]: ContactFormParams;
  }
}

/** A chosen option shows its check mark before the tray goes. */
const CHOICE_SHOWN = 500;

/** Any form that goes to the support: questions from the help centre, and every report of abuse. */
@observer
export class ContactForm extends React.Component<ScreenComponentProps> {
  readonly viewModel = (this.props.route.params as ContactFormParams).viewModel;
  private readonly page = React.createRef<FormPageScreen>();
  private readonly tray = React.createRef<TrayPickerHandle>();
  private isTrayOpen = false;
  private closing?: ReturnType<typeof setTimeout>;

  constructor(props: ScreenComponentProps) {
    super(props);
    this.viewModel.keepDraft();
  }

  componentWillUnmount() {
    clearTimeout(this.closing);
  }

  private goBack = () => this.page.current?.goBack();

  private send = () => {
    Keyboard.dismiss();
    this.viewModel.onSendClicked({ goBack: () => this.page.current?.close() });
  };

  private analyze = () => {
    const analyze = this.viewModel.customAnalysis?.analyze;
    return (typeof analyze === 'function' ? analyze(this) : analyze) ?? null;
  };

  private openTray = () => {
    clearTimeout(this.closing);
    this.isTrayOpen = true;
    this.tray.current?.open();
  };

  private closeTray = () => {
    clearTimeout(this.closing);
    this.isTrayOpen = false;
    this.tray.current?.close();
  };

  private onOptionClick = (option: Option) => {
    this.viewModel.selectField?.onChange?.(option);
    clearTimeout(this.closing);
    this.closing = setTimeout(this.closeTray, CHOICE_SHOWN);
  };

  private onBackPressed = () => {
    if (this.isTrayOpen) this.closeTray();
    else this.goBack();
    return true;
  };

  render() {
    const { viewModel } = this;
    const { description, items } = viewModel;
    return (
      <FormPageScreen
        {...this.props}
        ref={this.page}
        viewModel={viewModel}
        analyze={this.analyze}
        onBackPressed={this.onBackPressed}
        pageProps={{ style: styles.page }}
        navBarProps={{ title: viewModel.title, onBackClick: this.goBack, children: this.renderSend() }}
        scrollViewProps={{ ref: viewModel.scrollRef, contentContainerStyle: styles.content }}
        renderFooter={this.renderTray}
      >
        <Text role="heading" style={styles.subtitle}>
          {viewModel.subtitle}
        </Text>
        {(description || items) && (
          <View style={styles.information}>
            {description && <Text style={styles.description}>{description}</Text>}
            {items?.map((item) => (
              <Text key={item} style={styles.description}>{`- ${item}`}</Text>
            ))}
          </View>
        )}
        {viewModel.fields.map(
          (field) =>
            !field.hidden && (
              <LabelledField key={field.key} viewModel={viewModel} field={field} onSelectClick={this.openTray} />
            ),
        )}
        <Pictures viewModel={viewModel} />
      </FormPageScreen>
    );
  }

  private renderSend() {
    const { enableSend } = this.viewModel;
    return (
      <Touchable
        accessibilityLabel={I18n.t('btn_contact_us_send')}
        disabled={!enableSend}
        onPress={this.send}
        style={styles.send}
      >
        <Picture source={Send} width={24} tint={enableSend ? color.text : color.disabled} />
      </Touchable>
    );
  }

  private renderTray = () => {
    const { selectField, selectedOption } = this.viewModel;
    if (!selectField?.options) return null;
    return (
      <BottomTrayPicker
        ref={this.tray}
        title={I18n.t('me_contact_us_misc_abuse_group_placeholder')}
        list={selectField.options}
        onSelected={selectedOption}
        onItemClick={this.onOptionClick}
        onBack={this.closeTray}
      />
    );
  };
}

const Pictures = observer(function Pictures({ viewModel }: ContactFormParams) {
  return (
    <View style={styles.pictures}>
      {viewModel.canUpload && (
        <PrimaryButton
          text={`+ ${I18n.t('me_contact_us_detail_upload_image')}`}
          onClick={viewModel.onUploadImageClicked}
          style={styles.upload}
        />
      )}
      {viewModel.images.map((picture) => (
        <PickedPictureRow
          key={picture.uri}
          text={genImageItemTxt(picture)}
          onRemove={() => viewModel.onImageRemove(picture)}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  content: { padding: space.l, paddingBottom: space.xxl, gap: space.xl },
  subtitle: { ...type.section, marginTop: space.s },
  information: { gap: 6, marginTop: -space.m },
  description: { ...type.body, color: color.textSecondary },
  pictures: { gap: space.s, marginTop: space.s },
  upload: { height: 44 },
  send: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 48,
    height: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
