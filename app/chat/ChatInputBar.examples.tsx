import * as React from 'react';
import { ACTION, ChatInputBar } from './ChatInputBar';

const picture = require('../assets/onboarding/tutorial1.png');

function Written({ text = '', ...props }: { text?: string } & React.ComponentProps<typeof ChatInputBar>) {
  const [value, setValue] = React.useState(text);
  return <ChatInputBar {...props} value={value} onChangeText={setValue} submitDisabled={!value} />;
}

export default [
  { name: 'Input bar: one action, nothing written', render: () => <Written actions={[ACTION.Image]} /> },
  { name: 'Input bar: no action, written', render: () => <Written actions={[]} text="See you at eight" /> },
  {
    name: 'Input bar: folded actions, what is left to write',
    render: () => <Written text="gg" inputProps={{ maxLength: 300, showLimit: true }} />,
  },
  {
    name: 'Input bar: a picture and a long text',
    render: () => (
      <Written
        actions={[ACTION.Image]}
        preview={typeof picture === 'string' ? picture : picture.uri}
        inputProps={{ disableSticker: true }}
        text="Last season, same hall, same five. I still have the wristband and won’t take it off. Not even for the next one, and the one after that."
      />
    ),
  },
];
