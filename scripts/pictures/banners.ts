import path from 'node:path';
import sharp from 'sharp';
import { box, ink, linear, type Picture } from './kit';

interface Banner {
  file: string;
  /** One of the local world's photos, how wide it is drawn, and where its top is. */
  photo: [name: string, width: number, top: number];
  title: string;
  more: string;
}

/** What the local server announces at the head of the feed, prepared as an editor would: a photo with its title. */
const BANNERS: readonly Banner[] = [
  {
    file: 'open',
    photo: ['hall', 1290, 0],
    title: 'The Winter Open\nbegins',
    more: '45 teams, one final in Porto',
  },
  {
    file: 'season',
    photo: ['cup', 640, -24],
    title: 'New season,\nnew rewards',
    more: '30 levels of frames and stickers',
  },
  { file: 'teams', photo: ['stage', 960, -60], title: 'Meet the teams\nof the year', more: 'And who to watch out for' },
];

const [WIDTH, HEIGHT] = [1060, 400];
/** The middle of the photo, right of the words. */
const MIDDLE = 800;
const root = path.join(__dirname, '../..');
// The app's own file of this face has lost its name, by which it would be found here.
const DISPLAY = [
  'Unbounded SemiBold',
  require.resolve('@expo-google-fonts/unbounded/600SemiBold/Unbounded_600SemiBold.ttf'),
] as const;
const PLAIN = ['Roboto', require.resolve('@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf')] as const;

const image = (file: Buffer, type: string, place: string) =>
  `<image ${place} href="data:image/${type};base64,${file.toString('base64')}"/>`;

/** Words from a font file, whatever fonts the machine has. */
async function words(
  text: string,
  size: number,
  y: number,
  [family, fontfile]: readonly [string, string],
  fill: string,
) {
  const markup = `<span foreground="${fill}">${text}</span>`;
  const drawn = sharp({
    text: { text: markup, font: `${family} ${size}`, fontfile, rgba: true, dpi: 72, spacing: 10 },
  });
  const { data, info } = await drawn.png().toBuffer({ resolveWithObject: true });
  return image(data, 'png', `x="44" y="${y}" width="${info.width}" height="${info.height}"`);
}

async function draw({ file, photo: [name, width, top], title, more }: Banner): Promise<Picture> {
  const { data, info } = await sharp(path.join(root, `local/images/files/photos/${name}.jpg`))
    .resize({ width })
    .jpeg({ quality: 95 })
    .toBuffer({ resolveWithObject: true });
  const left = MIDDLE - width / 2;
  const [shade, paint] = linear(
    [Math.max(0, left), 0],
    [MIDDLE, 0],
    [
      [0, ink.deep],
      [0.35, ink.deep, 0.82],
      [1, ink.deep, 0],
    ],
  );
  const body = [
    box(0, 0, WIDTH, HEIGHT, 0, `fill="${ink.deep}"`),
    image(data, 'jpeg', `x="${left}" y="${top}" width="${info.width}" height="${info.height}"`),
    shade,
    box(0, 0, WIDTH, HEIGHT, 0, `fill="${paint}"`),
    await words(title, 46, 84, DISPLAY, '#FFFFFF'),
    await words(more, 34, 242, PLAIN, ink.mist),
  ];
  const target = `../../local/images/files/banners/${file}.webp`;
  return { file: target, width: WIDTH, height: HEIGHT, scale: 1, body: body.join('') };
}

export const banners = () => Promise.all(BANNERS.map(draw));
