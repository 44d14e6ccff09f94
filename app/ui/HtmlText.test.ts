import { readHtml } from './HtmlText';

it.each([
  ['Write <b>3 posts</b> in your clubs.', 'Write |[b]3 posts| in your clubs.'],
  ['<p>One &amp;\n  two</p><p>three<br/>four</p>', 'One & two\nthree\nfour'],
  ['<ul><li>one</li><li>two</li></ul> end', '• one\n• two\nend'],
  ['<b>very <i>fast</b> start', '[b]very |[b,i]fast| start'],
  ['<a href="https://a.example">here</a><script>alert(1)</script> 1 < 2', '[a>https://a.example]here| 1 < 2'],
  ['<img src=x onerror=alert(1)>', ''],
])('%s', (html, expected) => {
  const shown = readHtml(html).map(({ text, tags, link }) => {
    const marks = `${tags}${link ? `>${link}` : ''}`;
    return marks ? `[${marks}]${text}` : text;
  });
  expect(shown.join('|')).toBe(expected);
});
