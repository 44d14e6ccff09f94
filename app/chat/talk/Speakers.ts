import { action, observableRef } from 'mobx';
import type { AvatarEntry } from '../AvatarApi';
import { AvatarService } from '../AvatarService';
import type { ChatSender } from '../ChatRecords';

/** How the main server names whoever speaks in a conversation, by their ids: at the chat service anybody can take any nickname. */
export class Speakers {
  @observableRef private accessor people: ReadonlyMap<string, AvatarEntry | null> = new Map();

  /** Nothing until it is known. */
  find(sender: ChatSender | null): AvatarEntry | null {
    return this.people.get(sender?.id ?? '') ?? null;
  }

  async learn(ids: readonly string[]) {
    const unknown = [...new Set(ids)].filter((id) => !this.people.has(id));
    if (unknown.length === 0) return;
    this.add(unknown.map((id) => [id, null]));
    const entries = await AvatarService.findAvatars('member', unknown);
    this.add(unknown.map((id) => [id, entries[id] ?? null]));
  }

  @action private add(people: readonly (readonly [string, AvatarEntry | null])[]) {
    this.people = new Map([...this.people, ...people]);
  }
}
