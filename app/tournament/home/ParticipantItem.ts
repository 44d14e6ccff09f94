import { AppManager } from '../../core/app/AppManager';
import { showUserCard } from '../../core/navigation/commonPages';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import type { TeamPlayer, TournamentPlayer, TournamentTeam } from '../TournamentParticipants';

/** The row of a registered team. */
export class TournamentTeamItem {
  readonly id: string | number;
  readonly avatar: string;
  readonly name: string;
  readonly players: readonly TeamPlayer[];

  constructor({ id, logo, name, players }: TournamentTeam) {
    this.id = id;
    this.avatar = AppManager.getAbsoluteURL(logo);
    this.name = name;
    this.players = players;
  }

  get memberAvatars(): string[] {
    return this.players.map(({ avatar }) => AppManager.getAbsoluteURL(avatar));
  }

  onClick = () => {
    const { name: teamName, players } = this;
    openPage(APP_STACK.TournamentTeamMembers, { teamName, players });
  };
}

/** The row of somebody who takes part, alone or in a team. */
export class TournamentMemberItem {
  readonly id: string | number;
  readonly avatar: string;
  readonly name: string;
  readonly username: string;

  constructor({ id, avatar, nickname, username }: TournamentPlayer | TeamPlayer) {
    this.id = id;
    this.avatar = AppManager.getAbsoluteURL(avatar);
    this.name = nickname;
    this.username = username;
  }

  onClick = () => showUserCard(this.username);
}
