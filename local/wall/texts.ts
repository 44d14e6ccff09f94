/** What the posts of this world say, by who wrote them. The newest first. */
export interface Extras {
  /** "team nightshift", "club couchlegends", "club-public officialclub"; the author's own wall otherwise. */
  on?: string;
  photos?: number;
  /** The options, each with the number of its votes. */
  poll?: [title: string, votes: number][];
  hasVideo?: boolean;
  /** What the author's phone found behind the link of the text. */
  link?: [title: string, description: string];
  topic?: string;
  isTop?: boolean;
  isHighlight?: boolean;
  /** Nobody asked for it. */
  isSuggested?: boolean;
  /** Photos that the server describes badly: without a file, or without their size. */
  photosAre?: 'missing' | 'unsized';
  comments?: number;
}

type Row = [author: string, message: string, extras?: Extras];

/** In the texts "@username" and "#tag" become markers, and {site} the address of the local site. */
export const POSTS: readonly Row[] = [
  [
    'nightowl_ada',
    'Our support is off to university, so we need a new one before Sunday’s qualifier. Diamond or close to it, calm on voice, evenings CET. Trials tomorrow at 20:00, write to me or @kestrel #recruiting',
    { on: 'team nightshift', topic: 'recruit', isHighlight: true, comments: 17 },
  ],
  [
    'vantora.team',
    '4,200 of you in the hall, and a final that went to the last round. What a night. #northwindopen',
    { on: 'club-public officialclub', topic: 'highlight', photos: 3, comments: 64 },
  ],
  [
    'kestrel',
    'Scrim night next week. Which one works for you?',
    {
      topic: 'poll',
      poll: [
        ['Tuesday, 20:00', 14],
        ['Thursday, 21:00', 8],
        ['Saturday, all afternoon', 3],
        ['Never, I have a life', 0],
      ],
      comments: 24,
    },
  ],
  ['nightowl_ada', 'Who is up for a late round? I bring the popcorn, you bring the wins.'],
  ['mei_lin', '今天的練習賽打得太精彩了！謝謝隊友們的默契 💪 #scrim', { photos: 3 }],
  [
    'vantora.team',
    'Sign-ups for the Winter Open are open. See you on the Rift! {site}/articles/winter-open',
    {
      on: 'club-public officialclub',
      isTop: true,
      link: ['The Winter Open begins', 'Sixty-four teams, one cup, and a prize that nobody expected.'],
    },
  ],
  ['gustav', 'Drei Stunden Schlaf, zwei Overtimes, ein Sieg.', { topic: 'highlight', photos: 1 }],
  [
    'kestrel',
    'Scrim block tonight, 20:30. Jungle, please be on time. You know who you are, @jungle_jane.',
    { on: 'team nightshift', topic: 'discussion' },
  ],
  ['jungle_jane', 'I was on time. The time was wrong.', { on: 'team nightshift' }],
  ['sakura_88', 'やっとダイヤに上がった！！長かった…', { photos: 1 }],
  [
    'iris_coach',
    'Map control in five steps:\n\n1. Ward before you need it.\n2. Count who is missing.\n3. Move together or not at all.\n4. Trade, never chase.\n5. Leave while it is still a good idea.\n\nThe long version, with examples from last week’s finals and the three mistakes that nearly everybody makes in the first ten minutes, is in my next course. Questions are welcome below, and no, "my team" is not a question.',
    { topic: 'guide', isSuggested: true },
  ],
  [
    'quickscope',
    'Which one do we practise this week?',
    {
      topic: 'poll',
      poll: [
        ['Dragon Lane', 4],
        ['The Pit', 3],
        ['Whatever Ada says', 2],
      ],
    },
  ],
  ['rafa_lima', 'Golaço no último segundo! ⚽🚗 #clutch', { hasVideo: true }],
  ['lobo_solo', 'Nobody can beat me.'],
  ['spambot5000', 'FREE SKINS!!! CLICK MY PROFILE!!!'],
  [
    'old_timer',
    'Found the cables from our first LAN party. All eleven metres of them.',
    { photos: 2, topic: 'gossip' },
  ],
  [
    'wavecrest',
    'The biggest question of our time. Everybody has to vote, there is no abstaining.',
    {
      topic: 'poll',
      poll: [
        ['Keyboard and mouse', 287],
        ['Controller', 154],
        ['A dance mat, and I will explain this in great detail to whoever asks, and also to everybody else', 61],
      ],
    },
  ],
  ['olga.k', 'Ищем пятого в команду. Играем по вечерам, без криков. #recruiting', { topic: 'recruit' }],
  ['somchai99', 'ใครเล่นคืนนี้บ้าง'],
  ['linh_ng', 'Cảm ơn cả đội, một mùa giải tuyệt vời!', { photos: 5 }],
  ['emre_tr', 'Yeni kulaklık geldi. Artık bahanem yok.'],
  ['arjun_in', 'The patch notes, with everything that they broke this time: {site}/articles/patch-notes #patch'],
  ['bella-b', 'This page has moved, they say. Nobody knows where to. {site}/articles/gone'],
  ['tankred', 'Wer das hier öffnet, braucht Geduld: {site}/articles/endless'],
  ['the.wall', '', { photos: 10 }],
  ['hieu_carry', 'Ảnh này không còn nữa.', { photos: 2, photosAre: 'missing' }],
  ['yasemin', 'Eski bir fotoğraf, ölçüsü bilinmiyor.', { photos: 1, photosAre: 'unsized' }],
  ['leaving_lea', 'C’était bien, merci à tous. Je pars.'],
  ['baguette', 'La défaite a un goût de baguette rassise.', { topic: 'meme' }],
  ['lucia.mx', '¿Alguien para rankeds tranquilas? Prometo no gritar (mucho).'],
  [
    'aiko.plays',
    '<img src=x onerror="document.title=\'taken\'"><script>document.title="taken"</script> &amp; <b>bold</b>?',
  ],
  ['silent_s', 'Does <!M[{"nickname":,"url_key":}]> do anything? Or <!H[{"hashtag":}]>? Or }]> {{ name }} %s \\u0000?'],
  ['rustam', 'Ссылка: javascript:alert(1) data:text/html,<h1>x</h1> file:///etc/hosts \u202Egnp.exe\u202C'],
  [
    'dragon.fist',
    'AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA {site}/articles/a-very-long-address-that-goes-on-and-on-and-has-no-place-to-break-it-anywhere?with=a&query=as-well',
  ],
  ['chen_wei', '新手求教，打野第一條路線怎麼走？', { on: 'club formosagg', topic: 'question' }],
  [
    'kestrel',
    'House rules: be kind, mute your keyboard, no spoilers of last night’s final.',
    { on: 'club couchlegends', isTop: true },
  ],
  [
    'nightowl_ada',
    'Couch of the month: please vote with your feet.',
    { on: 'club couchlegends', isHighlight: true, photos: 1 },
  ],
  [
    'iris_coach',
    'Last seats for the reading of the rulebook, with cake.',
    { on: 'club couchlegends', topic: 'course' },
  ],
  ['kestrel', 'We are looking for somebody who knows how to run a tournament.', { on: 'club-public couchlegends' }],
  ['topher', 'Hallo zusammen, ich bin neu hier.', { on: 'club-public couchlegends' }],
  ['mira_sup', '#supportlife', { photos: 1 }],
  ['pixel-pete', 'My avatar is gone again. I swear it was there yesterday.'],
];

