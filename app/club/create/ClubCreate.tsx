import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { KeyboardScrollView } from '../../platform/keyboard';
import { ClubAvatar } from '../../ui/avatar/Avatar';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { NavBar } from '../../ui/bars/NavBar';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { CheckedInput } from '../../ui/form/CheckedInput';
import { FieldHint } from '../../ui/form/FieldHint';
import { FormSection } from '../../ui/form/FormSection';
import { TextBox } from '../../ui/form/TextBox';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { DetailRows, GameRows, LinkRows } from '../form/ClubFormRows';
import { type ClubCreateParams, ClubCreateViewModel } from './ClubCreateViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ClubCreate]: ClubCreateParams;
  }
}

/** The form through which a member founds a club. */
@observer
export class ClubCreate extends Page<ClubCreateParams> {
  private readonly viewModel = new ClubCreateViewModel(this.params, this.closeAfterwards);

  onBackPressed = () => {
    this.viewModel.onAbort();
    return true;
  };

  componentDidMount() {
    super.componentDidMount();
    this.viewModel.onOpen();
  }

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.onGoBack();
  }

  analyze() {
    return 'createClub';
  }

  render() {
    const { viewModel } = this;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('social_create_club_title')} onBackClick={viewModel.onAbort} />
        <KeyboardScrollView
          bounces={false}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          bottomOffset={ROOM_UNDER_FIELD}
          contentContainerStyle={styles.content}
        >
          <FormSection
            inset
            title={I18n.t('social_create_club_logo')}
            action={I18n.t('btn_edit')}
            onAction={viewModel.onAvatarClick}
          >
            <ClubAvatar gradient source={{ uri: viewModel.avatar }} style={styles.logo} />
          </FormSection>
          <FormSection
            title={I18n.t('social_create_cover')}
            action={I18n.t('btn_edit')}
            onAction={viewModel.onCoverClick}
          >
            <View style={styles.cover}>
              <FallbackImage
                source={{ uri: viewModel.cover }}
                resizeMode="cover"
                accessible={false}
                style={styles.fill}
              />
              <View style={styles.veil} />
            </View>
          </FormSection>
          <FormSection inset title={I18n.t('social_create_club_name')}>
            <CheckedInput field={viewModel.name} placeholder={I18n.t('social_create_club_name_placeholder')} />
            <FieldHint text={I18n.t('social_create_team_warning')} />
          </FormSection>
          <FormSection inset title={I18n.t('social_create_club_url')}>
            <Text style={styles.address}>{viewModel.clubUrl}</Text>
            <CheckedInput field={viewModel.url} placeholder="" label={I18n.t('social_create_club_url')} />
            <FieldHint text={I18n.t('social_create_team_warning')} />
          </FormSection>
          <DetailRows form={viewModel} title="team_info_scrim_fund_more_balance" />
          <GameRows form={viewModel} title="social_create_club_interested_game" />
          <LinkRows form={viewModel} title="social_create_club_contact_info" />
          <FormSection inset title={I18n.t('social_create_club_tagline')}>
            <TextBox
              value={viewModel.tagline}
              placeholder={I18n.t('social_create_club_tagline_placeholder')}
              onPress={viewModel.onTagLinePress}
            />
          </FormSection>
          <PrimaryButton
            text={I18n.t('btn_save')}
            disabled={!viewModel.canSave}
            onClick={viewModel.onSave}
            style={styles.save}
          />
        </KeyboardScrollView>
      </View>
    );
  }
}

/** A field's tip and its hint stay above the keyboard with it. */
const ROOM_UNDER_FIELD = 96;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  content: { paddingBottom: space.xxl },
  logo: { width: 80, height: 80 },
  cover: { height: 107, backgroundColor: color.raised },
  fill: { flex: 1 },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  address: { ...type.small, marginBottom: space.s, color: color.textSecondary },
  save: { height: 44, marginHorizontal: space.l, marginTop: space.xxl, borderRadius: radius.box },
});
