import { AppManager } from '../../core/app/AppManager';
import { PagedList } from '../../core/lists/PagedList';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { oneAtATime, outlastDoubleTap } from '../../core/utils/async';
import { BLOCK_REF, type BlockEntry, BlockService } from '../../member/BlockService';

export interface BlockedItem {
  id: string | number;
  name: string;
  avatar: string;
  isOfficial: boolean;
}

/** What can be unblocked, in the order of the tabs. */
const KINDS = {
  [BLOCK_REF.MEMBER]: {
    blocks: () => GlobalStore.memberBlockList,
    unblock: (id: BlockedItem['id']) => BlockService.blockMember(id, false),
    toastKey: 'me_menu_block_list_unlock_player_desc',
  },
  [BLOCK_REF.TEAM]: {
    blocks: () => GlobalStore.teamBlockList,
    unblock: (id: BlockedItem['id']) => BlockService.blockTeam(id, false),
    toastKey: 'me_menu_block_list_unlock_team_desc',
  },
  [BLOCK_REF.CLUB]: {
    blocks: () => GlobalStore.clubBlockList,
    unblock: (id: BlockedItem['id']) => BlockService.blockClub(id, false),
    toastKey: 'me_menu_block_list_unlock_club_desc',
  },
};
export type UnblockableKind = keyof typeof KINDS;

/** Whom and what the member has blocked. One answer of the server fills all three lists. */
export class BlockListViewModel {
  private readonly load = oneAtATime(BlockService.getBlockList);
  readonly lists: Readonly<Record<UnblockableKind, PagedList<BlockedItem>>> = {
    member: this.listOf('member'),
    team: this.listOf('team'),
    club: this.listOf('club'),
  };
  private readonly leaving = new Set<string>();

  private listOf(kind: UnblockableKind) {
    return new PagedList(async () => {
      await this.load();
      return { rows: [...KINDS[kind].blocks().values()].map((entry) => toItem(entry as BlockEntry)), pages: 1 };
    });
  }

  /** Reads the lists anew: more may have been blocked on other pages. */
  onEnter = () => {
    for (const list of Object.values(this.lists)) void (list.isComplete ? list.refresh() : list.more());
  };

  /** A failure changes nothing: the button is still there for another try. */
  onUnlockClick = async (kind: UnblockableKind, { id, name }: BlockedItem) => {
    const key = `${kind} ${id}`;
    if (this.leaving.has(key)) return;
    this.leaving.add(key);
    try {
      await outlastDoubleTap(KINDS[kind].unblock(id));
      this.lists[kind].remove(id);
      AppManager.showSuccessToast(format(I18n.t(KINDS[kind].toastKey), name));
    } catch (error) {
      if (__DEV__) console.warn('The block could not be lifted.', error);
    } finally {
      this.leaving.delete(key);
    }
  };
}

const toItem = ({ id, type, name = '', logo_image, is_vt_official = false }: BlockEntry): BlockedItem => ({
  id,
  name,
  avatar: AppManager.getAbsoluteURL(logo_image),
  isOfficial: type === BLOCK_REF.CLUB && is_vt_official,
});