/** What the crowd says, again and again. */
export const CHATTER: readonly string[] = [
  'One more round, they said. It is 4 in the morning.',
  'Won with a laptop, a cracked screen and no sound. #clutch',
  'Wer hat eigentlich das letzte Wort, wenn zwei Schützen dieselbe Ecke wollen?',
  'Nouveau clavier, mêmes fautes.',
  '¿Por qué siempre me toca a mí llevar la bomba?',
  'Сегодня без тильта. Почти.',
  '三連勝のあとに三連敗。いつもの夜。',
  '今晚有人一起嗎？缺一個輔助。',
  'Hôm nay thua vì mạng. Thật đấy.',
  'แพ้ก็ไม่เป็นไร พรุ่งนี้เอาใหม่',
  'Kim demiş yaşlılar refleks kaybeder diye?',
  'Perdi pro meu irmão de nove anos. Não quero falar sobre isso.',
  'We came back from 0:9 and I have no voice left. If anybody finds it, it was last seen somewhere around the second overtime, together with my patience, my water bottle and the will to get up tomorrow. Thank you all, this team is something else. See you on Thursday, same time, same chaos. #clutch #comeback',
  'Settings for everybody who keeps asking: 800 dpi, low sensitivity, strong coffee.',
];

/** What people write below a post. */
export const REPLIES: readonly string[] = [
  'Count me in!',
  'This.',
  'Ich bin dabei, muss aber um elf ins Bett.',
  'すごい！おめでとう🎉',
  '我也想參加',
  'No way.',
  'Ask @kestrel, she knows.',
  'The best thing I have read today, and I have read the whole of the patch notes, including the part about the invisible walls, twice.',
  'Кто-нибудь записал?',
  '+1',
  'Same here. @nightowl_ada said so last week already.',
  'GG',
];
