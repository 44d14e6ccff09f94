import type { PostImage, PostLink, TargetType } from '../../app/wall/records/StoryModel';
import { encodePostText } from '../../app/wall/text/encodePostText';
import { clubs } from '../club/clubs';
import { crowd, someFrom } from '../core/crowd';
import { type Member, members, neighbours } from '../core/members';
import { checksum } from '../core/pictures';
import { type World, worldPart } from '../core/World';
import { photo } from '../images/photos';
import { teams } from '../team/teams';
import { CHATTER, DIFFICULT_POSTS, type Extras, GREETINGS, POSTS } from './texts';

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
  /** Shown to those who follow nobody yet. */
  isWelcoming: boolean;
  reactions: Map<number, string>;
  /** How many comments it begins with, and what the newest of them say. */
  comments: number;
  replies: [author: string, message: string][];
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
  const list = neighbours(world);
  const sum = checksum(seed);
  return new Map(
    Array.from({ length: Math.floor(most / 4) + (sum % Math.ceil(most * 0.75)) }, (_, at) => {
      const kind = REACTIONS[(at * at + sum) % 11 < 7 ? 0 : (at + sum) % REACTIONS.length] ?? '';
      return [list[(sum + at * 7) % list.length]?.id ?? 0, kind];
    }),
  );
}

const PHOTO = { missing: { uri: 'missing/photo.webp' }, unsized: { width: null, height: null } };

/** How many posts of the crowd there are: enough for a wall that has to be scrolled for a while. */
const CROWD_POSTS = 1000;

/** In the lounge of a busy club; in that of Couch Legends they make 45 with those that are told by hand. */
const LOUNGE_POSTS = 42;

function createPosts(world: World): Post[] {
  const target = (on: string | undefined, author: Member): Post['target'] => {
    const [type, key] = on?.split(' ') ?? [];
    const groups = type === 'team' ? teams(world) : clubs(world);
    const group = groups.find(({ urlKey }) => urlKey === key);
    return group ? { type: type as TargetType, id: group.id } : { type: 'member', id: author.id };
  };
  const list = neighbours(world);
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
    const { uri: thn_uri, width, height } = photo(`desk-video-${pictures}`);
    const [address] = /\{site\}\S*/.exec(text) ?? [];
    const [title, descr] = extras.link ?? [];
    return {
      id,
      author,
      target: target(extras.on, author),
      message: content,
      mentionIds: mentionMemberIDs,
      images: photoNames(extras, pictures).map((name) => ({
        ...photo(name),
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
        voters: new Set(someFrom(list, id * 7 + option * 17, votes).map((member) => member.id)),
      })),
      topic: extras.topic ?? '',
      createdAt: world.hoursAgo(hours),
      editedAt: null,
      isTop: extras.isTop ?? false,
      isHighlight: extras.isHighlight ?? false,
      isSuggested: extras.isSuggested ?? false,
      isWelcoming: extras.isWelcoming ?? false,
      reactions: someReactions(world, `${username} ${text}`, 6 + author.fame * 2),
      comments: extras.comments ?? (extras.replies?.length ?? 0) + (checksum(`${username} ${text}`) % 5),
      replies: extras.replies ?? [],
    };
  };
  const hours = (at: number) => at * at * 0.4 + 0.2;
  const told = POSTS.map(([username, text, extras], at) =>
    write(9001 + at, username, text, hours(at), extras, `${username}-${at}`),
  );
  const difficult = DIFFICULT_POSTS.map(([username, text, extras], at) =>
    write(9101 + at, username, text, hours(POSTS.length + at), extras),
  );
  const oldest = hours(POSTS.length + DIFFICULT_POSTS.length);
  const others = Array.from({ length: CROWD_POSTS }, (_, at) => {
    const [username, text, extras] = chatter((at * 37) % crowd.length, at);
    return write(20_000 + at, username, `${text} #marathon`, oldest + at, extras, `crowd-${at % 12}`);
  });
  const lounge = (club: string, from: number, people: number, rhythm: number) =>
    Array.from({ length: LOUNGE_POSTS }, (_, at) => {
      const [username, text, extras] = chatter(people + (at % 20), at + people);
      const more = { ...extras, on: `club ${club}`, isHighlight: at % 9 === 4 };
      return write(from + at, username, text, 30 + at * rhythm, more);
    });
  // One club in seven has nothing to say yet.
  const greetings = clubs(world).flatMap(({ id, urlKey, owner, language }, at) => {
    const texts = GREETINGS[language] ?? [];
    const { username = '' } = members(world).byId(owner) ?? {};
    if (at < 8 || at % 7 === 3 || texts.length === 0) return [];
    return write(50_000 + id, username, texts[at % texts.length] ?? '', 20 + at * 3, { on: `club-public ${urlKey}` });
  });
  return [
    ...told,
    ...difficult,
    ...others,
    ...greetings,
    ...lounge('couchlegends', 30_000, 0, 7),
    ...lounge('officialclub', 40_000, 21, 11),
  ].sort((one, other) => other.createdAt.localeCompare(one.createdAt));
}

const photoNames = ({ photos = 0 }: Extras, name: string) =>
  typeof photos === 'number' ? Array.from({ length: photos }, (_, at) => `${name}-${at}`) : photos;

/** One of the crowd says something in their own language. */
function chatter(person: number, at: number): [username: string, text: string, extras?: Extras] {
  const { username = '', languages = [] } = crowd[person] ?? {};
  const texts = CHATTER[languages[0] ?? 'en'] ?? CHATTER.en ?? [];
  const [text = '', extras] = texts[at % texts.length] ?? [];
  return [username, text, extras];
}

export const posts = worldPart(createPosts);
