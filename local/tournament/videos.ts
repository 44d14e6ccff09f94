import type { VideoRequests } from '../../app/tournament/VideoRequests';
import type { Answer, Endpoints } from '../core/endpoints';
import { checksum } from '../core/pictures';
import { Refusal } from '../core/Refusal';
import { signedIn } from '../core/tokens';

const DURATIONS = ['PT1H2M3S', '28s', 'PT15M33S', '3h8m33s'];

export const videoEndpoints: Endpoints = {
  'GET /api/video/info': (call): Answer<typeof VideoRequests.Info> => {
    signedIn(call);
    const [type = '', provider = '', address = ''] = ['video_type', 'video_provider', 'video_url'].map((name) =>
      call.query(name),
    );
    if (address.endsWith('gone')) throw new Refusal('S9910', 'the video was deleted');
    const sum = checksum(address);
    // Twitch leaves the size of the picture to whoever shows it.
    const size = provider === 'twitch' ? '-{width}x{height}' : '';
    return {
      title: address.split(/[/=]/).at(-1) ?? address,
      uri: address,
      thn_uri: `${call.origin}/images/photos/video-${sum % 97}${size}.jpg`,
      width: 640,
      height: 360,
      descr: null,
      duration: type === 'stream' ? null : DURATIONS[sum % DURATIONS.length],
      view_count: sum % 90_000,
      published_at: call.world.hoursAgo(sum % 900),
      video_type: type,
      video_provider: provider,
    };
  },
};
