import { useLocalServices } from '../../../local/testing';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { CmsWidget } from '../../wall/records/CmsWidget';
import { WallService } from '../../wall/WallService';
import { RecommendedClubsViewModel } from '../recommendations/RecommendedClubsViewModel';
import { RecommendedPlayersViewModel } from '../recommendations/RecommendedPlayersViewModel';
import { HomeViewModel } from './HomeViewModel';

const local = useLocalServices();

it('opens an announcement until it was closed, and a new one again', async () => {
  local.signIn();
  const home = new HomeViewModel();
  await home.onEnter();
  expect([home.showAnnouncement, home.announcementDesc]).toEqual([true, expect.stringMatching(/\w/)]);
  home.closeAnnouncement();
  await home.onEnter();
  expect(home.showAnnouncement).toBe(false);

  const later = new HomeViewModel();
  local.fault({ answer: 'error', path: '/api/v1/widget/top' });
  await later.onEnter();
  expect(later.announcementDesc).toBe(home.announcementDesc);
  later.closeAnnouncement();
  await later.onEnter();
  expect(later.showAnnouncement).toBe(false);

  const next = new CmsWidget({ ...home.announcement, cmsWidgetId: 8 });
  jest.spyOn(WallService, 'getAnnouncement').mockResolvedValueOnce(next);
  await home.onEnter();
  expect(home.showAnnouncement).toBe(true);
});

it('shows the posts while the announcement is silent', async () => {
  local.signIn();
  local.fault({ path: '/api/v1/widget/top', answer: 'late', ms: 1500 });
  const home = new HomeViewModel();
  const entered = home.onEnter();
  await home.list.start();
  while (home.loading) await new Promise((resolve) => setTimeout(resolve, 20));
  expect(home.posts.length).toBeGreaterThan(10);
  expect(home.announcement).toBeNull();
  await entered;
});

it('suggests no blocked club, and hears of a follow elsewhere', async () => {
  local.signIn();
  const all = new RecommendedClubsViewModel();
  expect(await all.waitForValidation()).toBe(true);
  const [blocked, other] = all.list.map(({ data }) => data);
  GlobalStore.clubBlockList = new Map([[String(blocked.id), { id: blocked.id, type: 'club' }]]);

  const block = new RecommendedClubsViewModel();
  await block.waitForValidation();
  expect(block.list.map(({ data }) => data.id)).not.toContain(blocked.id);
  block.onFollowStatusUpdated(String(other.id), !other.isFollower);
  const [{ data: club }] = block.list;
  expect(club.isFollower).toBe(!other.isFollower);
  expect(club.followerCount - other.followerCount).toBe(club.isFollower ? 1 : -1);
});

it('counts the member among the followers as long as they follow', async () => {
  local.signIn();
  const block = new RecommendedPlayersViewModel();
  await block.waitForValidation();
  const [{ data: player }] = block.list;
  const { followers } = player;
  await player.follow();
  expect(player.followers).toBe(followers + 1);
  await player.unfollow();
  expect(player.followers).toBe(followers);
});

it('invites whoever follows nobody yet', async () => {
  for (const [username, isStarting] of Object.entries({ newcomer: true, kestrel: false })) {
    local.signIn(username);
    const home = new HomeViewModel();
    await home.checkUpdate();
    expect([username, home.isStarting]).toEqual([username, isStarting]);
  }
});
