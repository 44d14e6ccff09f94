import { View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Text } from '../../ui/Text';
import { color } from '../../ui/theme';
import { accountModal, InfoModal, modalStyles } from '../form/InfoModal';

interface NotifyProps {
  enable: boolean;
  onClose: () => void;
}

/** After a sign-up: the mail is on its way. */
export const NotifyVerifyEmailModal = (props: NotifyProps) => (
  <InfoModal {...props} title={I18n.t('oobe_verify_email_title')} desc={I18n.t('oobe_verify_email_subtitle5')} />
);

interface WaitProps {
  title: string;
  isAppleLogin: boolean;
  onReSend: () => void;
  onCancel: () => void;
  onChangeEmail: () => void;
}

/** Stays until the address is confirmed, or the member gives up or corrects it. */
export const ContinueVerifyEmailModal = accountModal(
  ({ title, isAppleLogin, onReSend, onCancel, onChangeEmail }: WaitProps) => (
    <>
      <Text role="heading" style={modalStyles.title}>
        {title}
      </Text>
      {isAppleLogin ? (
        <Text style={modalStyles.text}>{I18n.t('oobe_verify_email_subtitle_apple')}</Text>
      ) : (
        <Text style={modalStyles.text}>
          {I18n.t('oobe_verify_email_subtitle1')}{' '}
          <Text role="link" onPress={onChangeEmail} style={{ color: color.hashTag }}>
            {I18n.t('oobe_change_email_title')}
          </Text>{' '}
          {I18n.t('oobe_verify_email_subtitle2')}
        </Text>
      )}
      <View style={{ gap: 12 }}>
        <PrimaryButton
          disabled
          text={I18n.t('btn_continue')}
          fontStyle={modalStyles.buttonText}
          style={modalStyles.button}
        />
        <OutlineButton
          text={I18n.t('oobe_verify_email_btn1')}
          onClick={onReSend}
          fontStyle={modalStyles.buttonText}
          style={modalStyles.button}
        />
        <OutlineButton
          text={I18n.t('oobe_verify_email_btn2')}
          onClick={onCancel}
          fontStyle={modalStyles.buttonText}
          style={modalStyles.button}
        />
      </View>
    </>
  ),
);
