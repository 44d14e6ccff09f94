import { AppManager } from '../../core/app/AppManager';
import { MemberAvatarInfo } from '../../core/records/AvatarInfo';
import { WallService } from '../WallService';
import { encodePostText, type Mention } from './encodePostText';
import { findTrigger, type TriggerLocation } from './mentionTrigger';

type Id = number | string;

/** A member who can be mentioned. */
export interface MentionCandidate extends Mention {
  id: Id;
  /** Address of the picture. */
  avatar: string | null;
}

const PAGE_SIZE = 20;

/** Mentions in comments, and the members who can be mentioned. */
export const MentionHelper = {
  /** Puts a marker in place of each picked "@nickname". The ids are those of the members who stand in the text. */
  handleMentions(mentions: readonly Mention[], text: string): { content: string; mentionMemberIDs: Id[] } {
    const { content, mentionMemberIDs } = encodePostText(text, mentions);
    return { content, mentionMemberIDs };
  },

  /** Puts the picked member in place of the "@" that the text ends with, and of what was typed after it. */
  addMention(text: string, { nickname }: { nickname: string }, triggerLocation?: TriggerLocation): string {
    const start = findTrigger(text, '@', triggerLocation);
    const isTyping = start >= 0 && !/\s/.test(text.slice(start));
    return `${isTyping ? text.slice(0, start) : text}@${nickname} `;
  },

  /** `ref` and `refId` say whose members they are. Without an answer there are none. */
  async queryMentionList(targetType: string, ref: string, refId: Id, keyword = '', page = 1) {
    const found = await WallService.queryMentionList(targetType, ref, refId, keyword, page, PAGE_SIZE);
    const members = found.members.map(
      (member): MentionCandidate => ({
        id: member.id,
        username: member.urlKey,
        nickname: member instanceof MemberAvatarInfo ? member.nickname : member.name,
        avatar: AppManager.addressOf(member.logo),
      }),
    );
    return { members, pages: found.pages };
  },
};
