import { checksum, picture } from '../core/pictures';

/** The pictures that photos are made of, and by how many degrees their colours may be turned: each event has other lights. */
const HUES = { stage: [0, 0, 45, 330], hall: [0, 300], desk: [0, 40, 330], cup: [0], view: [0] };

/** What is left of the picture, and its size. */
const SHAPES: readonly (readonly [file: keyof typeof HUES, width: number, height: number])[] = [
  ['stage', 1170, 780],
  ['desk', 800, 540],
  ['view', 800, 450],
  ['stage', 585, 780],
  ['cup', 800, 540],
  ['hall', 1170, 365],
  ['stage', 780, 780],
  ['desk', 400, 540],
  ['view', 360, 450],
];

/** "cup-final" shows the cup; names that begin with none of the pictures show any. */
export function photoShape(name: string) {
  const sum = checksum(name);
  const fitting = SHAPES.filter(([file]) => name.startsWith(`${file}-`));
  const shapes = fitting.length > 0 ? fitting : SHAPES;
  const [file, width, height] = shapes[sum % shapes.length] as (typeof SHAPES)[number];
  const hues = HUES[file];
  return { file, width, height, hue: hues[(sum >>> 8) % hues.length] ?? 0 };
}

/** A photo of a post or a comment as the servers describe it. Its file is at the image server. */
export function photo(name: string) {
  const { image_id, uri } = picture(`photos/${name}`);
  const { width, height } = photoShape(name);
  return { image_id, uri, width, height };
}
