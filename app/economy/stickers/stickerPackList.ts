import type { StickerPack } from '../../chat/StickerPack';
import { PagedList } from '../../core/lists/PagedList';
import { StickerPackViewModel } from './StickerPackViewModel';

/**
 * Packs, which the server sends all at once. Each stays the same object however often they are read: what is bought on the
 * page of a pack shows in its row.
 */
export function stickerPackList(query: () => Promise<readonly StickerPack[]>) {
  const known = new Map<number, StickerPackViewModel>();
  const toRow = (pack: StickerPack) => {
    const row = known.get(pack.id) ?? new StickerPackViewModel(pack);
    row.update(pack);
    known.set(pack.id, row);
    return row;
  };
  return new PagedList(async () => ({ rows: (await query()).map(toRow), pages: 1 }));
}
