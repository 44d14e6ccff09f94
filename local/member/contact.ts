import type { Endpoints } from '../core/endpoints';
import { Refusal, UNUSABLE_REQUEST } from '../core/Refusal';
import { isRecord } from '../core/received';
import { signedIn } from '../core/tokens';
import { worldPart } from '../core/World';
import { storePicture } from '../images/uploads';

/** What members wrote to the support, newest first; the local page shows it. */
export const requests = worldPart((): Record<string, unknown>[] => []);

export const contactEndpoints: Endpoints = {
  'POST /api/contactus002': (call) => {
    const kind = call.text('sys_type');
    const email = call.text('issuer_email');
    call.text('issue_details');
    call.text('client_os');
    call.text('client_version');
    const images = call.files('images');
    if (images.length > 2) throw new Refusal(UNUSABLE_REQUEST, 'two pictures at most');
    if (kind === 'delete-account') {
      const member = signedIn(call);
      if (member.email !== email) throw new Refusal(UNUSABLE_REQUEST, 'this is the address of another account');
      member.standing = 'leaving';
    }
    const pictures = images.map((image) => storePicture(call.world, image).uri);
    requests(call.world).unshift({ ...(isRecord(call.body) && call.body), pictures });
    return { contact_us_id: requests(call.world).length };
  },
};
