import { picture } from './pictures';

export interface Game {
  code: string;
  name: string;
  shortName: string;
  platforms: string[];
  servers: [code: string, name: string][];
  ranks: string[];
  positions: string[];
}

const plainRanks = ['unranked', 'rookie', 'experienced', 'elite'];
const metals = ['unranked', 'bronze', 'silver', 'gold', 'platinum', 'diamond'];
const lanes = ['top', 'jungler', 'middle', 'adc', 'support'];
const anyPosition = ['all_position'];

const game = (code: string, name: string, more: Partial<Game> = {}): Game => ({
  code,
  name,
  shortName: name,
  platforms: ['pc'],
  // Whoever founds a team chooses one.
  servers: [['global', 'Global']],
  ranks: plainRanks,
  positions: anyPosition,
  ...more,
});

/** The games of this world, in the order of the pickers; codes, ranks and positions are those that have texts in the app. */
export const games: readonly Game[] = [
  game('lol', 'League of Legends', {
    shortName: 'LoL',
    servers: [
      ['na1', 'North America'],
      ['euw1', 'Europe West'],
      ['eun1', 'Europe Nordic & East'],
      ['kr', 'Korea'],
      ['jp1', 'Japan'],
      ['br1', 'Brazil'],
      ['la1', 'Latin America North'],
      ['oc1', 'Oceania'],
      ['tr1', 'Türkiye'],
      ['ru', 'Russia'],
      ['tw', 'Taiwan'],
    ],
    ranks: ['unranked', 'iron', ...metals.slice(1), 'master', 'grandmaster', 'challenger'],
    positions: lanes,
  }),
  game('dota2', 'Dota 2', {
    ranks: ['unranked', 'herald', 'guardian', 'crusader', 'archon', 'legend', 'ancient', 'divine', 'immortal'],
    positions: ['middle', 'off', 'safe', 'jungle', 'roaming'],
  }),
  game('pubg', 'PUBG', {
    platforms: ['pc', 'playstation', 'xbox'],
    ranks: [...metals, 'master'],
    positions: ['item_weapon_awm_c', 'item_weapon_kar98k_c', 'item_weapon_ak47_c', 'item_weapon_vector_c'],
  }),
  game('csgo', 'CS:GO', {
    ranks: ['unranked', 'silver', 'gold', 'master', 'legendary', 'supreme', 'global_elite'],
    positions: ['leader', 'fragger', 'support', 'awper', 'lurker'],
  }),
  game('valorant', 'Valorant'),
  game('overwatch', 'Overwatch', {
    platforms: ['pc', 'playstation', 'xbox', 'switch'],
    ranks: [...metals, 'masters', 'grandmaster'],
    positions: ['tank', 'damage', 'support'],
  }),
  game('apex', 'Apex', {
    platforms: ['pc', 'playstation', 'xbox', 'switch'],
    ranks: [...metals, 'apexpredator'],
    positions: ['offensive', 'defensive', 'support'],
  }),
  game('rainbow6', 'Rainbow 6', { platforms: ['pc', 'playstation', 'xbox'] }),
  game('rocketleague', 'Rocket League', { platforms: ['pc', 'playstation', 'xbox', 'switch'] }),
  game('hearthstone', 'Hearthstone', { platforms: ['pc', 'mobile'] }),
  game('tft', 'TFT', { platforms: ['pc', 'mobile'] }),
  game('minecraft', 'Minecraft', { platforms: ['pc', 'mobile', 'switch'] }),
  game('others', 'Others', { platforms: ['pc', 'mobile', 'arcade', 'playstation', 'switch', 'xbox'] }),
];

/** "semi-pro_3" as people read it: "Semi-pro 3". */
const spoken = (code: string) => {
  const words = code.replace(/^item_weapon_|_c$/g, '').replaceAll('_', ' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
};

export function gameConfiguration({ code, name, shortName, platforms, servers, ranks }: Game, index: number) {
  return {
    game_id: index + 1,
    name,
    short_name: shortName,
    game_code: code,
    icon_image: picture(`games/${code}/icon`),
    cover_image: picture(`games/${code}/cover`),
    title_image: picture(`games/${code}/title`),
    theme_image: picture(`games/${code}/theme`),
    game_servers: servers.map(([serverCode, serverName], at) => ({
      game_server_id: (index + 1) * 100 + at,
      name: serverName,
      game_server_code: serverCode,
      sort_no: at + 1,
      is_searchable: true,
    })),
    rank_tiers: ranks.map((rank, at) => ({ name: spoken(rank), badge_image: picture(`ranks/${rank}`), index: at })),
    platforms,
    sort_no: index + 1,
  };
}

/** The tags of a game that teams ask for, by category; the app has a text for each code. */
export function gameTags({ code, ranks, positions }: Game) {
  const tags = (category: string, values: string[]) => ({
    option_list: values.map((value, at) => ({
      tag_code: `${code}_${category}_${value}`,
      tag_value: spoken(value),
      sort_no: at + 1,
      sortno: at + 1,
      image: category === 'ranking' ? picture(`ranks/${value}`) : null,
    })),
  });
  return { ranking: tags('ranking', ranks), position: tags('position', positions) };
}
