import { ContentType, MultipartRequest } from '../../core/requests/MultipartRequest';
import { osName, versionName } from '../../platform/device';

/** A message to the support. */
export interface ContactRequest {
  /** What it is about: a `FORM_TYPE`, or "delete-account". */
  type: string;
  email?: string | null;
  details?: string;
}

/** What the forms ask for beyond that; a form leaves out what it doesn't need. */
export interface ContactForm extends ContactRequest {
  /** Addresses of local files. */
  images?: readonly string[];
  courseBookingSerial?: string;
  scrimMatchSerial?: string;
  issuerName?: string;
  partnerName?: string;
  company?: string;
  website?: string;
  abuseType?: string;
  abuseName?: string;
  abuseReasons?: readonly string[];
  abuseId?: string;
  abuseMessage?: string;
  aubseLink?: string;
}

const commonFields = ({ type, email, details }: ContactRequest) => ({
  issuer_email: email,
  issue_details: details,
  client_os: osName(),
  client_version: versionName(),
  sys_type: type,
});

class SendV2 extends MultipartRequest {
  constructor({ images = [], ...form }: ContactForm) {
    super('post', '/api/contactus002');
    const req = {
      ...commonFields(form),
      course_booking_serial: form.courseBookingSerial || null,
      scrim_match_serial: form.scrimMatchSerial || null,
      // A company's form asks for the name of the writer, who then is the partner.
      partner_name: form.partnerName || form.issuerName || null,
      company_name: form.company || null,
      company_website: form.website || null,
      abuse_type: form.abuseType || null,
      abuse_name: form.abuseName || null,
      abuse_reasons: form.abuseReasons || null,
      abuse_id: form.abuseId || null,
      abuse_message: form.abuseMessage || null,
      abuse_link: form.aubseLink || null,
    };
    this.addPart('req', ContentType.Json, JSON.stringify(req));
    for (const image of images) this.addPart('images', ContentType.File, image, 'imagefile');
  }
}

class DeleteAccount extends MultipartRequest {
  constructor(request: ContactRequest) {
    super('post', '/api/contactus002', true);
    this.addPart('req', ContentType.Json, JSON.stringify(commonFields(request)));
  }
}

export const ContactUsApi = { SendV2, DeleteAccount };
