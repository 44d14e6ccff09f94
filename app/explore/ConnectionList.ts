import type { AppEvent } from '../core/events/AppEvent';
import { PagedList } from '../core/lists/PagedList';
import type { MemberService } from '../member/MemberService';
import { ConnectionViewModel } from '../player/ConnectionViewModel';

/** Teams and clubs of a member, page by page. */
export class ConnectionList extends PagedList<ConnectionViewModel> {
  constructor(memberId: number, read: (page: number) => ReturnType<typeof MemberService.queryTeamConnections>) {
    super(
      async (page) => {
        const { connections, ...meta } = await read(page);
        return { ...meta, rows: connections.map((each) => new ConnectionViewModel({ ...each, memberId })) };
      },
      ({ key }) => key,
    );
  }

  onEvent = (event: AppEvent) => this.patch((row) => (row.onEvent(event) ? row : null));
}
