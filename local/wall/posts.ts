import { encodePostText } from '../../app/wall/encodePostText';
import type { PostImage, PostLink, TargetType } from '../../app/wall/StoryModel';
import { clubs } from '../club/clubs';
import { crowd } from '../core/crowd';
import { type Member, members } from '../core/members';
import { checksum } from '../core/pictures';
import { type World, worldPart } from '../core/World';
import { photo } from '../images/photos';
import { teams } from '../team/teams';
import { CHATTER, type Extras, POSTS } from './texts';

export const REACTIONS = ['defaults', 'laugh', 'respect', 'facepalm', 'angry', 'disgust'];

/** Characters that end a hashtag, as the configuration has them. */
export const HASHTAG_ENDS = '\\s#@!?.,;:()\\[\\]{}<>"\'。，！？、';

export interface Post {
  id: number;
  author: Member;
  /** Whose wall it stands on: a member, a team, a club's own people or a club's public home. */
  target: { type: TargetType; id: number };
  /** With markers; {site} stands for the address of the local site. */
  message: string;
  mentionIds: (number | string)[];
  images: PostImage[];
  videos: PostLink[];
  links: PostLink[];
  pollOptions: { option_id: number; option_title: string; voters: Set<number> }[];
  topic: string;
  createdAt: string;
  editedAt: string | null;
  isTop: boolean;
  isHighlight: boolean;
  isSuggested: boolean;
  reactions: Map<number, string>;
  /** Comments that it begins with. */
  comments: number;
}

/** What somebody has written, with markers for the members and tags in it. */
export function marked(world: World, text: string) {
  const names = [...text.matchAll(/@([\w.-]*\w)/g)].flatMap(([, name = '']) => members(world).byName(name) ?? []);
  return encodePostText(
    text,
    names.map(({ id, username }) => ({ id, username, nickname: username })),
    HASHTAG_ENDS,
  );
}

/** The same people for the same post, each with one reaction. */
export function someReactions(world: World, seed: string, most = 40): Map<number, string> {
  const { list } = members(world);
  const sum = checksum(seed);
  return new Map(
    Array.from({ length: sum % most }, (_, at) => {
      const kind = REACTIONS[(at * at + sum) % 11 < 7 ? 0 : (at + sum) % REACTIONS.length] ?? '';
      return [list[(sum + at * 7) % list.length]?.id ?? 0, kind];
    }),
  );
}

const PHOTO = { missing: { uri: 'missing/photo.webp' }, unsized: { width: null, height: null } };

/** How many posts of the crowd there are: enough for a wall that has to be scrolled for a while. */
const CROWD_POSTS = 1000;

/** The lounge of a busy club; with those that are told by hand they make 45. */
const LOUNGE_POSTS = 42;

function createPosts(world: World): Post[] {
  const target = (on: string | undefined, author: Member): Post['target'] => {
    const [type, key] = on?.split(' ') ?? [];
    const groups = type === 'team' ? teams(world) : clubs(world);
    const group = groups.find(({ urlKey }) => urlKey === key);
    return group ? { type: type as TargetType, id: group.id } : { type: 'member', id: author.id };
  };
  const { list } = members(world);
  const write = (
    id: number,
    username: string,
    text: string,
    hours: number,
    extras: Extras = {},
    pictures = username,
  ): Post => {
    const author = members(world).get(username);
    const { content, mentionMemberIDs } = marked(world, text);
    const { uri: thn_uri, width, height } = photo(`video-${pictures}`);
    const [address] = /\{site\}\S*/.exec(text) ?? [];
    const [title, descr] = extras.link ?? [];
    return {
      id,
      author,
      target: target(extras.on, author),
      message: content,
      mentionIds: mentionMemberIDs,
      images: Array.from({ length: extras.photos ?? 0 }, (_, at) => ({
        ...photo(`${pictures}-${at}`),
        ...(extras.photosAre && PHOTO[extras.photosAre]),
      })),
      videos: extras.hasVideo
        ? [
            {
              uri: 'https://www.youtube.com/watch?v=local_video',
              title: 'A goal',
              thn_uri: `{site}/images/${thn_uri}`,
              width,
              height,
            },
          ]
        : [],
      links: title && address ? [{ uri: address, title, descr, thn_uri: `{site}/images/${thn_uri}` }] : [],
      pollOptions: (extras.poll ?? []).map(([option_title, votes], option) => ({
        option_id: id * 10 + option,
        option_title,
        voters: new Set(list.slice(option, option + votes).map((member) => member.id)),
      })),
      topic: extras.topic ?? '',
      createdAt: world.hoursAgo(hours),
      editedAt: null,
      isTop: extras.isTop ?? false,
      isHighlight: extras.isHighlight ?? false,
      isSuggested: extras.isSuggested ?? false,
      reactions: someReactions(world, `${username} ${text}`),
      comments: extras.comments ?? checksum(text) % 5,
    };
  };
  const told = POSTS.map(([username, text, extras], at) =>
    write(9001 + at, username, text, at * at * 0.4 + 0.2, extras, `${username}-${at}`),
  );
  const oldest = POSTS.length ** 2 * 0.4;
  const others = Array.from({ length: CROWD_POSTS }, (_, at) => {
    const { username = '' } = crowd[(at * 37) % crowd.length] ?? {};
    const text = `${CHATTER[at % CHATTER.length]} #marathon`;
    return write(20_000 + at, username, text, oldest + at, chatterExtras(at), `crowd-${at % 12}`);
  });
  const lounge = Array.from({ length: LOUNGE_POSTS }, (_, at) => {
    const extras = { ...chatterExtras(at), on: 'club couchlegends', isHighlight: at % 9 === 4 };
    return write(30_000 + at, crowd[at % 20]?.username ?? '', CHATTER[at % CHATTER.length] ?? '', 30 + at * 7, extras);
  });
  return [...told, ...others, ...lounge];
}

/** Every kind of post in turn. */
function chatterExtras(at: number): Extras {
  const topic = ['meme', '', 'gossip', 'question', ''][at % 5];
  switch (at % 9) {
    case 2:
      return { topic, photos: 1 };
    case 4:
      return { topic, photos: 2 + (at % 4) };
    case 6:
      return { topic, hasVideo: true };
    case 8:
      return {
        topic: 'poll',
        poll: [
          ['Yes', 3 + (at % 40)],
          ['No', 1 + (at % 23)],
          ['Ask again tomorrow', at % 7],
          ['Only on Sundays', at % 3],
        ].slice(0, 2 + (at % 3)) as Extras['poll'],
      };
    default:
      return { topic };
  }
}

export const posts = worldPart(createPosts);
