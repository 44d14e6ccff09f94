import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { KeyboardScrollView } from '../../platform/keyboard';
import { Avatar } from '../../ui/avatar/Avatar';
import { NavBar } from '../../ui/bars/NavBar';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { CheckedInput } from '../../ui/form/CheckedInput';
import { FieldHint } from '../../ui/form/FieldHint';
import { FormBlocks } from '../../ui/form/FormBlocks';
import { FormSection } from '../../ui/form/FormSection';
import { TextBox } from '../../ui/form/TextBox';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { intentionOptions } from '../teamForms';
import { type TeamCreateParams, TeamCreateViewModel } from './TeamCreateViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TeamCreate]: TeamCreateParams;
  }
}

const { Nav, Picker, Radio, Switch } = FormBlocks;

/** Each names the place of one tray above the app. */
const PICKER_ID = {
  PLATFORM: 'platform',
  SERVER: 'server',
  REION: 'region',
  TIMEZONE: 'timezone',
  LANGUAGE: 'language',
} as const;

@observer
export class TeamCreate extends Page<TeamCreateParams> {
  private readonly viewModel = new TeamCreateViewModel(this.params, this.closeAfterwards);

  componentDidMount() {
    super.componentDidMount();
    this.viewModel.start();
  }

  onBackPressed = () => {
    this.viewModel.onAbort();
    return true;
  };

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.onGoBack();
  }

  analyze() {
    return 'createTeam';
  }

  render() {
    const { viewModel } = this;
    const { form, change } = viewModel;
    const unchangeable = <FieldHint text={I18n.t('social_create_team_warning')} />;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('social_create_team')} onBackClick={viewModel.onAbort} />
        <KeyboardScrollView
          bounces={false}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          bottomOffset={96}
          contentContainerStyle={styles.content}
        >
          <FormSection
            title={I18n.t('social_create_basic_info_team_logo')}
            action={I18n.t('btn_edit')}
            onAction={viewModel.onAvatarClicked}
          >
            <Avatar isTeam gradient source={{ uri: viewModel.avatar }} style={styles.logo} />
          </FormSection>
          <FormSection inset title={I18n.t('social_create_basic_info_team_name')}>
            <CheckedInput field={viewModel.name} placeholder={I18n.t('social_create_basic_info_team_name_pop_title')} />
            {unchangeable}
          </FormSection>
          <FormSection inset title={I18n.t('social_create_basic_info_team_url')}>
            <Text style={styles.url}>{viewModel.teamUrl}</Text>
            <CheckedInput field={viewModel.url} placeholder="" label={I18n.t('social_create_basic_info_team_url')} />
            {unchangeable}
          </FormSection>
          <FormSection title={I18n.t('social_create_basic_info_team_game')}>
            <Nav
              clickable
              underline={16}
              title={I18n.t('fight_booking_title_game')}
              text={viewModel.gameName}
              touchProps={{ onPress: viewModel.onGameClicked }}
            />
            <Picker
              id={PICKER_ID.PLATFORM}
              title={I18n.t('me_playercard_platform')}
              clickable={viewModel.platforms.length > 1}
              options={viewModel.platforms}
              selected={viewModel.platform}
              onSelected={({ ID }) => change({ platformCode: ID })}
              onOpen={report('platform')}
            />
            <Picker
              id={PICKER_ID.SERVER}
              title={I18n.t('social_create_basic_info_team_server')}
              clickable={viewModel.servers.length > 1}
              options={viewModel.servers}
              selected={viewModel.server}
              onSelected={({ code }) => change({ serverCode: code })}
              onOpen={report('selectGameServer')}
            />
            <View style={styles.hint}>{unchangeable}</View>
          </FormSection>
          <FormSection title={I18n.t('team_info_intention')}>
            <Radio
              options={intentionOptions()}
              selected={form.intention}
              onSelectChanged={({ ID }) => change({ intention: ID })}
            />
          </FormSection>
          <FormSection inset title={I18n.t('team_info_about_team')}>
            <TextBox
              value={form.about}
              placeholder={I18n.t('team_info_about_team_placeholder')}
              onPress={viewModel.onAboutPress}
            />
          </FormSection>
          <FormSection title={I18n.t('team_info_scrim_fund_more_balance')}>
            <Picker
              id={PICKER_ID.REION}
              title={I18n.t('social_create_club_region')}
              options={viewModel.regions}
              selected={viewModel.region}
              onSelected={({ ID }) => change({ countryCode: ID })}
              onOpen={report('selectRegoin')}
            />
            <Picker
              id={PICKER_ID.TIMEZONE}
              title={I18n.t('social_create_basic_info_team_timezone')}
              options={viewModel.timezones}
              selected={viewModel.timezone}
              onSelected={({ ID }) => change({ timezone: ID })}
              onOpen={report('selectTimeZone')}
            />
            <Picker
              id={PICKER_ID.LANGUAGE}
              title={I18n.t('lang')}
              options={viewModel.languages}
              selected={viewModel.language}
              onSelected={({ code }) => change({ languageCode: code })}
              onOpen={report('selectLanguage')}
            />
            <Switch
              text={I18n.t('team_recruiting_open_recruiting')}
              enable={form.isRecruiting}
              onToggle={(isRecruiting) => change({ isRecruiting })}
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

const report = (word: string) => () => ScreenTracker.send(word);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  content: { paddingBottom: space.xxl },
  logo: { width: 100, height: 100, alignSelf: 'center' },
  url: { ...type.small, marginBottom: space.s, color: color.textSecondary },
  hint: { paddingHorizontal: space.l },
  save: { height: 44, margin: space.l, marginTop: space.xxl },
});
