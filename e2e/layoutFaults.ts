/** In the catalogue's page. */
export const EXAMPLES = '[data-testid="example"]';

/**
 * Runs in the browser and tells what a member couldn't read or reach there: texts and controls that are cut, lie beyond the
 * window or on top of each other. What is longer than 60 letters may end in "…": some examples show just that. It looks at
 * whatever the selector names.
 */
export async function layoutFaults(selector: string): Promise<string[]> {
  // What measures its room draws again after the window has changed.
  for (let frames = 0; frames < 3; frames++) await new Promise(requestAnimationFrame);

  type Area = Pick<DOMRect, 'left' | 'right' | 'top' | 'bottom'>;
  // A Chinese or Japanese letter is as wide as two others.
  const isLong = (text: string) => text.length + (text.match(/[\u3000-\u9fff]/g)?.length ?? 0) > 60;
  const CONTROLS =
    'a, button, input, textarea, [role=button], [role=radio], [role=checkbox], [role=switch], [role=tab]';
  const faults = new Set<string>();
  if (document.documentElement.scrollWidth > innerWidth) faults.add('The page is wider than the window');

  for (const example of document.querySelectorAll(selector)) {
    const report = (what: string, fault: string) =>
      faults.add(`${example.previousSibling?.textContent}: "${what}" ${fault}`);

    /** The part of an area that is seen; none when it is scrolled or swiped away. */
    const see = (area: Area, from: Element, what: string): Area | null => {
      let { left, right, top, bottom } = area;
      // The blank at which a line breaks hangs over its end.
      const slack = getComputedStyle(from).whiteSpace === 'nowrap' ? 1 : 6;
      for (
        let around: Element | null = from;
        around && around !== example.parentElement;
        around = around.parentElement
      ) {
        const { overflowX, overflowY, textOverflow, touchAction, webkitLineClamp } = getComputedStyle(around);
        if (overflowX === 'visible' && overflowY === 'visible') continue;
        const edge = around.getBoundingClientRect();
        const isShortened = textOverflow === 'ellipsis' || webkitLineClamp !== 'none';
        const scrolls = /auto|scroll/.test(overflowX + overflowY) || touchAction === 'pan-y';
        // Letters need less than the height of their line.
        const isCut =
          left < edge.left - slack || right > edge.right + slack || top < edge.top - 4 || bottom > edge.bottom + 4;
        if (isCut && !scrolls && !(isShortened && isLong(what))) report(what, 'is cut');
        left = Math.max(left, edge.left);
        right = Math.min(right, edge.right);
        top = Math.max(top, edge.top);
        bottom = Math.min(bottom, edge.bottom);
        if (right - left < 1 || bottom - top < 1) return null;
      }
      if (left < -1 || right > innerWidth + 1) report(what, 'lies beyond the window');
      return { left, right, top, bottom };
    };

    const shown: { text: string; box: Element; layer: Element | null; lines: Area[] }[] = [];
    const nodes = document.createTreeWalker(example, NodeFilter.SHOW_TEXT);
    while (nodes.nextNode()) {
      const { parentElement: box, textContent } = nodes.currentNode;
      const text = textContent?.trim();
      if (!text || !box?.checkVisibility({ opacityProperty: true, visibilityProperty: true })) continue;
      const range = document.createRange();
      range.selectNodeContents(nodes.currentNode);
      const lines = [...range.getClientRects()].flatMap((line) => see(line, box, text) ?? []);
      shown.push({ text, box, layer: box.closest('[role=dialog]'), lines });
    }

    const overlap = (a: Area, b: Area) =>
      Math.min(a.right, b.right) - Math.max(a.left, b.left) > 2 &&
      Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top) > 4;
    shown.forEach((one, index) => {
      for (const other of shown.slice(index + 1)) {
        // A dialog covers what lies behind it.
        if (one.layer !== other.layer || one.box.contains(other.box) || other.box.contains(one.box)) continue;
        if (one.lines.some((a) => other.lines.some((b) => overlap(a, b)))) report(one.text, `lies on "${other.text}"`);
      }
    });

    const pen = document.createElement('canvas').getContext('2d');
    for (const control of example.querySelectorAll<HTMLElement>(CONTROLS)) {
      const name = control.ariaLabel ?? control.textContent ?? '';
      if (control.parentElement) see(control.getBoundingClientRect(), control.parentElement, name);
      if (!(control instanceof HTMLInputElement) || !control.placeholder || !pen) continue;
      const { font, paddingLeft, paddingRight } = getComputedStyle(control);
      pen.font = font;
      const room = control.clientWidth - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight);
      if (pen.measureText(control.placeholder).width > room + 1) report(control.placeholder, 'is cut in its field');
    }
  }
  return [...faults];
}
