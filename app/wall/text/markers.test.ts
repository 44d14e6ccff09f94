import { decodePostText, encodePostText } from './encodePostText';
import { MentionHelper } from './MentionHelper';
import { findHashtags, findMentions } from './markers';

const ENDS = '\\s#!.,()';
const kai = { id: 1, nickname: 'Kai', username: 'kai.01' };
const kaiser = { id: 2, nickname: 'Kaiser', username: 'kaiser' };
const otherKai = { id: 3, nickname: 'Kai', username: 'kai_too' };
const mei = { id: 4, nickname: '小梅', username: 'mei_lin' };

const m = (nickname: string, username: string) => `<!M[{"nickname":${nickname},"url_key":${username}}]>`;
const h = (tag: string) => `<!H[{"hashtag":${tag}}]>`;
const KAI = m('Kai', 'kai.01');
const KAISER = m('Kaiser', 'kaiser');

it.each([
  ['hi @Kai!', [kai], `hi  ${KAI} !`, [1], []],
  ['@Kaiser and @Kai', [kai, kaiser], ` ${KAISER}  and  ${KAI} `, [2, 1], []],
  ['@Kaiser', [kai, kaiser], ` ${KAISER} `, [2], []], // Kai was taken out again.
  ['@Kai @Kai', [kai, otherKai], ` ${KAI}   ${m('Kai', 'kai_too')} `, [1, 3], []],
  ['@Kai', [kai, kai], ` ${KAI} `, [1, 1], []],
  ['@小梅', [mei], ` ${m('mei_lin', 'mei_lin')} `, [4], []], // No marker can hold the nickname.
  ['#win #Win #win', [], `${h('win')} ${h('Win')} ${h('win')}`, [], ['win', 'Win', 'win']],
  ['# no, #$& yes', [], `# no, ${h('$&')} yes`, [], ['$&']],
  [`was ${h('old')} and #new`, [], `was ${h('old')} and ${h('new')}`, [], ['old', 'new']],
  ['see https://a.org/@Kai#top, #top', [kai], `see https://a.org/@Kai#top, ${h('top')}`, [], ['top']],
])('"%s" is stored with its markers', (text, mentions, content, mentionMemberIDs, hashtags) => {
  expect(encodePostText(text, mentions, ENDS)).toEqual({ content, mentionMemberIDs, hashtags });
});

it.each([
  ['', 'see #this and that', ['this and that']],
  [null, '#a', ['a']],
  ['z-a', '#one two', ['one']], // No class of characters at all.
  ['\\s', '#a}]>b', ['a']], // The rest would end the marker too early.
])('the server says what ends a hashtag: "%s"', (ends, text, hashtags) => {
  expect(encodePostText(text, [], ends).hashtags).toEqual(hashtags);
});

it('a comment keeps its hashtags as they are', () => {
  expect(MentionHelper.handleMentions([kai, kaiser], '@Kai #1')).toEqual({
    content: ` ${KAI}  #1`,
    mentionMemberIDs: [1],
  });
});

it.each(['hi @Kai!', '@Kai @Kaiser @Kai ', 'a\n@Kai\nb', '(@Kai)', '@Kai@Kaiser', 'You, @Kai. And @Kaiser .'])(
  '"%s" is edited as it was written, however often',
  (written) => {
    const { content } = encodePostText(written, [kai, kaiser], ENDS);
    const { text, mentions } = decodePostText(content);
    expect(text).toBe(written);
    expect(encodePostText(text, mentions, ENDS).content).toBe(content);
  },
);

it('names of a text that came without the blanks stay apart from its words', () => {
  expect(decodePostText(`hi ${KAI} there`).text).toBe('hi @Kai there');
});

it.each([
  [`x ${KAI}`, ['kai.01']],
  [`x${KAI}`, []], // Glued to a word.
  ['<!M[{"nickname" : Kai ,\n"url_key": kai.01}]>', ['kai.01']],
  [m('two words', 'two'), []],
  [m('Kai', 'kai.01 '), []],
  [`${m('a', 'b').slice(0, -3)}}}]>`, []],
])('reads the mentions in "%s"', (text, usernames) => {
  expect(findMentions(text).map(({ username }) => username)).toEqual(usernames);
});

it('reads hashtags wherever they stand', () => {
  expect(findHashtags(`win${h('gg')} ${h(' two words ')} ${h('')}`).map(({ tag }) => tag)).toEqual([
    'gg',
    'two words ',
  ]);
});
