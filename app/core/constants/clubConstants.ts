/** Entries of the menu on a club's card and page. */
export const MenuType = {
  Report: 'report',
  Block: 'block',
  LeaveClub: 'leave club',
} as const;
