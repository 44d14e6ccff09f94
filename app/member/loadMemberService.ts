import { HttpError } from '../core/requests/errors';

/** The first pages stand before the services behind them are loaded. In the browser that needs the network. */
export const loadMemberService = () =>
  import('./MemberService').then(
    ({ MemberService }) => MemberService,
    (cause) => {
      throw new HttpError('the services could not be loaded', null, null, { cause });
    },
  );
