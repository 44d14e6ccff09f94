import { bandPart, holdBand } from './coverBand';

const SIDE = 1128;

it.each([
  [-30, 0],
  [400, 400],
  [5000, SIDE - 198],
])('the band dragged to %s stays at %s', (wanted, expected) => {
  expect(holdBand(wanted, SIDE)).toBe(expected);
});

it('takes the band out of the part of the picture that the square shows', () => {
  const part = bandPart({ x: 0.25, y: 0.5, width: 0.5, height: 0.4 }, SIDE / 2, SIDE);
  expect(part).toEqual({ x: 0.25, y: 0.7, width: 0.5, height: expect.closeTo((0.4 * 198) / 1128) });
});
