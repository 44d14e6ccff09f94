import { HtmlText } from './HtmlText';

const html =
  '<p>Write <b>3 posts</b> in your <i>clubs</i> this week.</p><ul><li>Polls count.</li><li><a href="https://example.com">Reposts</a> don&rsquo;t.</li></ul>';

export default [{ name: 'A text that came as HTML', render: () => <HtmlText html={html} /> }];
