import type { Member } from './members';

/** First names by country; where people write in other letters, "handle:name". */
const PEOPLE: readonly [country: string, language: string, names: string][] = [
  ['US', 'en', 'Noah Mia Liam Zoe Ethan Ava Caleb Ruby Owen Piper'],
  ['DE', 'de', 'Jonas Lena Finn Marie Lukas Greta joerg:Jörg'],
  ['JP', 'ja', 'haruto:はると yui:ゆい sota:蒼太 hinata:ひなた ren:れん mei:芽衣'],
  ['BR', 'pt', 'Thiago Larissa joao:João Beatriz Caio luisa:Luísa'],
  ['GB', 'en', 'Alfie Isla Freddie Poppy Archie Elsie'],
  ['TW', 'zh', 'bohan:柏翰 yijun:怡君 guanyu:冠宇 yating:雅婷 zixuan:子軒'],
  ['FR', 'fr', 'Hugo chloe:Chloé leo:Léo Manon Jules ines:Inès'],
  ['MX', 'es', 'Diego Valeria mateo:Mateo sofia:Sofía ivan:Iván Camila'],
  ['VN', 'vi', 'quan:Quân Mai Khoa thao:Thảo duc:Đức'],
  ['RU', 'ru', 'nikita:Никита alina:Алина maksim:Максим darya:Дарья'],
  ['TH', 'th', 'thana:ธนา ploy:พลอย kong:ก้อง fah:ฟ้า'],
  ['TR', 'tr', 'Deniz Elif Kaan zeynep:Zeynep ibrahim:İbrahim'],
];

const FIRST_WORDS = [
  'Ember Phantom North Ash Iron Silver Crimson Lunar Storm Velvet Neon Hollow Golden Frost Shadow Wild',
  'Copper Midnight Harbour Quiet Paper Thunder Coral Pixel Winter Electric Broken Royal Dusty Solar Marble Lucky',
].map((words) => words.split(' '));
const SECOND_WORDS = 'Kin Foxes Guard Wolves Pilots Comets Ravens Order Knights Owls Engine Parade'.split(' ');

/** Two words that make a name for a group: no two numbers below 384 give the same. */
export function groupName(number: number): [first: string, second: string] {
  const first = FIRST_WORDS[Math.floor(number / 192) % 2] ?? [];
  return [first[number % 16] ?? '', SECOND_WORDS[(number + Math.floor(number / 48)) % 12] ?? ''];
}

/** What people add to a name that was taken. */
const ADDED = 'plays .gg _tv 07 xo .exe main _one -pro frost wolf .ttv nova _zz 404'.split(' ');

/** So many of them, from the one at this place on, and again from the first after the last. */
export const someFrom = <T>(all: readonly T[], at: number, count: number): T[] => {
  const from = at % all.length;
  return [...all.slice(from), ...all.slice(0, from)].slice(0, count);
};
export const someOf = (at: number, count: number) => someFrom(crowd, at, count);

/** Members who stand for the many: with them, lists have to be searched and scrolled. */
export const crowd: readonly (Partial<Member> & Pick<Member, 'username'>)[] = Array.from({ length: 260 }, (_, at) => {
  const place = at % PEOPLE.length;
  const round = Math.floor(at / PEOPLE.length);
  const [country, language, names] = PEOPLE[place] as (typeof PEOPLE)[number];
  const all = names.split(' ');
  const person = round % all.length;
  const [handle = '', name = handle] = (all[person] ?? '').split(':');
  // Who has the same name takes the next addition.
  const added = ADDED[(place * 4 + person * 2 + Math.floor(round / all.length)) % ADDED.length];
  const username = `${handle.toLowerCase()}${added}`;
  return {
    username,
    nickname: [name, username, `${name} ✦`, name.toUpperCase(), username][at % 5],
    country,
    languages: at % 4 ? [language] : [...new Set([language, 'en'])],
    ...(at % 11 === 5 && { avatar: null }),
    ...(at % 13 === 7 && { cover: null }),
  };
});
