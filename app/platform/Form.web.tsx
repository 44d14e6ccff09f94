import * as React from 'react';
import { StyleSheet } from 'react-native';
import type { FormProps } from './Form';

/** A real form: the browser offers to fill it in, and to keep the password once it was sent. */
export function Form({ onSubmit, username, style, children, ref }: FormProps) {
  const form = React.useRef<HTMLFormElement>(null);
  React.useImperativeHandle(ref, () => ({ submit: () => form.current?.requestSubmit() }));
  return (
    <form
      ref={form}
      noValidate
      onSubmit={(event) => {
        event.preventDefault();
        onSubmit();
      }}
      onMouseDown={keepFocus}
      style={{ display: 'flex', flexDirection: 'column', margin: 0, ...(StyleSheet.flatten(style) as object) }}
    >
      {username && <input type="text" autoComplete="username" value={username} readOnly hidden />}
      {children}
    </form>
  );
}

/**
 * A button takes the focus when it is pressed. What hangs on the focused field would fold away and move the button from
 * under the finger before the press is complete. On phones the field keeps the focus too.
 */
function keepFocus(event: React.MouseEvent) {
  const target = event.target as Element;
  if (target.closest('button, a, [role=checkbox], [role=link]')) event.preventDefault();
}

void ({ Form } satisfies typeof import('./Form'));
