import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { InputField } from '../input/InputField';
import { Text } from '../Text';
import { color } from '../theme';
import { BlockTextInput } from './BlockTextInput';
import { FieldHint } from './FieldHint';
import { FormBlocks } from './FormBlocks';
import { FormSection } from './FormSection';
import { TextBox } from './TextBox';

const { InputBlock, Label, Nav, Switch, DescSwitch, Picker, TagPicker, Radio, ImagePicker } = FormBlocks;

const platforms = ['PC', 'Mobile', 'Arcade', 'PS', 'Switch', 'Xbox'].map((name, ID) => ({ ID, name }));
const names = [
  'Verteidigungsministerium',
  'ドラゴンスレイヤー',
  'Rank',
  'Chill',
  'Night owl',
  'No voice chat',
  'Weekends',
  'Coach',
];
const moods = names.map((name, ID) => ({ ID, name }));
const countries = Array.from({ length: 250 }, (_, ID) => ({ ID, name: `Country ${ID + 1}` }));
const sides = [
  { ID: 'open', name: 'Open to everyone' },
  { ID: 'invited', name: 'Nur auf Einladung' },
];

function Rows() {
  const [text, setText] = React.useState('');
  const [on, setOn] = React.useState(true);
  const [platform, setPlatform] = React.useState<(typeof platforms)[number] | null>(null);
  const [country, setCountry] = React.useState<(typeof countries)[number] | null>(null);
  const [tags, setTags] = React.useState(moods.slice(0, 2));
  const [side, setSide] = React.useState('open');
  return (
    <View>
      <InputBlock title="Introduction" blockProps={{ value: text, onChangeText: setText, placeholder: 'Say hello' }} />
      <Label text="Mitgliederverwaltung" underline={16}>
        <Text>12</Text>
      </Label>
      <Nav title="Region" text="Österreich und deutschsprachige Schweiz" clickable underline={{ left: 16, right: 0 }} />
      <Switch text="Nachrichten von Unbekannten erlauben" enable={on} onToggle={setOn} />
      <DescSwitch title="公開" text="チームは検索に表示されます" enable={!on} onToggle={(enable) => setOn(!enable)} />
      <Picker id="platform" title="Platform" options={platforms} selected={platform} onSelected={setPlatform} />
      <Picker id="country" title="Country" options={countries} selected={country} onSelected={setCountry} />
      <TagPicker
        id="moods"
        title="Hashtags"
        trayTitle="Choose hashtags"
        limit={3}
        options={moods}
        tags={tags}
        onTagsChanged={setTags}
      />
      <Radio options={sides} selected={side} onSelectChanged={({ ID }) => setSide(ID)} />
      <ImagePicker title="Proof" max={1} />
    </View>
  );
}

/** The parts of a form as pages put them together; the name has an error. */
function NewClub() {
  const [name, setName] = React.useState('W5');
  const tooShort = name.length < 3;
  return (
    <View>
      <FormSection inset title={I18n.t('social_create_club_name')}>
        <InputField
          textLeft
          placeholder={I18n.t('social_create_club_name_placeholder')}
          value={name}
          onChange={setName}
          error={tooShort}
          tips={I18n.t('social_create_basic_info_team_name_error3')}
          style={tooShort && { borderColor: color.error }}
        />
        <FieldHint text={I18n.t('social_create_team_warning')} />
      </FormSection>
      <FormSection title={I18n.t('social_create_club_interested_game')} action={I18n.t('btn_add')}>
        <Label text="Farsight Arena" underline={16} />
        <Label text="Last Signal" />
      </FormSection>
      <FormSection inset title={I18n.t('social_create_club_tagline')}>
        <TextBox placeholder={I18n.t('social_create_club_tagline_placeholder')} />
      </FormSection>
      <PrimaryButton text={I18n.t('btn_save')} disabled={tooShort} style={styles.save} />
    </View>
  );
}

const styles = StyleSheet.create({ save: { height: 44, margin: 16, marginTop: 32 } });

export default [
  { name: 'A form', wide: true, render: () => <NewClub /> },
  { name: 'Form rows', wide: true, render: () => <Rows /> },
  { name: 'Boxed text input', render: () => <BlockTextInput placeholder="Your suggestion" /> },
];
