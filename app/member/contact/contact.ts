import {
  DetailedError,
  HttpError,
  isRefused,
  RequestError,
  ServerError,
  SignedOutError,
} from '../../core/requests/errors';
import { I18n } from '../../core/texts/I18n';
import { base } from '../base';
import { type ContactForm, type ContactRequest, ContactUsApi } from './ContactUsApi';

export const sendToContactUs = (form: ContactForm) => send(new ContactUsApi.SendV2(form), form);

/** People delete the account later, so the app signs the member out afterwards. */
export const deleteAccount = (request: ContactRequest) => send(new ContactUsApi.DeleteAccount(request), request);

/** The server can't be asked what has arrived at the support. Who wrote it is told where to look before they send it again. */
async function send(
  request: InstanceType<typeof ContactUsApi.SendV2 | typeof ContactUsApi.DeleteAccount>,
  { email }: ContactRequest,
) {
  try {
    return await base.runRequest(request);
  } catch (failure) {
    if (!mayHaveArrived(failure)) throw failure;
    throw new DetailedError(I18n.t('me_contact_us_unanswered', { email }));
  }
}

/** Other failures come from the phone: a picture that can't be read, for one. */
const mayHaveArrived = (failure: unknown) =>
  [HttpError, RequestError, ServerError].some((kind) => failure instanceof kind) &&
  !(failure instanceof SignedOutError) &&
  !isRefused(failure);
