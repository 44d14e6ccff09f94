import { base } from '../base';
import { type ContactForm, type ContactRequest, ContactUsApi } from './ContactUsApi';

export const sendToContactUs = (form: ContactForm) => base.runRequest(new ContactUsApi.SendV2(form));

/** People delete the account later, so the app signs the member out afterwards. */
export const deleteAccount = (request: ContactRequest) => base.runRequest(new ContactUsApi.DeleteAccount(request));
