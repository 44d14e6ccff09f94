interface Inviting {
  members: ReadonlySet<number>;
  invited: ReadonlySet<number>;
  applicants: ReadonlySet<number>;
}

/** Where somebody stands with a team or club that can invite them. */
export function invitationStatus({ members, invited, applicants }: Inviting, id: number) {
  if (members.has(id)) return 'already';
  if (invited.has(id)) return 'invited';
  return applicants.has(id) ? 'applying' : 'invite';
}
