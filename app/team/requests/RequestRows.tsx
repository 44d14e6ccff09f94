import { StyleSheet } from 'react-native';
import { ClubAvatar } from '../../ui/avatar/Avatar';
import { AcceptRemoveFooter } from '../../ui/list/AcceptRemoveFooter';
import { ItemMoreMenu } from '../../ui/list/ItemMoreMenu';
import { ListItemCard } from '../../ui/list/ListItemCard';
import { TeamPersonRow } from '../members/TeamPersonRow';
import type { RepTeamInvitationItemViewModel } from './RepTeamInvitationItemViewModel';
import type { TeamMemberRequestItemViewModel } from './TeamMemberRequestItemViewModel';

type Answerable = { onDeclineClick: () => unknown; onAcceptClick: () => unknown };

const Answers = ({ item }: { item: Answerable }) => (
  <AcceptRemoveFooter onRemoveClick={item.onDeclineClick} onAcceptClick={item.onAcceptClick} />
);

/** Somebody who asks to join. */
export const MemberRequestRow = ({ item }: { item: TeamMemberRequestItemViewModel }) => (
  <TeamPersonRow item={item} footer={<Answers item={item} />} />
);

/** A club that asks the team to represent it; one that it represents already can be left. */
export const InvitationRow = ({ item }: { item: RepTeamInvitationItemViewModel }) => (
  <ListItemCard
    id={item.id}
    name={item.name}
    subtitle={item.clubOwnerName}
    avatar={<ClubAvatar gradient source={{ uri: item.avatar }} style={styles.logo} />}
    onClick={item.onClick}
    menu={item.isAccepted && <ItemMoreMenu options={item.menuOptions} />}
    footer={!item.isAccepted && <Answers item={item} />}
  />
);

const styles = StyleSheet.create({ logo: { width: 60, height: 60 } });
