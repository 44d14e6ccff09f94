import { TalkDraft } from './TalkDraft';

it.each([[[0, 1, 2]], [[2, 0, 1]]])(
  'gives texts back in the order in which they were written, whichever fails first: %j',
  async (order) => {
    const draft = new TalkDraft(`talk:${order}`);
    const failures: (() => void)[] = [];
    const ends = ['one', 'two', 'three'].map((text) => {
      draft.setInput(text);
      return draft.send(0, () => new Promise((resolve) => failures.push(() => resolve(false))));
    });
    draft.setInput('more');
    for (const index of order) {
      failures[index]?.();
      await ends[index];
    }
    expect(draft.inputMsg).toBe('one\ntwo\nthree\nmore');
    draft.takeBack((text) => text !== 'two'); // The others had arrived all the same.
    expect(draft.inputMsg).toBe('two\nmore');
  },
);
