import { readList } from '../utils/kinds';

interface StoredType<Item> {
  deserialize(stored: never): Item;
}

/** The records of a list that `GlobalStore` keeps as texts. A damaged one is left out. */
export const readStored = <Item>(texts: readonly string[], type: StoredType<Item>): Item[] =>
  readList(texts, (text: string) => type.deserialize(JSON.parse(text) as never));
