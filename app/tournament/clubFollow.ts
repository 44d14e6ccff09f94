type Follow = (clubId: string | number, isFollow: boolean) => Promise<unknown>;

let follow: Follow | null = null;

/** Clubs stand above tournaments and can't be imported here: the shell hands in how one is followed. */
export function provideClubFollow(value: Follow) {
  follow = value;
}

export async function followClub(clubId: string | number, isFollow: boolean): Promise<void> {
  if (!follow) throw new Error('Nobody has said how a club is followed');
  await follow(clubId, isFollow);
}
