import { ClubTalkTarget, TeamTalkTarget } from '../constants/talkTargets';
import { findOpenRoute } from './returnToRoute';
import { APP_STACK } from './routeKeys';

const wolves = new TeamTalkTarget({ id: 5, nickname: 'Wolves' });
const routes = [
  { name: APP_STACK.Main },
  { name: APP_STACK.Talk, params: { talk: wolves } },
  { name: APP_STACK.TournamentHome, params: { serial: 12 } },
  { name: APP_STACK.ReactList, params: { ref: 'story', refId: 7 } },
];

it.each<[string, string, object | undefined, number]>([
  ['a route without an identifying parameter', APP_STACK.Main, { initTab: 'Me' }, 0],
  ['the same team, named anew', APP_STACK.Talk, { talk: new TeamTalkTarget({ id: 5, nickname: 'The Wolves' }) }, 1],
  ['a club of the same number', APP_STACK.Talk, { talk: new ClubTalkTarget({ id: 5 }) }, -1],
  ['a number that arrives as text', APP_STACK.TournamentHome, { serial: '12' }, 2],
  ['one of two parameters differing', APP_STACK.ReactList, { ref: 'comment', refId: 7 }, -1],
  ['a route that is not open', APP_STACK.SignIn, undefined, -1],
])('finds the open screen for %s', (_, name, params, expected) => {
  expect(findOpenRoute(routes, name, params)).toBe(expected);
});
