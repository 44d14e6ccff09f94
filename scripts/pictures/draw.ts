/**
 * Draws the pictures of app/assets and the banners of the local world from the sources beside this file: `npm run
 * pictures`, or `npm run pictures tutorial1.png` for those whose names begin with what is given.
 */
import { mkdir, stat } from 'node:fs/promises';
import path from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { banners } from './banners';
import { brand } from './brand';
import { frames } from './frames';
import { dice, type Picture } from './kit';
import { people } from './people';
import { tutorial } from './tutorial';

const target = path.join(__dirname, '../../app/assets');

/** Noise too fine to be seen, which a smooth dark gradient needs on an 8-bit screen. */
async function withGrain(image: Sharp, strength: number): Promise<Sharp> {
  const { data, info } = await image.removeAlpha().raw().toBuffer({ resolveWithObject: true });
  const random = dice(7);
  for (let i = 0; i < data.length; i += 3) {
    const shift = (random() + random() - 1) * strength;
    for (let c = i; c < i + 3; c++) {
      data[c] = Math.max(0, Math.min(255, Math.round((data[c] ?? 0) + shift)));
    }
  }
  return sharp(data, { raw: { width: info.width, height: info.height, channels: 3 } });
}

async function draw({ file, width, height, body, scale = 3, colours = 256, quality = 84, grain = 0 }: Picture) {
  const size = `width="${width * scale}" height="${height * scale}" viewBox="0 0 ${width} ${height}"`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${size}>${body}</svg>`;
  let image = sharp(Buffer.from(svg), { unlimited: true });
  if (grain) image = await withGrain(image, grain);
  const { dir, name, ext } = path.parse(file);
  const out = path.join(target, dir, `${name}${Number.isInteger(scale) && scale > 1 ? `@${scale}x` : ''}${ext}`);
  await mkdir(path.dirname(out), { recursive: true });
  if (ext === '.webp') await image.webp({ quality, effort: 6 }).toFile(out);
  else if (ext === '.jpg') await image.flatten().jpeg({ quality, mozjpeg: true }).toFile(out);
  else if (colours) await image.png({ palette: true, colours, quality: 92, effort: 10, dither: 1 }).toFile(out);
  else await image.png({ compressionLevel: 9, adaptiveFiltering: true }).toFile(out);
  console.log(`${path.basename(out)} ${Math.ceil((await stat(out)).size / 1024)} KB`);
}

async function main() {
  const wanted = process.argv.slice(2);
  for (const picture of [...brand, ...tutorial, ...people, ...frames, ...(await banners())]) {
    if (!wanted.length || wanted.some((name) => path.basename(picture.file).startsWith(name))) await draw(picture);
  }
}

void main();
