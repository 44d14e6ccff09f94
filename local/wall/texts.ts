/** What the posts of this world say, by who wrote them. The newest first. */
export interface Extras {
  /** "team nightshift", "club couchlegends", "club-public officialclub"; the author's own wall otherwise. */
  on?: string;
  /** So many of any kind, or what each shows: "stage-final" is one of the stage. */
  photos?: number | string[];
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
  /** Shown to those who follow nobody yet. */
  isWelcoming?: boolean;
  /** Photos that the server describes badly: without a file, or without their size. */
  photosAre?: 'missing' | 'unsized';
  comments?: number;
  /** The newest of them, the last one last. */
  replies?: [author: string, message: string][];
}

type Row = [author: string, message: string, extras?: Extras];

/** In the texts "@username" and "#tag" become markers, and {site} the address of the local site. */
export const POSTS: readonly Row[] = [
  [
    'nightowl_ada',
    'Our support is off to university, so we need a new one before Sunday’s qualifier. Diamond or close to it, calm on voice, evenings CET. Trials tomorrow at 20:00, write to me or @kestrel #recruiting',
    {
      on: 'team nightshift',
      topic: 'recruit',
      isHighlight: true,
      comments: 17,
      replies: [
        ['arjun_in', 'Diamond since Tuesday. Does Tuesday count?'],
        ['kestrel', 'Tuesday counts. Come at 20:00, bring your headset.'],
        ['mira_sup', 'I will miss you all. I leave my ward collection to whoever comes next.'],
      ],
    },
  ],
  [
    'vantora.team',
    '4,200 of you in the hall, and a final that went to the last round. What a night. #northwindopen',
    {
      on: 'club-public officialclub',
      topic: 'highlight',
      photos: ['stage-final', 'cup-final', 'desk-final'],
      comments: 64,
      isWelcoming: true,
      replies: [
        ['wavecrest', 'Row 14, seat 9. I still hear the last round when I close my eyes.'],
        ['baguette', 'Ma voix est restée là-bas. Si quelqu’un la trouve…'],
        ['old_timer', 'I remember when the hall was a garage and the crowd was my brother.'],
      ],
    },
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
      replies: [
        ['jungle_jane', 'Tuesday. And this time I have set two alarms.'],
        ['quickscope', 'thurdsay, sorry, thursday'],
        ['gustav', 'Dienstag. Donnerstag ist Kellerabend, da hilft kein Turnier der Welt.'],
      ],
    },
  ],
  [
    'vantora.team',
    'New here? Say hello in a first post, put a game on your card, and take a seat: the First Steps Cup still has room, and nobody in it knows what they are doing. #firstevening',
    {
      topic: 'guide',
      isWelcoming: true,
      comments: 5,
      replies: [
        ['topher', 'Seit gestern hier. Ich habe schon ein Team, zwei Freunde und Schulden in Keksen.'],
        ['yasemin', 'Hoş geldiniz! Çay hazır.'],
        ['chen_wei', '大家好，我也是新手，迷路請找我，一起迷路。'],
        ['bella-b', 'Can confirm. I came last, and they gave me cake.'],
        ['twitchy_tom', 'Hello to everybody who is new! I was new once. It passes.'],
      ],
    },
  ],
  [
    'nightowl_ada',
    'Who is up for a late round? I bring the popcorn, you bring the wins.',
    {
      isWelcoming: true,
      replies: [
        ['wavecrest', 'It is morning here, but yes.'],
        ['quickscope', 'sweet or salty? asking for the whole team'],
      ],
    },
  ],
  ['mei_lin', '今天的練習賽打得太精彩了！謝謝隊友們的默契 💪 #scrim', { photos: ['desk-scrim', 'hall-scrim'] }],
  [
    'vantora.team',
    'Sign-ups for the Winter Open are open. See you on the Rift! {site}/articles/winter-open',
    {
      on: 'club-public officialclub',
      isTop: true,
      isWelcoming: true,
      link: ['The Winter Open begins', 'Forty-five teams, one cup, and a prize that nobody expected.'],
    },
  ],
  [
    'gustav',
    'Drei Stunden Schlaf, zwei Overtimes, ein Sieg.',
    {
      topic: 'highlight',
      photos: ['cup-keller'],
      replies: [['tankred', 'Und eine Sicherung. Die zahlst du.']],
    },
  ],
  [
    'kestrel',
    'Scrim block tonight, 20:30. Jungle, please be on time. You know who you are, @jungle_jane.',
    { on: 'team nightshift', topic: 'discussion' },
  ],
  [
    'jungle_jane',
    'I was on time. The time was wrong.',
    {
      on: 'team nightshift',
      replies: [
        ['kestrel', 'The clock on the wall disagrees.'],
        ['jungle_jane', 'The clock on the wall plays support.'],
      ],
    },
  ],
  [
    'wavecrest',
    'The biggest question of our time. Everybody has to vote, there is no abstaining.',
    {
      topic: 'poll',
      isWelcoming: true,
      poll: [
        ['Keyboard and mouse', 187],
        ['Controller', 94],
        ['A dance mat, and I will explain this in great detail to whoever asks, and also to everybody else', 41],
      ],
      comments: 9,
      replies: [
        ['the.wall', 'I am the controller.'],
        ['lobo_solo', 'Teclado. No discuto.'],
        ['wavecrest', 'I was asked to explain the dance mat. Get comfortable.'],
      ],
    },
  ],
  [
    'sakura_88',
    'やっとダイヤに上がった！！長かった…',
    { photos: ['desk-diamond'], replies: [['aiko.plays', 'おめでとう！！今夜はお祝いね🎉']] },
  ],
  [
    'iris_coach',
    'Map control in five steps:\n\n1. Ward before you need it.\n2. Count who is missing.\n3. Move together or not at all.\n4. Trade, never chase.\n5. Leave while it is still a good idea.\n\nThe long version, with examples from last week’s finals and the three mistakes that nearly everybody makes in the first ten minutes, is in my next course. Questions are welcome below, and no, "my team" is not a question.',
    {
      topic: 'guide',
      isSuggested: true,
      comments: 8,
      replies: [
        ['chen_wei', 'Step 5 is where I always fail. And steps 1 to 4.'],
        ['lobo_solo', 'My team?'],
        ['iris_coach', 'Still not a question.'],
      ],
    },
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
  ['rafa_lima', 'Golaço no último segundo! ⚽🚗 #clutch', { hasVideo: true, isWelcoming: true }],
  [
    'lobo_solo',
    'Nobody can beat me.',
    {
      replies: [
        ['hieu_carry', 'Hôm qua tôi thắng mà?'],
        ['lobo_solo', 'Nobody who was there can prove it.'],
      ],
    },
  ],
  ['spambot5000', 'FREE SKINS!!! CLICK MY PROFILE!!!'],
  [
    'old_timer',
    'Found the cables from our first LAN party. All eleven metres of them.',
    {
      photos: ['desk-cables'],
      topic: 'gossip',
      isWelcoming: true,
      replies: [['tankred', 'Elf Meter! Wir hatten zwölf, aber einer war nur geliehen.']],
    },
  ],
  ['olga.k', 'Ищем пятого в команду. Играем по вечерам, без криков. #recruiting', { topic: 'recruit' }],
  ['somchai99', 'ใครเล่นคืนนี้บ้าง', { replies: [['nok_nok', 'มาแล้ว แต่ขอกินข้าวก่อน']] }],
  [
    'linh_ng',
    'Cảm ơn cả đội, một mùa giải tuyệt vời!',
    { photos: ['stage-mua', 'cup-mua', 'hall-mua', 'desk-mua', 'stage-doi'] },
  ],
  ['emre_tr', 'Yeni kulaklık geldi. Artık bahanem yok.', { replies: [['yasemin', 'Fare hâlâ eski ama, değil mi?']] }],
  [
    'mira_sup',
    'Healed 48,000 points of damage tonight. My plants died.',
    { topic: 'gossip', photos: ['desk-plants'], isWelcoming: true },
  ],
  ['baguette', 'La défaite a un goût de baguette rassise.', { topic: 'meme' }],
  ['lucia.mx', '¿Alguien para rankeds tranquilas? Prometo no gritar (mucho).'],
  ['the.wall', 'Blocked 31 shots today. And one door, by accident.', { topic: 'highlight' }],
  ['bella-b', 'My little sister asked what I do all evening. I said "strategy". She said "losing". She is six.'],
  ['topher', 'Wer hat an der Uhr gedreht? Es war doch gerade noch Samstag.'],
  ['chen_wei', '新手求教，打野第一條路線怎麼走？', { on: 'club formosagg', topic: 'question' }],
  [
    'kestrel',
    'House rules: be kind, mute your keyboard, no spoilers of last night’s final.',
    { on: 'club couchlegends', isTop: true },
  ],
  [
    'nightowl_ada',
    'Couch of the month: please vote with your feet.',
    { on: 'club couchlegends', isHighlight: true, photos: ['desk-couch'] },
  ],
  [
    'iris_coach',
    'Last seats for the reading of the rulebook, with cake.',
    { on: 'club couchlegends', topic: 'course' },
  ],
  ['kestrel', 'We are looking for somebody who knows how to run a tournament.', { on: 'club-public couchlegends' }],
  ['topher', 'Hallo zusammen, ich bin neu hier.', { on: 'club-public couchlegends' }],
  [
    'vantora.team',
    'This is your lounge. Tell us what annoys you, what delights you, and which button you would like to be bigger.',
    { on: 'club officialclub', isTop: true, topic: 'discussion', comments: 12 },
  ],
  [
    'iris_coach',
    'Office hours on Thursdays: bring one replay and one excuse. I keep the excuse.',
    { on: 'club officialclub', isHighlight: true, topic: 'course' },
  ],
  [
    'kestrel',
    'Three scrims, two wins, one argument about who ate the last biscuit. It was me.',
    { photos: ['desk-biscuit'], replies: [['nightowl_ada', 'I knew it.']] },
  ],
  ['mei_lin', '隊上的新人第一次拿 MVP，比我自己拿還開心。', { topic: 'highlight' }],
  ['kestrel', 'Somebody asked how I stay calm. I mute myself and scream.', { topic: 'meme' }],
  ['mira_sup', '#supportlife', { photos: ['desk-support'] }],
  ['pixel-pete', 'My avatar is gone again. I swear it was there yesterday.'],
];

