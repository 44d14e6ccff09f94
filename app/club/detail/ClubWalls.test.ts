import { waitFor } from '@testing-library/react-native';
import { useLocalServices } from '../../../local/testing';
import { posts } from '../../../local/wall/posts';
import { WALL_TYPE } from '../../core/constants/socialConstants';
import type { StoryModel } from '../../wall/records/StoryModel';
import { WallService } from '../../wall/WallService';
import { ClubHomeWallViewModel } from './ClubWalls';

const local = useLocalServices();
const CLUB = 801;

it.each(['can not be read', 'does not have them yet'])(
  'new posts stand on a club’s home, below the pinned one, also when that %s',
  async (trouble) => {
    local.signIn();
    const onHome = posts(local.services.world).filter(
      ({ target }) => target.type === 'club-public' && target.id === CLUB,
    );
    Object.assign(onHome[1], { isTop: true });
    const wall = new ClubHomeWallViewModel({ clubId: CLUB, isViewerManager: false });
    await wall.checkUpdate();
    const ids = () => wall.posts.map(({ storyId }) => storyId);
    const [pinned, ...others] = ids();
    expect(pinned).toBe(onHome[1].id);

    const old = await WallService.queryWall(CLUB, WALL_TYPE.ClubHome, null, 20, 1);
    const query = jest.spyOn(WallService, 'queryWall');
    if (trouble === 'can not be read') local.fault({ answer: 'cut', path: '/api/wall202', times: 2 });
    else query.mockResolvedValueOnce(old).mockResolvedValueOnce(old);
    const write = async (text: string) => {
      const post = (await WallService.createPost(WALL_TYPE.ClubHome, CLUB, text)) as StoryModel;
      wall._onPostAdded(WALL_TYPE.ClubHome, post);
      await waitFor(() => expect(wall.loading).toBe(false));
      return post.id;
    };
    const written = [await write('Who is in?'), await write('And who brings snacks?')];
    expect(ids()).toEqual([pinned, ...written.toReversed(), ...others]);
    await wall.onRefresh();
    expect(ids()).toEqual([pinned, ...written.toReversed(), ...others]);
    query.mockRestore();
  },
);

it('a wall that can not be read can be asked for again, also when a new post stands there', async () => {
  local.signIn();
  const wall = new ClubHomeWallViewModel({ clubId: CLUB, isViewerManager: false });
  local.fault({ answer: 'cut', path: '/api/wall202', times: 2 });
  await wall.checkUpdate();
  const post = (await WallService.createPost(WALL_TYPE.ClubHome, CLUB, 'Who is in?')) as StoryModel;
  wall._onPostAdded(WALL_TYPE.ClubHome, post);
  await waitFor(() => expect(wall.loading).toBe(false));
  expect([wall.posts.length, wall.list.isStopped]).toEqual([1, true]);
  await wall.list.more();
  expect(wall.posts.length).toBeGreaterThan(1);
});
