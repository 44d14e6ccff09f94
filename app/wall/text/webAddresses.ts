export interface WebAddress {
  /** Where it begins in the text. */
  offset: number;
  /** As it is written. */
  text: string;
  /** What can be opened: the text, with a scheme where it has none. */
  url: string;
}

/**
 * Where an address begins: with a scheme, with "www.", or with a domain that a path or a common ending follows. What
 * belongs to a mail address or to a longer word is none.
 */
const BEGINNING =
  /(?<![\w@.-])(?:https?:\/\/|www\d{0,3}\.|[a-z0-9][a-z0-9.-]{0,250}\.(?:[a-z]{2,24}\/|(?:com|org|net)(?![\w@-]|\.\w)))/gi;

/** What ends an address, Asian punctuation included: no blank stands in front of that. */
const BODY = /[^\s<>"“”«»、。，！？；：（）「」『』【】《》]*/y;

/** Closes a sentence, not an address. */
const CLOSING = new Set('.,;:!?\'"`’‘*_~|');

/** The web addresses in a text, in their order. Takes time in proportion to its length, whatever stands in it. */
export function findWebAddresses(text: string): WebAddress[] {
  const found: WebAddress[] = [];
  BEGINNING.lastIndex = 0;
  for (let match = BEGINNING.exec(text); match; match = BEGINNING.exec(text)) {
    const offset = match.index;
    BODY.lastIndex = offset;
    const address = withoutClosing(BODY.exec(text)?.[0] ?? '');
    if (address.length < match[0].length || !isAddress(address)) continue;
    found.push({ offset, text: address, url: withScheme(address) });
    BEGINNING.lastIndex = offset + address.length;
  }
  return found;
}

const withScheme = (address: string) => (/^https?:\/\//i.test(address) ? address : `http://${address}`);

/** Without the punctuation after it, and without brackets that were open before it. */
function withoutClosing(address: string): string {
  const open = { ')': 0, ']': 0 };
  for (const letter of address) {
    if (letter === '(') open[')'] += 1;
    else if (letter === '[') open[']'] += 1;
    else if (letter === ')' || letter === ']') open[letter] -= 1;
  }
  let end = address.length;
  for (; end > 0; end--) {
    const last = address.charAt(end - 1);
    if ((last === ')' || last === ']') && open[last] < 0) open[last] += 1;
    else if (!CLOSING.has(last)) break;
  }
  return address.slice(0, end);
}

function isAddress(address: string): boolean {
  try {
    return new URL(withScheme(address)).hostname !== '';
  } catch {
    return false;
  }
}
