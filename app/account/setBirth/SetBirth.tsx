import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import { DatePicker } from '../../platform/DatePicker';
import { NavBar } from '../../ui/bars/NavBar';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { color, space } from '../../ui/theme';
import { type SetBirthParams, SetBirthViewModel } from './SetBirthViewModel';

@observer
export class SetBirth extends Page<SetBirthParams> {
  private readonly viewModel = new SetBirthViewModel(this.params);
  private readonly today = new Date();

  analyze() {
    return 'signupBirthday';
  }

  render() {
    const { birth, isPicked, onDateChanged, onSave } = this.viewModel;
    const title = I18n.t('me_account_setting_birthday');
    return (
      <View style={styles.page}>
        <NavBar title={title} onBackClick={this.goBack} />
        <View style={styles.content}>
          <DatePicker
            value={birth}
            onChange={onDateChanged}
            maximumDate={this.today}
            locale={I18n.datepickerLocale}
            accessibilityLabel={title}
          />
          <PrimaryButton
            text={I18n.t('btn_save')}
            disabled={!isPicked}
            onClick={onSave}
            fontStyle={styles.text}
            style={styles.button}
          />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  content: { width: '100%', maxWidth: 420, alignSelf: 'center', padding: space.xl, gap: space.xl },
  button: { height: 44 },
  text: { fontSize: 16, lineHeight: 22 },
});
