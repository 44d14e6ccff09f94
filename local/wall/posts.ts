import { clubAvatar, clubs } from '../club/clubs';
import type { Call } from '../core/Call';
import type { Endpoints } from '../core/endpoints';
import { type Member, memberAvatar, members } from '../core/members';
import { checksum } from '../core/pictures';
import { Refusal, UNUSABLE_REQUEST } from '../core/Refusal';
import { signedIn } from '../core/tokens';
import { type World, worldPart } from '../core/World';
import { photo } from '../images/photos';
import { hasBlocked } from '../member/blocks';
import { profileOf } from '../member/profiles';
import { teamAvatar, teams } from '../team/teams';

export interface Post {
  id: number;
  author: Member;
  /** Whose wall it stands on: a member, a team, a club's own people or a club's public home. */
  target: { type: 'member' | 'team' | 'club' | 'club-public'; id: number };
  message: string;
  images: { image_id: number; uri: string; width: number; height: number }[];
  videos: { uri: string; thn_uri: string; width: number; height: number }[];
  pollOptions: { option_id: number; option_title: string; voters: { id: number; name: string }[] }[];
  topic: string;
  createdAt: string;
  isTop: boolean;
  comments: number;
}

interface Extras {
  /** "team nightshift", "club couchlegends", "club-public officialclub"; the author's own wall otherwise. */
  on?: string;
  photos?: number;
  poll?: string[];
  hasVideo?: boolean;
  topic?: string;
  isTop?: boolean;
}

const rows: [author: string, message: string, extras?: Extras][] = [
  ['nightowl_ada', 'Who is up for a late round? I bring the popcorn, you bring the wins.'],
  ['mei_lin', '今天的練習賽打得太精彩了！謝謝隊友們的默契 💪', { photos: 3 }],
  [
    'vantora.team',
    'Sign-ups for the Winter Open are open. See you on the Rift!',
    { on: 'club-public officialclub', isTop: true },
  ],
  ['gustav', 'Drei Stunden Schlaf, zwei Overtimes, ein Sieg.', { topic: 'highlight', photos: 1 }],
  [
    'kestrel',
    'Scrim block tonight, 20:30. Jungle, please be on time. You know who you are.',
    { on: 'team nightshift' },
  ],
  ['jungle_jane', 'I was on time. The time was wrong.', { on: 'team nightshift' }],
  ['sakura_88', 'やっとダイヤに上がった！！長かった…', { photos: 1 }],
  [
    'iris_coach',
    'Map control in five steps:\n\n1. Ward before you need it.\n2. Count who is missing.\n3. Move together or not at all.\n4. Trade, never chase.\n5. Leave while it is still a good idea.\n\nThe long version, with examples from last week’s finals and the three mistakes that nearly everybody makes in the first ten minutes, is in my next course. Questions are welcome below, and no, "my team" is not a question.',
    { topic: 'guide' },
  ],
  [
    'quickscope',
    'Which one do we practise this week?',
    { poll: ['Dragon Lane', 'The Pit', 'Whatever Ada says'], topic: 'poll' },
  ],
  ['rafa_lima', 'Golaço no último segundo! ⚽🚗', { hasVideo: true }],
  ['lobo_solo', 'Nobody can beat me.'],
  ['spambot5000', 'FREE SKINS!!! CLICK MY PROFILE!!!'],
  [
    'old_timer',
    'Found the cables from our first LAN party. All eleven metres of them.',
    { photos: 2, topic: 'gossip' },
  ],
  ['olga.k', 'Ищем пятого в команду. Играем по вечерам, без криков.', { topic: 'recruit' }],
  ['somchai99', 'ใครเล่นคืนนี้บ้าง', {}],
  ['linh_ng', 'Cảm ơn cả đội, một mùa giải tuyệt vời!', { photos: 5 }],
  ['emre_tr', 'Yeni kulaklık geldi. Artık bahanem yok.'],
  ['baguette', 'La défaite a un goût de baguette rassise.', { topic: 'meme' }],
  ['lucia.mx', '¿Alguien para rankeds tranquilas? Prometo no gritar (mucho).'],
  ['chen_wei', '新手求教，打野第一條路線怎麼走？', { on: 'club formosagg', topic: 'question' }],
  [
    'kestrel',
    'House rules: be kind, mute your keyboard, no spoilers of last night’s final.',
    { on: 'club couchlegends', isTop: true },
  ],
  ['topher', 'Hallo zusammen, ich bin neu hier.', { on: 'club-public couchlegends' }],
  ['mira_sup', '#supportlife', { photos: 1 }],
  ['pixel-pete', 'My avatar is gone again. I swear it was there yesterday.'],
];

