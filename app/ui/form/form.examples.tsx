import * as React from 'react';
import { View } from 'react-native';
import { Text } from '../Text';
import { BlockTextInput } from './BlockTextInput';
import { FormBlocks } from './FormBlocks';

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

export default [
  { name: 'Form rows', wide: true, render: () => <Rows /> },
  { name: 'Boxed text input', render: () => <BlockTextInput placeholder="Your suggestion" /> },
];
