import type { RequestTitle } from '../TournamentDetail';

type Id = string | number;

/** A team of the member, to choose from. */
export interface TeamEntry {
  id: Id;
  name: string;
  avatar: string | null;
}

/** Somebody of a team. `nickname` is the id in the tournament's game. */
export interface MemberEntry {
  id: Id;
  name: string;
  nickname?: string | null;
  avatar: string | null;
}

/**
 * Who was picked, by member id. The order of the keys is the order everywhere, down to what is sent: whole numbers come
 * first and rise, then others as they were picked.
 */
export type MemberPick = Readonly<Record<string, MemberEntry>>;

/** What every step after the first one is told. */
export interface BasicApplicationData {
  format: { area: string; category: string; date: string };
  applier: MemberEntry;
  ticket: string;
  name: string;
  isJoinCode: boolean;
  requestTitles: readonly RequestTitle[];
  serial: Id;
  starterCount: number;
  benchCount: number;
}

/** What a team adds to that. */
export interface TeamApplication {
  team?: TeamEntry;
  starters?: MemberPick | null;
  bench?: MemberPick | null;
}

/** Whether the tournament asks for more than who takes part. */
export const hasExtraData = ({ isJoinCode, requestTitles }: BasicApplicationData) =>
  isJoinCode || requestTitles.length > 0;

export const membersOf = (pick: MemberPick | null | undefined): MemberEntry[] => Object.values(pick ?? {});
