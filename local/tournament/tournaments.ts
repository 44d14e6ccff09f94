import { clubKey, clubs } from '../club/clubs';
import { groupName } from '../core/crowd';
import { games } from '../core/games';
import { type Picture, picture } from '../core/pictures';
import { type World, worldPart } from '../core/World';

export interface Tournament {
  serial: string;
  name: string;
  gameCode: string;
  /** Id of the club that holds it. */
  clubId: number;
  startAt: string;
  banner: Picture | null;
  /** Team names by place; empty until it is over. */
  standing: string[];
}

/** "hours" counts from now: above 0 it is still to come. */
const rows: [name: string, gameCode: string, clubKey: string, hours: number, standing?: string[]][] = [
  ['Winter Open', 'lol', 'officialclub', 50],
  ['Hinterhof Cup', 'csgo', 'kellerkinder', -30, ['HinterhofHelden', 'LastBusHome']],
  ['Autumn Cup', 'lol', 'officialclub', -960, ['Nightshift', '台北風暴', 'HanoiHydra']],
  [
    'Community League, Season 7: The Long Road to the Grand Final',
    'dota2',
    'officialclub',
    -1920,
    ['AncientsOfYesterday', 'Nightshift'],
  ],
  ['Friday Night Brawl', 'pubg', 'couchlegends', -2880, ['LastBusHome', 'สายฟ้าฟาด', 'Nightshift']],
  ['新手交流賽', 'lol', 'formosagg', 6],
  ['Copa Amigos', 'rocketleague', 'amigos', 170],
  ['きつね杯', 'apex', 'kitsune', 26],
  ['One against one, no excuses', 'hearthstone', 'retrogamers', 0.5],
  ['Couch Legends Invitational', 'lol', 'couchlegends', 400],
  ['Spring Masters', 'valorant', 'officialclub', 900],
  ['Retro Sunday', 'others', 'retrogamers', -200, ['LastBusHome']],
];

/** Tournaments that make a search worth its while, from three months ago to two months from now. */
const many = Array.from({ length: 60 }, (_, at): (typeof rows)[number] => {
  const name = `${groupName(at * 3)[0]} ${['Cup', 'Open', 'League', 'Clash'][at % 4]} #${1 + (at % 14)}`;
  const { code } = games[at % games.length] as (typeof games)[number];
  const hours = at * 61 - 2200;
  const standing = [at, at + 1, at + 2].map((team) => groupName(team).join(''));
  return [name, code, clubKey(at % 40), hours, hours < 0 ? standing : []];
});

export const tournaments = worldPart((world: World): Tournament[] =>
  [...rows, ...many].map(([name, gameCode, clubKey, hours, standing = []], at) => ({
    serial: `t8t${at + 1}`,
    name,
    gameCode,
    clubId: clubs(world).find(({ urlKey }) => urlKey === clubKey)?.id ?? 0,
    startAt: world.hoursAgo(-hours),
    banner: at % 4 === 1 ? null : picture(`covers/tournament-${at + 1}`),
    standing,
  })),
);
