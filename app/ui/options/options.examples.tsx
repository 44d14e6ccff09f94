import { I18n } from '../../core/texts/I18n';
import { Theme } from '../theme';
import { OptionPickerList } from './OptionPickerList';

const options = ['Latest first', 'Älteste zuerst', '名前順'].map((name, ID) => ({ ID, name }));

const list = (theme: Theme) => () => (
  <OptionPickerList enable theme={theme} title={I18n.t('a11y_sort')} options={options} value={options[1]} />
);

export default [
  { name: 'Options in a card, dark', height: 340, render: list(Theme.Dark) },
  { name: 'Options in a card, light', height: 340, render: list(Theme.Light) },
];
