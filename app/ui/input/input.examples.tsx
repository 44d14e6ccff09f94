import * as React from 'react';
import { View } from 'react-native';
import { ValidatorFactory, ValidatorType } from '../../core/validators/ValidatorFactory';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { Portal } from '../popup/Portal';
import { InlineSearchBar } from './InlineSearchBar';
import { Action, InputField, type TextInputRef } from './InputField';
import { SocialMediaLinksModal } from './SocialMediaLinksModal';
import { toValidationResult } from './validation';

const column = { gap: 16 };
const nameRules = ValidatorFactory.get(ValidatorType.Username);
const checkName = (text: string) => toValidationResult(nameRules.validate(text));

/** Type a short name: the failing rule stands under the field, all rules over the page. Return goes to the next field. */
function SignUp() {
  const [name, setName] = React.useState('');
  const [pass, setPass] = React.useState(false);
  const email = React.useRef<TextInputRef>(null);
  return (
    <View style={column}>
      <InputField
        textLeft
        placeholder="Username"
        autoComplete="username"
        textContentType="username"
        toolTipTitle="Your name needs"
        value={name}
        onChange={setName}
        validator={checkName}
        onValidate={setPass}
        nextField={email}
        action={name ? Action.Clear : null}
        onAction={() => {
          setName('');
          setPass(false);
        }}
      />
      <InputField
        ref={email}
        textLeft
        placeholder="E-mail"
        autoComplete="email"
        textContentType="emailAddress"
        inputMode="email"
      />
      <PrimaryButton text="Sign up" disabled={!pass} style={{ height: 44 }} />
    </View>
  );
}

function SocialLinks() {
  const [enable, setEnable] = React.useState(false);
  const [link, setLink] = React.useState('');
  const close = () => setEnable(false);
  return (
    <View style={column}>
      <PrimaryButton text={link || 'Add a link'} onClick={() => setEnable(true)} style={{ height: 44 }} />
      <Portal name="social-links">
        <SocialMediaLinksModal
          key="social-links"
          enable={enable}
          onClose={close}
          onDiscard={close}
          onMaskClick={close}
          onSave={({ key, value }) => {
            setLink(`${key}: ${value}`);
            close();
          }}
        />
      </Portal>
    </View>
  );
}

export default [
  { name: 'Input fields: a name with rules', render: () => <SignUp /> },
  {
    name: 'Input fields: states',
    render: () => (
      <View style={column}>
        <InputField placeholder="Centred" />
        <InputField textLeft placeholder="Password" secureTextEntry autoComplete="current-password" />
        <InputField textLeft value="Benutzername mit dreißig Zeich" action={Action.Submit} />
        <InputField textLeft value="Remove" action={Action.Remove} isError />
        <InputField
          textLeft
          value="名前"
          error
          tips="Der Name muss zwischen fünf und sechzehn Zeichen lang sein und darf keine Leerzeichen enthalten."
        />
      </View>
    ),
  },
  {
    name: 'Search bar in a page',
    render: () => (
      <View style={column}>
        <InlineSearchBar />
        <InlineSearchBar defaultValue="ダークソウル" />
      </View>
    ),
  },
  { name: 'Social links', render: () => <SocialLinks /> },
];
