import { PAGE_SIZE } from '../../core/constants/socialConstants';
import type { AppEvent } from '../../core/events/AppEvent';
import { Event } from '../../core/events/Event';
import { PagedList } from '../../core/lists/PagedList';
import { ClubService } from '../ClubService';
import { ClubMemberRequestViewModel } from './ClubMemberRequestViewModel';

type Id = string | number;

/** Everybody who wants to join a club. */
export class ClubMemberRequestListViewModel {
  readonly requests: PagedList<ClubMemberRequestViewModel> = new PagedList(async (page) => {
    const { applicants, ...meta } = await ClubService.queryApplicants(
      this.clubId,
      page,
      PAGE_SIZE.CLUB_APPLICANT_LIST,
      true,
    );
    return { ...meta, rows: applicants.map((each) => new ClubMemberRequestViewModel(each, this.requests.renew)) };
  });

  constructor(private readonly clubId: Id) {}

  onClubEvent = (event: AppEvent) => {
    if (event instanceof Event.Club.UpdateMemberRequest) this.onMemberRequestUpdated(event.payload.requestId);
  };

  /** Answered requests go. */
  onMemberRequestUpdated = (requestId: Id) =>
    this.requests.patch((row) => (String(row.joinRequestId) === String(requestId) ? null : row));
}
