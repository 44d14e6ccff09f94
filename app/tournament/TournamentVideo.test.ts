import { durationFormating, viewCountText } from './TournamentVideo';

it.each([
  ['PT1H2M3S', '01:02:03'],
  ['PT15M33S', '00:15:33'],
  ['3h8m33s', '03:08:33'],
  ['P1DT2H', '02:00:00'],
  ['PT100H', '100:00:00'],
  ['P0D', '0:00:00'],
  [null, '0:00:00'],
])('a video of %s is shown as %s long', (duration, expected) => {
  expect(durationFormating(duration)).toBe(expected);
});

it.each([
  [null, '0.0'],
  [12, '12.0'],
  [12_345, '12.3 k'],
  [2_500_000, '2.5 m'],
])('%d views are written as %s', (count, expected) => {
  expect(viewCountText(count)).toBe(expected);
});
