import { action, compareStructural } from 'mobx';

/**
 * For a form that sends more than was changed in it: what others have changed since it was `read` goes into it before it is
 * sent, which would else undo that. What the member has changed stays.
 */
export const takeOver = action(
  <Fields extends object>(form: NoInfer<Fields>, now: Fields, read: NoInfer<Fields> = form): void => {
    for (const name of Object.keys(now) as (keyof Fields)[]) {
      if (compareStructural(form[name], read[name])) form[name] = now[name];
    }
  },
);
