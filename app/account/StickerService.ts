import { ApiRequest } from '../core/requests/ApiRequest';
import { BaseService } from '../core/requests/BaseService';

class StickerServiceClass extends BaseService {
  loadConfig = async () => {
    await this.runRequest(new ApiRequest('get', '/api/chat/view-user', true));
  };
}

export const StickerService = new StickerServiceClass();
