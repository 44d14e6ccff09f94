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
    await this.read(unknown);
  }

  private async read(ids: readonly string[]): Promise<void> {
    try {
      const entries = await AvatarService.getAvatarList('member', ids);
      this.add(ids.map((id) => [id, entries[id] ?? null]));
    } catch {
      // One suspended account refuses the whole list: then each is asked for alone.
      if (ids.length > 1) await Promise.all(ids.map((id) => this.read([id])));
    }
  }

  @action private add(people: readonly (readonly [string, AvatarEntry | null])[]) {
    this.people = new Map([...this.people, ...people]);
  }
}
