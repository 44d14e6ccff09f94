import { TeamPersonRow } from '../../team/members/TeamPersonRow';
import { AcceptRemoveFooter } from '../../ui/list/AcceptRemoveFooter';
import type { ClubMemberRequestViewModel } from './ClubMemberRequestViewModel';

/** Somebody who wants to join, with both answers. */
export const ClubMemberRequestRow = ({ item }: { item: ClubMemberRequestViewModel }) => (
  <TeamPersonRow
    item={item}
    footer={<AcceptRemoveFooter onRemoveClick={item.onDeclineClick} onAcceptClick={item.onAcceptClick} />}
  />
);
