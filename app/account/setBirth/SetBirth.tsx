import { Page } from '../../core/navigation/Page';
import { BirthdayPicker } from '../form/BirthdayPicker';
import { type SetBirthParams, SetBirthViewModel } from './SetBirthViewModel';

export class SetBirth extends Page<SetBirthParams> {
  private readonly viewModel = new SetBirthViewModel(this.params);

  analyze() {
    return 'signupBirthday';
  }

  render() {
    return <BirthdayPicker viewModel={this.viewModel} onSave={this.viewModel.onSave} onBack={this.goBack} />;
  }
}