/** What a wall has to bear as well. They are old, so that one meets them only far down. */
export const DIFFICULT_POSTS: readonly Row[] = [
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
  ['tankred', 'Wer das hier öffnet, braucht Geduld: {site}/articles/endless'],
  ['arjun_in', 'The patch notes, with everything that they broke this time: {site}/articles/patch-notes #patch'],
  ['bella-b', 'This page has moved, they say. Nobody knows where to. {site}/articles/gone'],
  ['the.wall', '', { photos: 10 }],
  ['hieu_carry', 'Ảnh này không còn nữa.', { photos: 2, photosAre: 'missing' }],
  ['yasemin', 'Eski bir fotoğraf, ölçüsü bilinmiyor.', { photos: 1, photosAre: 'unsized' }],
  ['leaving_lea', 'C’était bien, merci à tous. Je pars.'],
];

/** What the crowd says, by its language, again and again. */
export const CHATTER: Readonly<Record<string, readonly [message: string, extras?: Extras][]>> = {
  en: [
    ['One more round, they said. It is 4 in the morning.', { topic: 'gossip' }],
    ['Won with a laptop, a cracked screen and no sound. #clutch', { topic: 'highlight', photos: ['desk-laptop'] }],
    [
      'Pineapple on the team pizza?',
      {
        topic: 'poll',
        poll: [
          ['Yes', 23],
          ['No', 41],
          ['I leave the team', 12],
        ],
      },
    ],
    [
      'We came back from 0:9 and I have no voice left. If anybody finds it, it was last seen somewhere around the second overtime, together with my patience, my water bottle and the will to get up tomorrow. Thank you all, this team is something else. See you on Thursday, same time, same chaos. #clutch #comeback',
      { topic: 'highlight', photos: ['stage-comeback', 'cup-comeback'] },
    ],
    ['Settings for everybody who keeps asking: 800 dpi, low sensitivity, strong coffee.', { topic: 'guide' }],
    ['My cat pressed the ultimate. It was the right moment.', { topic: 'meme' }],
    ['The last second. Watch my hands, they don’t know it yet.', { hasVideo: true }],
    ['Is it still called a warm-up if it lasts three hours?', { topic: 'question' }],
    [
      'First time in the hall, and I clapped for the wrong team.',
      { photos: ['hall-first', 'stage-first', 'hall-again'] },
    ],
  ],
  de: [
    ['Wer hat eigentlich das letzte Wort, wenn zwei Schützen dieselbe Ecke wollen?', { topic: 'question' }],
    ['Internet weg, Würde weg, Punkte weg. In dieser Reihenfolge.', { topic: 'gossip' }],
    ['Neuer Tisch. Gleiche Ausreden.', { photos: ['desk-neu'] }],
    ['Die Nachbarn haben geklatscht. Oder geklopft. Schwer zu sagen.', { topic: 'meme' }],
  ],
  fr: [
    ['Nouveau clavier, mêmes fautes.', { photos: ['desk-clavier'] }],
    ['J’ai dit « dernière partie » avec beaucoup de conviction.', { topic: 'meme' }],
    [
      'On s’entraîne quand ?',
      {
        topic: 'poll',
        poll: [
          ['Ce soir', 9],
          ['Demain', 14],
          ['Demain, mais vraiment', 6],
        ],
      },
    ],
  ],
  es: [
    ['¿Por qué siempre me toca a mí llevar la bomba?', { topic: 'question' }],
    ['Remontada, lágrimas y tacos. Un martes normal.', { topic: 'highlight', photos: ['cup-martes'] }],
    ['Mi abuela preguntó si voy ganando. Le dije que es complicado.', { topic: 'gossip' }],
  ],
  ru: [
    ['Сегодня без тильта. Почти.', { topic: 'gossip' }],
    ['Выиграли, пока чайник закипал.', { topic: 'highlight' }],
    ['Мой рекорд по проигрышам подряд тоже рекорд.', { topic: 'meme', photos: ['desk-record'] }],
  ],
  ja: [
    ['三連勝のあとに三連敗。いつもの夜。', { topic: 'gossip' }],
    ['新しいマウス、エイムは前と同じ。', { photos: ['desk-mouse'] }],
    ['この瞬間のために練習してた。', { hasVideo: true }],
  ],
  zh: [
    ['今晚有人一起嗎？缺一個輔助。', { topic: 'recruit' }],
    ['說好只打一場，結果天亮了。', { topic: 'meme' }],
    ['第一次到現場看決賽，起雞皮疙瘩！', { topic: 'highlight', photos: ['stage-live', 'hall-live'] }],
  ],
  vi: [
    ['Hôm nay thua vì mạng. Thật đấy.', { topic: 'gossip' }],
    ['Góc chơi game mới, mẹ vẫn chưa biết.', { photos: ['desk-goc'] }],
  ],
  th: [
    ['แพ้ก็ไม่เป็นไร พรุ่งนี้เอาใหม่', { topic: 'gossip' }],
    ['ชนะครั้งแรกของสัปดาห์ ขอถ่ายรูปเก็บไว้', { photos: ['cup-first'] }],
  ],
  tr: [
    ['Kim demiş yaşlılar refleks kaybeder diye?', { topic: 'question' }],
    ['Maç bitti, çay soğudu, değdi.', { topic: 'highlight' }],
  ],
  pt: [
    ['Perdi pro meu irmão de nove anos. Não quero falar sobre isso.', { topic: 'gossip' }],
    ['O lag também joga. E joga bem.', { topic: 'meme' }],
    ['Olha esse gol. Olha de novo.', { hasVideo: true }],
  ],
};

/** What clubs write on their public home, by their language. */
export const GREETINGS: Readonly<Record<string, readonly string[]>> = {
  en: [
    'The door is open and the kettle is on. Say hello, we don’t bite before nine.',
    'Practice tonight. Bring a headset, patience, and something to eat for the others.',
    'We lost on Saturday. We also had the best snacks. You can’t have everything.',
    'New here? Ask for the tour. It takes two minutes, and one of them is the fridge.',
  ],
  fr: [
    'La porte est ouverte, le café est chaud. Entrez !',
    'Entraînement ce soir. Les excuses sont à déposer à l’entrée.',
    'On cherche quelqu’un de calme. Nous, on a déjà tous les autres.',
  ],
  ja: ['見学いつでも歓迎です。お菓子もあります。', '今夜21時から練習します。遅刻は一曲歌ってもらいます。'],
  pt: ['Portas abertas hoje à noite. Traga fone e bom humor.', 'Perdemos no sábado, mas o churrasco foi nosso.'],
};
