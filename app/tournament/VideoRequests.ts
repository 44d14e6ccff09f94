import { ApiRequest } from '../core/requests/ApiRequest';

export interface VideoJSON {
  title?: string | null;
  uri: string;
  thn_uri?: string | null;
  width?: number | null;
  height?: number | null;
  descr?: string | null;
  duration?: string | null;
  view_count?: number | null;
  published_at?: string | null;
  video_type?: string | null;
  video_provider?: string | null;
}

class Info extends ApiRequest<VideoJSON> {
  constructor(type: string, provider: string, address: string) {
    super('get', '/api/video/info', true);
    this.addQueryMap({ video_type: type, video_provider: provider, video_url: address });
  }
}

export const VideoRequests = { Info };
