import * as React from 'react';
import { View } from 'react-native';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { Theme } from '../theme';
import { FormSelect } from './FormSelect';
import { OptionSelectTray, type OptionSelectTrayHandle } from './OptionSelectTray';

const options = ['Latest first', 'Älteste zuerst', '名前順'].map((name, ID) => ({ ID, name }));

function Select({ theme }: { theme: Theme }) {
  const [value, setValue] = React.useState<{ ID: string | number; name: string } | null>(null);
  return <FormSelect theme={theme} options={options} value={value} onChange={setValue} placeholder="Sort by" />;
}

function Bracket() {
  const tray = React.useRef<OptionSelectTrayHandle>(null);
  const [chosen, setChosen] = React.useState<string | number>(0);
  return (
    <View style={{ flex: 1 }}>
      <PrimaryButton text="Open the tray" onClick={() => tray.current?.open()} style={{ height: 44 }} />
      <OptionSelectTray
        ref={tray}
        title="Bracket"
        list={options.map((option) => ({ ...option, isSelect: option.ID === chosen }))}
        onBack={() => tray.current?.close()}
        onItemClick={({ ID }) => {
          setChosen(ID);
          tray.current?.close();
        }}
      />
    </View>
  );
}

export default [
  {
    name: 'Select fields',
    render: () => (
      <View style={{ gap: 16 }}>
        <Select theme={Theme.Light} />
        <Select theme={Theme.Dark} />
        <FormSelect disabled placeholder="Disabled" />
        <FormSelect error tips="Bitte wähle eine Möglichkeit aus" />
      </View>
    ),
  },
  { name: 'Tray over a page in use', height: 420, render: () => <Bracket /> },
];
