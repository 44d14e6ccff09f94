import { ApiRequest } from '../../core/requests/ApiRequest';
import { pathSegment } from '../../core/requests/pathSegment';
import type { BoundGameIdJSON } from '../../core/stores/BoundGameId';
import type { ImageInfoJSON } from '../../core/stores/ImageInfo';

export class QueryGameList extends ApiRequest<{ game_list?: readonly BoundGameIdJSON[] }> {
  constructor(username: string) {
    super('get', `/api/v2/member/${pathSegment(username)}/game-list`);
  }
}

export class QueryCustomGameCovers extends ApiRequest<{ custom_picture: Record<string, ImageInfoJSON> }> {
  constructor(username: string) {
    super('get', `/api/v2/member/${pathSegment(username)}/game/custom-picture`);
  }
}
