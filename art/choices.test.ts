/*
 * Draws the choices of a content file and compares raw pixel bytes with each other, so no
 * reference images are needed. Every key of the four tables is drawn, things with the numbers 1 to
 * 5, and no two pictures of one table may be equal.
 */
import { expect, test } from 'vitest';
import { drawPicture, type PictureOptions } from './index.ts';
import { THINGS } from './interface/things.ts';
import { BUILDINGS } from './places/buildings.ts';
import { MOTIFS } from './places/motifs.ts';
import { PLACES } from './places/places.ts';

const draw = (options: PictureOptions) => drawPicture('some_bg_1_png', options).data();
const each = (key: keyof PictureOptions, table: object, size: PictureOptions): PictureOptions[] =>
  Object.keys(table).map((name) => ({ [key]: name, ...size }));

test.each([
  ['place', each('place', PLACES, { w: 200, h: 100 })],
  ['building', each('building', BUILDINGS, { w: 60, h: 60 })],
  ['motif', each('motif', MOTIFS, { w: 200, h: 60 })],
  [
    'thing',
    each('thing', THINGS, { w: 48, h: 48 }).flatMap((options) =>
      [1, 2, 3, 4, 5].map((number) => ({ ...options, number })),
    ),
  ],
])(
  'no %s looks like another',
  (_, wishes) => {
    const pictures = wishes.map((options) => draw(options).toString('base64'));
    // indexOf finds the first equal picture, so a later twin gets an index below its own and its
    // options appear in the failure message.
    expect(wishes.filter((_, i) => pictures.indexOf(pictures[i]!) < i)).toEqual([]);
  },
  60_000,
);

test('the two halves of a place join to the whole', () => {
  const whole = draw({ place: 'manor' });
  // Pixel rows are stored from top to bottom, so the upper half has to come first.
  const joined = Buffer.concat([
    draw({ place: 'manor', half: 'upper' }),
    draw({ place: 'manor', half: 'lower' }),
  ]);
  expect(joined.length).toBe(whole.length);
  // The soft edges of shapes may differ slightly.
  expect(joined.filter((value, i) => Math.abs(value - whole[i]!) > 40).length).toBeLessThan(200);
});

test('a list of choices takes turns by the number in the name', () => {
  const size = { w: 100, h: 60 };
  // For number 3 and two names, index (3 + 2 - 1) % 2 is 0, which is snow again.
  const third = drawPicture('map_03_jpg', { place: ['snow', 'desert'], ...size }).data();
  expect(third.equals(drawPicture('map_jpg', { place: 'snow', ...size }).data())).toBe(true);
});
