import { type Member, memberAvatar } from '../core/members';

/** Whoever has left or is leaving has no name and no page any more. */
export function authorRecord(author: Member) {
  const { id, name, url_key, logo_image } = memberAvatar(author);
  return author.standing === 'leaving'
    ? { id, name: '—', url_key: '', logo_image: null }
    : { id, name, url_key, logo_image };
}

export function countReactions(reactions: ReadonlyMap<number, string>): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const kind of reactions.values()) counts[kind] = (counts[kind] ?? 0) + 1;
  return counts;
}
