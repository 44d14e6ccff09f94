import * as React from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { Form, type FormHandle } from '../../platform/Form';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { space } from '../../ui/theme';

interface AccountFormProps {
  canSend: boolean;
  onSend: () => void;
  /** Whose password is asked for, where no field says so. */
  username?: string | null;
  children: React.ReactNode;
}

interface Sending {
  canSend: boolean;
  send: () => void;
}

const FormContext = React.createContext<Sending>({ canSend: false, send: () => {} });

/** What the last field's return key and the button do. */
export const useForm = () => React.useContext(FormContext);

/** The fields of a page and the one way in which they are sent. */
export function AccountForm({ canSend, onSend, username, children }: AccountFormProps) {
  const form = React.useRef<FormHandle>(null);
  const submit = () => {
    // The layer over a busy app takes touches, but not the return key of a phone's keyboard.
    if (!canSend || GlobalStore.isShowBusyCursor) return;
    Keyboard.dismiss();
    onSend();
  };
  return (
    <FormContext.Provider value={{ canSend, send: () => form.current?.submit() }}>
      <Form ref={form} onSubmit={submit} username={username} style={styles.form}>
        {children}
      </Form>
    </FormContext.Provider>
  );
}

export function SendButton({ text }: { text: string }) {
  const { canSend, send } = useForm();
  return <PrimaryButton text={text} disabled={!canSend} onClick={send} fontStyle={styles.text} style={styles.button} />;
}

const styles = StyleSheet.create({
  form: { gap: space.m },
  button: { height: 44, marginTop: space.s },
  text: { fontSize: 16, lineHeight: 22 },
});
