import { sharedText } from './sharedText';

// As the phones' browsers, video apps and messengers give it.
it.each([
  [{ url: 'https://a.org/x' }, 'https://a.org/x'],
  [{ text: 'https://youtu.be/abc?si=1' }, 'https://youtu.be/abc?si=1'],
  [{ text: 'A title\nhttps://a.org/x', url: 'https://a.org/x' }, 'A title\nhttps://a.org/x'],
  [{ text: 'Marked words', url: 'https://a.org/x' }, 'Marked words\nhttps://a.org/x'],
  [{ title: 'A title', text: '', url: 'https://a.org/x' }, 'https://a.org/x'],
  [{ text: ' ', url: null }, null],
  [{}, null],
])('takes %j as one text', (item, expected) => {
  expect(sharedText(item)).toBe(expected);
});
