// `npm run fonts` cuts the display face down to the letters of the app's languages: Latin, Vietnamese and Cyrillic. What it
// lacks (Thai, Chinese, Japanese) comes from the phone's own font.
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import subsetFont from 'subset-font';
import { root } from './setup.mjs';

const require = createRequire(import.meta.url);
const source = readFileSync(require.resolve('@expo-google-fonts/unbounded/600SemiBold/Unbounded_600SemiBold.ttf'));

const RANGES = [
  [0x20, 0x7e], // Latin
  [0xa0, 0x17f],
  [0x218, 0x21b],
  [0x1a0, 0x1a1], // Vietnamese
  [0x1af, 0x1b0],
  [0x300, 0x303],
  [0x309, 0x309],
  [0x323, 0x323],
  [0x1ea0, 0x1ef9],
  [0x401, 0x45f], // Cyrillic
  [0x490, 0x491],
  [0x2010, 0x2026], // dashes, quotes, bullet, ellipsis
  [0x2030, 0x203a],
  [0x20a0, 0x20bf], // currencies
  [0x2116, 0x2116],
  [0x2122, 0x2122],
  [0x2212, 0x2212],
];
const letters = RANGES.flatMap(([from, to]) => Array.from({ length: to - from + 1 }, (_, i) => from + i));

const options = {
  // Without the closure, circled figures and other alternates stay out that no text of the app asks for.
  noLayoutClosure: true,
  keepFeatures: ['kern', 'mark', 'mkmk', 'ccmp'],
  // The licence has to travel with the font.
  preserveNameIds: [13, 14],
};

for (const [file, targetFormat] of [
  ['app/assets/fonts/Unbounded-SemiBold.ttf', 'sfnt'],
  ['public/fonts/Unbounded-SemiBold.woff2', 'woff2'],
]) {
  const font = await subsetFont(source, String.fromCodePoint(...letters), { ...options, targetFormat });
  writeFileSync(join(root, file), font);
  console.log(`${file} ${Math.ceil(font.length / 1024)} KB`);
}
