import { ApiRequest } from '../../core/requests/ApiRequest';
import { pathSegment } from '../../core/requests/pathSegment';
import type { AboutMeJSON } from './AboutMeInfo';
import type { AccomplishmentJSON } from './Accomplishment';
import type { ExperienceJSON } from './Experience';
import type { MemberBannerJSON } from './MemberBanner';
import type { MemberEventJSON } from './MemberEvent';
import type { TraitJSON } from './Trait';

export class QueryBannerInfo extends ApiRequest<MemberBannerJSON> {
  constructor(username: string) {
    super('get', `/api/v2/member/${pathSegment(username)}/banner-info`, true);
  }
}

export class QueryAboutMe extends ApiRequest<AboutMeJSON> {
  constructor(username: string) {
    super('get', `/api/v2/member/${pathSegment(username)}/about-me`);
  }
}

interface AccomplishmentsReply {
  experiences?: readonly AccomplishmentJSON[] | null;
  match_count?: number;
}

export class QueryAccomplishmentList extends ApiRequest<AccomplishmentsReply> {
  override readonly isWrite = false;

  constructor(memberId: number) {
    super('post', '/api/v2/member/accomplishment-list');
    this.addData({ member_id: memberId });
  }
}

export class QueryExperienceList extends ApiRequest<{ member_experience_list?: readonly ExperienceJSON[] | null }> {
  constructor(username: string) {
    super('get', `/api/v2/member/${pathSegment(username)}/experience`);
  }
}

export class QueryTraitList extends ApiRequest<{ trait_list?: readonly TraitJSON[] | null }> {
  constructor(username: string) {
    super('get', `/api/v2/member/${pathSegment(username)}/trait-list`, true);
  }
}

interface EventsReply {
  events?: readonly MemberEventJSON[] | null;
}

export class QueryRecentEvents extends ApiRequest<EventsReply> {
  override readonly isWrite = false;

  constructor() {
    super('post', '/api/v2/member/event-recent-list', true);
  }
}

export class QueryHistoricalEvents extends ApiRequest<EventsReply> {
  override readonly isWrite = false;

  constructor(start: string, end: string) {
    super('post', '/api/v2/member/event-history-list', true);
    this.addData({ event_type: 'all', filter_start_at: start, filter_end_at: end });
  }
}
