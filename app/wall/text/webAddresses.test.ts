import { findWebAddresses } from './webAddresses';

it.each([
  ['watch this', []],
  ['https://a.gg/x?y=1#z.', ['https://a.gg/x?y=1#z']],
  ['see (www.a.org/b_(c)) and a.com, a.io/x!', ['http://www.a.org/b_(c)', 'http://a.com', 'http://a.io/x']],
  ['看這個https://youtu.be/abc，很棒', ['https://youtu.be/abc']],
  ['HTTP://A.ORG', ['HTTP://A.ORG']],
  ['kim@example.com, 3:2, and/or, v1.2/3, example.com@evil.org', []],
  ['javascript:alert(1) ftp://a.b/c file:///etc note:this', []],
  ['https:// http://[ www.', []],
])('"%s" holds the addresses %j', (text, urls) => {
  expect(findWebAddresses(text).map(({ url }) => url)).toEqual(urls);
});

it('no text keeps it busy', () => {
  const started = process.cpuUsage(); // The machine may be busy with something else.
  for (const piece of ['a.', '(', 'www.', 'http://', '-a', '.com/', 'a'.repeat(99)])
    findWebAddresses(piece.repeat(20_000));
  expect(process.cpuUsage(started).user).toBeLessThan(2_000_000);
});