function createPosts(world: World): Post[] {
  const target = (on: string | undefined, author: Member): Post['target'] => {
    const [type, key] = on?.split(' ') ?? [];
    const groups = type === 'team' ? teams(world) : clubs(world);
    const group = groups.find(({ urlKey }) => urlKey === key);
    return group ? { type: type as 'team' | 'club', id: group.id } : { type: 'member', id: author.id };
  };
  return rows.map(([username, message, extras = {}], at) => {
    const author = members(world).get(username);
    const images = Array.from({ length: extras.photos ?? 0 }, (_, number) => photo(`${username}-${at}-${number}`));
    const { uri: thn_uri, width, height } = photo(`video-${at}`);
    return {
      id: 9001 + at,
      author,
      target: target(extras.on, author),
      message,
      images,
      videos: extras.hasVideo ? [{ uri: 'https://www.youtube.com/watch?v=local_video', thn_uri, width, height }] : [],
      pollOptions: (extras.poll ?? []).map((option_title, option) => ({
        option_id: at * 10 + option,
        option_title,
        voters: members(world)
          .list.slice(option * 4, option * 4 + 4 - option)
          .map(({ id, username: name }) => ({ id, name })),
      })),
      topic: extras.topic ?? '',
      createdAt: world.hoursAgo(at * at * 0.4 + 0.2),
      isTop: extras.isTop ?? false,
      comments: checksum(message) % 7,
    };
  });
}

export const posts = worldPart(createPosts);

function contentType({ message, images, videos, pollOptions }: Post): string {
  if (pollOptions.length) return 'TP';
  const kind = videos.length ? 'V' : images.length ? 'I' : '';
  return message ? `T${kind}` : kind;
}

function story(world: World, post: Post, reader: Member) {
  const { author, target } = post;
  const { id, name, url_key, logo_image } = memberAvatar(author);
  const team = target.type === 'team' ? teams(world).find((each) => each.id === target.id) : undefined;
  const club = target.type.startsWith('club') ? clubs(world).find((each) => each.id === target.id) : undefined;
  const sum = checksum(post.message);
  return {
    story_type: 'post',
    story_id: post.id,
    target_type: target.type,
    target_id: target.id,
    created_at: post.createdAt,
    edited_at: null,
    author: { id, name, url_key, logo_image },
    is_highlight: false,
    is_top: post.isTop,
    is_myfavorite: false,
    recommend_reason: null,
    post_content: {
      content_type: contentType(post),
      message: post.message,
      images: post.images,
      videos: post.videos,
      share_links: [],
      poll_options: post.pollOptions,
      mention_member_ids: [],
      topic_code: post.topic,
    },
    count: {
      reaction_count: { defaults: sum % 40, laugh: sum % 6, respect: sum % 3 },
      my_reaction: null,
      lv1_comment_count: post.comments,
      share_count: sum % 4,
    },
    view: { author_type: 1, viewer_perms: author === reader ? ['edit', 'delete', 'pin'] : ['report'] },
    ...(team && { team: teamAvatar(team) }),
    ...(club && { club: clubAvatar(club) }),
  };
}

/** Which posts each kind of wall shows. */
const WALLS: Record<string, (call: Call, reader: Member) => (post: Post) => boolean> = {
  connect: ({ world }, reader) => {
    const { following } = profileOf(world, reader);
    const isMine = (group: { members: Set<number> }) => group.members.has(reader.id);
    const groups = new Set([...teams(world).filter(isMine), ...clubs(world).filter(isMine)].map(({ id }) => id));
    return ({ author, target }) =>
      target.type === 'member'
        ? author === reader || following.has(author.id) || author.isOfficial
        : groups.has(target.id);
  },
  'member-post': (call) => onWall('member', call),
  'team-post': (call) => onWall('team', call),
  'club-home': (call) => onWall('club-public', call),
  'club-forum': (call) => onWall('club', call),
  hashtag: (call) => {
    const hashtag = call.text('hashtag').toLowerCase();
    return ({ message }) => message.toLowerCase().includes(`#${hashtag}`);
  },
};

function onWall(type: Post['target']['type'], call: Call) {
  const wanted = call.id('target_id');
  return ({ target }: Post) => target.type === type && `${target.id}` === wanted;
}

export const wallEndpoints: Endpoints = {
  'POST /api/wall202': (call) => {
    const reader = signedIn(call);
    const wall = WALLS[call.text('wall_type')];
    if (!wall) throw new Refusal(UNUSABLE_REQUEST, `"wall_type" has to be one of ${Object.keys(WALLS).join(', ')}`);
    const belongs = wall(call, reader);
    const isShown = (post: Post) =>
      belongs(post) &&
      post.author.standing === 'good' &&
      !hasBlocked(call.world, reader, 'member', post.author.id) &&
      !hasBlocked(call.world, reader, 'story', post.id);
    const shown = posts(call.world).filter(isShown);
    const { items, meta_page } = call.page(shown.filter(({ isTop }) => !isTop));
    const record = (post: Post) => story(call.world, post, reader);
    return { top_stories: shown.filter(({ isTop }) => isTop).map(record), stories: items.map(record), meta_page };
  },

  'POST /api/wall227': (call) => {
    const reader = signedIn(call);
    const wanted = call.id('story_id');
    const post = posts(call.world).find(({ id }) => `${id}` === wanted);
    if (!post) throw new Refusal('W1001', 'there is no such post');
    return { story: story(call.world, post, reader) };
  },
};
