import { FlatList, StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { NavBar } from '../../ui/bars/NavBar';
import { color } from '../../ui/theme';
import type { TeamPlayer } from '../TournamentParticipants';
import { TournamentMemberItem } from './ParticipantItem';
import { TournamentMemberRow } from './TournamentMemberRow';

type TournamentTeamMembersParams = { teamName: string; players?: readonly TeamPlayer[] };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TournamentTeamMembers]: TournamentTeamMembersParams;
  }
}

export class TournamentTeamMembersViewModel {
  readonly teamName: string;
  readonly members: readonly TournamentMemberItem[];

  constructor({ teamName, players = [] }: TournamentTeamMembersParams) {
    this.teamName = teamName;
    this.members = players.map((player) => new TournamentMemberItem(player));
  }
}

/** The players of a team that takes part. */
export class TournamentTeamMembers extends Page<TournamentTeamMembersParams> {
  private readonly viewModel = new TournamentTeamMembersViewModel(this.params);

  render() {
    const { teamName, members } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={teamName} onBackClick={this.goBack} />
        <FlatList
          data={members}
          keyExtractor={keyOf}
          renderItem={renderMember}
          bounces={false}
          showsVerticalScrollIndicator={false}
        />
      </View>
    );
  }
}

const keyOf = ({ id }: TournamentMemberItem) => String(id);

const renderMember = ({ item: { avatar, name, onClick } }: { item: TournamentMemberItem }) => (
  <TournamentMemberRow avatar={avatar} name={name} onClick={onClick} />
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });
