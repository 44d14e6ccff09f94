import { View } from 'react-native';
import { WALL_NAME } from '../core/constants/socialConstants';
import { PopularHashtags } from './hashtag/PopularHashtags';
import { PostViewModelFactory } from './PostViewModelFactory';
import type { PostList } from './post/StoryViewModel';
import { AuthorModel } from './records/AuthorModel';
import { StoryModel } from './records/StoryModel';
import { WallCardFactory } from './WallCardFactory';

const nothing = () => {};
const TWO_HOURS = 7_200_000;
const longName = 'Maximiliane von Hohenfels zu Unterhaching auf der Sonnenseite des Tals';
const author = new AuthorModel({ id: 1, username: 'kim', nickname: 'Kim', avatar: null, type: 1 });
const manager = new AuthorModel({ id: 2, username: 'max', nickname: longName, avatar: null, type: 2 });
const wall = { name: WALL_NAME.Connect, checkUpdate: nothing, goToEditPost: nothing };
const teamWall = { ...wall, name: WALL_NAME.Team };

const voters = (count: number) => Array.from({ length: count }, (_, id) => ({ id, name: `player${id}` }));
const option = (option_id: number, option_title: string, votes: number) => ({
  option_id,
  option_title,
  voters: voters(votes),
});

const card = (fields: Partial<StoryModel>, list: PostList = wall) => {
  const story = new StoryModel({
    storyType: 'post',
    id: 1,
    targetType: 'member',
    targetId: 1,
    createTime: new Date(Date.now() - TWO_HOURS).toISOString(),
    author,
    type: 'T',
    pollOptions: [],
    ...fields,
  });
  return <View>{WallCardFactory.createInstance(PostViewModelFactory.get(story, list))}</View>;
};

export default [
  {
    name: 'A short post',
    wide: true,
    render: () => card({ textContent: 'Five maps, no voice left. <!H[{"hashtag":northwindopen}]>' }),
  },
  {
    name: 'One with everything',
    wide: true,
    render: () =>
      card(
        {
          author: manager,
          targetType: 'team',
          targetName: longName,
          targetUrlKey: 'team',
          topicCode: 'recruit',
          isTop: true,
          isHighlight: true,
          textContent: 'Our support is off to university.',
          reactions: { defaults: 1200, laugh: 3, respect: 2, facepalm: 1, angry: 1, disgust: 99 },
          myReaction: 'laugh',
          commentCount: 1306,
        },
        teamWall,
      ),
  },
  {
    name: 'A poll',
    wide: true,
    render: () =>
      card({
        type: 'TP',
        topicCode: 'poll',
        textContent: 'Scrim night next week. Which one works for you?',
        pollOptions: [
          option(1, 'Tuesday, 20:00', 14),
          option(2, `Thursday, or whenever ${longName} has time`, 8),
          option(3, 'Saturday', 0),
          option(4, 'Never', 0),
        ],
      }),
  },
  {
    name: 'A video whose picture is missing',
    wide: true,
    render: () => card({ type: 'V', videos: [{ uri: 'https://example.com' }] }),
  },
  {
    name: 'Popular hashtags',
    wide: true,
    render: () => (
      <PopularHashtags
        viewModel={{
          list: ['northwindopen', 'gg', 'clutch', 'averylonghashtagthatfillsawholeline', '電競'].map((hashtag) => ({
            hashtag,
          })),
        }}
      />
    ),
  },
];
