/** One character of the stored words; characters are whole code points. */
export class TrieNode {
  private readonly children = new Map<string, TrieNode>();

  constructor(
    readonly character: string,
    public isCompleteWord = false,
  ) {}

  /** The child for the character, made when it is missing. It stays a complete word once it was one. */
  addChild(character: string, isCompleteWord = false): TrieNode {
    const child = this.children.get(character) ?? new TrieNode(character);
    child.isCompleteWord ||= isCompleteWord;
    this.children.set(character, child);
    return child;
  }

  getChild(character: string): TrieNode | null {
    return this.children.get(character) ?? null;
  }

  hasChild(character: string): boolean {
    return this.children.has(character);
  }

  /** Removes the child only when no word ends in it or goes on through it. */
  removeChild(character: string): void {
    const child = this.children.get(character);
    if (child && !child.isCompleteWord && child.children.size === 0) this.children.delete(character);
  }

  suggestChildren(): string[] {
    return [...this.children.keys()];
  }
}

const newHead = () => new TrieNode('*');

/** Finds the stored words that begin with a prefix. */
export class Trie {
  private head = newHead();

  clearAll(): void {
    this.head = newHead();
  }

  addWord(word: string): this {
    const characters = [...word];
    let node = this.head;
    characters.forEach((character, i) => {
      node = node.addChild(character, i === characters.length - 1);
    });
    return this;
  }

  /** The word goes, and with it whatever leads to no other word. */
  deleteWord(word: string): this {
    const path = [this.head];
    for (const character of word) {
      const child = path[path.length - 1].getChild(character);
      if (!child) return this;
      path.push(child);
    }
    path[path.length - 1].isCompleteWord = false;
    for (let i = path.length - 1; i > 0; i--) path[i - 1].removeChild(path[i].character);
    return this;
  }

  suggestNextCharacters(prefix: string): string[] | null {
    return this.getLastCharacterNode(prefix)?.suggestChildren() ?? null;
  }

  /** The words that begin with the prefix, itself included, in lexicographic order. */
  suggestCompleteWords(prefix: string): string[] {
    const words: string[] = [];
    const start = this.getLastCharacterNode(prefix);
    const open = start ? [{ node: start, word: prefix }] : [];
    for (let next = open.pop(); next; next = open.pop()) {
      const { node, word } = next;
      if (node.isCompleteWord) words.push(word);
      for (const character of node.suggestChildren().sort().reverse()) {
        open.push({ node: node.getChild(character) as TrieNode, word: word + character });
      }
    }
    return words;
  }

  doesWordExist(word: string): boolean {
    return this.getLastCharacterNode(word)?.isCompleteWord ?? false;
  }

  getLastCharacterNode(word: string): TrieNode | null {
    let node: TrieNode | null = this.head;
    for (const character of word) {
      node = node.getChild(character);
      if (!node) return null;
    }
    return node;
  }
}
