import { BaseService } from '../core/requests/BaseService';
import { VideoRequests } from './VideoRequests';

/** Knows the title, length and picture of videos elsewhere. */
class VideoApiClass extends BaseService {
  info = (type: string, provider: string, address: string) =>
    this.runRequest(new VideoRequests.Info(type, provider, address));
}

export const VideoApi = new VideoApiClass();
