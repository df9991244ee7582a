/*
 * Turns a number into a drawing of an egg, ring, rune, relic, tarot card or portrait frame, and
 * lists ornaments for ribbon ends. The number picks a variant through nth, where 1 is the first
 * entry and 0 the last. The variants are small functions that draw around their own origin, with
 * negative y upwards, and the drawing functions move them into place. Later strokes cover earlier
 * ones, so the order of calls is part of the picture. Adding or moving a list entry changes the
 * look of existing numbers.
 */
import { ellipse } from '../kit/curve.ts';
import { drawGlyph, tintOf } from '../kit/glyph.ts';
import { along, blossom, darker, GOLD, lighter, star, type Pen } from '../kit/pen.ts';
import { random } from '../kit/random.ts';
import { crystal, flame, gem, lantern, PLASTER, RED, roof, wall, WOOD } from '../places/masonry.ts';
import { petBySeed } from '../world/beast/seeds.ts';
import { colourOf, nth } from './looks.ts';

/** Small magical things. Their numbers decide their shapes and colours. */

type Shaped = (pen: Pen, colour: string) => void;

const SILVER = '#d8e0f0';
const HEART = 'M0 16C-30 -4 -18 -26 0 -12C18 -26 30 -4 0 16Z';
const glint = (pen: Pen, x: number, y: number, r = 9) => pen.flat(star(x, y, r), '#ffffff');

/**
 * These patterns run past the egg's outline: the zigzag spans -42 to 42, while the egg is about 36
 * wide to either side. They therefore belong in the callback of the egg's part.
 */
const SHELLS: readonly Shaped[] = [
  (pen, c) =>
    [
      [-16, -56, 9],
      [14, -70, 6],
      [16, -34, 11],
      [-14, -18, 7],
    ].forEach(([x, y, r]) => pen.dot(x!, y!, r!, c)),
  (pen, c) => along(-58, -28, 2, (y) => pen.line(`M-42 ${y}l14 -9l14 12l14 -12l14 12l14 -12l14 9`, c, 7)),
  (pen, c) =>
    along(-66, -12, 4, (y, i) =>
      along(-36, 36, 5, (x) => pen.line(`M${x - 9 + (i % 2) * 9} ${y}a9 9 0 0 0 18 0`, c, 2.6)),
    ),
  (pen, c) => pen.flat('M-40 0V-40Q-28 -24 -22 -52Q-10 -30 0 -64Q10 -30 22 -52Q28 -24 40 -40V0Z', c),
  (pen, c) =>
    [
      [0, -46, 19],
      [-22, -22, 8],
      [20, -20, 8],
      [8, -76, 7],
    ].forEach(([x, y, r]) => pen.flat(star(x!, y!, r!, 5, 0.48), c)),
];

/** An egg in the colours of the pet with the same number. */
export function egg(pen: Pen, number: number): void {
  // Numbers 10000 apart share a pet. They share the shell pattern too, because 10000 is a multiple
  // of the five shells, so eggs 3 and 10003 look alike. A pet without a collar colour gets a red
  // pattern.
  const { coat, collar = RED } = petBySeed(number % 10000);
  pen.part('M0 -92C26 -92 38 -50 36 -32Q32 0 0 0Q-32 0 -36 -32C-38 -50 -26 -92 0 -92Z', coat, () => {
    nth(SHELLS, number)(pen, collar);
    // The highlight follows the pattern so that it lies on top of it.
    pen.flat(ellipse(-15, -70, 5, 10, 0.5), '#ffffff', 0.7);
  });
}

/**
 * The stones are centred on the origin and reach about 17 to 30 units, which suits the setting in
 * which ring places them.
 */
const STONES: readonly Shaped[] = [
  (pen, c) => gem(pen, 0, 0, 24, c),
  (pen, c) => pen.part(HEART, c),
  (pen, c) => pen.ball(0, 0, 17, c),
  (pen, c) => pen.part(star(0, 0, 25, 5, 0.5), c),
  (pen, c) => {
    pen.part(blossom(0, 0, 23, 6), c);
    pen.ball(0, 0, 6, PLASTER);
  },
];

/**
 * Metal, extras, stone and colour repeat after 3, 4, 5 and 7 numbers. These share no factor, so a
 * ring returns unchanged only after 420 numbers. Ring 3 has the third metal, two side balls and
 * the ball as its stone.
 */
export function ring(pen: Pen, number: number): void {
  const metal = nth([GOLD, SILVER, '#f0a890'], number);
  pen.rod(ellipse(0, -32, 29, 27), metal, 9);
  pen.line('M-29 -34A29 27 0 0 1 -14 -56', '#ffffff', 2.4, 0.8);
  if (number % 4 === 2)
    pen.both(() => pen.part('M8 -58Q22 -86 46 -86Q44 -74 38 -72Q38 -62 28 -62Q22 -54 8 -58Z', '#fff8f0'));
  // The offset of 3 is no multiple of the seven colours, so the side balls differ in colour from
  // the middle stone.
  if (number % 4 === 3) pen.both(() => pen.ball(23, -57, 7.5, colourOf(number + 3)));
  pen.part('M-16 -66H16L10 -52H-10Z', metal);
  pen.at(0, -74, 1, () => nth(STONES, number)(pen, colourOf(number)));
  glint(pen, -7, -81, 7);
}

/**
 * The outlines are centred on the origin, because rune scales a second copy around that point to
 * leave a rim. The circle ends at -0.1 instead of 0, since an arc whose start and end coincide
 * draws nothing.
 */
const TABLETS = [
  'M0 -48L42 -24V24L0 48L-42 24V-24Z',
  'M-30 -46H24L38 -30V38L28 46H-28L-38 32V-36Z',
  'M0 -52L46 0L0 52L-46 0Z',
  'M0 -46A46 46 0 1 1 -0.1 -46Z',
  'M-38 -42Q0 -54 38 -42V6Q34 36 0 50Q-34 36 -38 6Z',
];
/**
 * Every stroke starts with its own M, so strokes can be joined into one path in any order. Each
 * touches or crosses the staff at x 0, between -26 and 26.
 */
const STROKES = [
  'M0 -26L16 -12',
  'M0 -10L16 4',
  'M0 -26L-16 -12',
  'M0 4L-16 -10',
  'M0 8L15 24',
  'M0 8L-15 24',
  'M0 -24L16 -10L0 2',
  'M-15 -6L15 8',
  'M0 -8L-15 4L0 16',
];

/** A staff with three twigs that differ by the number. */
export function rune(pen: Pen, number: number): void {
  const colour = colourOf(number);
  const next = random(number * 7919 + 3);
  // Each stroke draws one random value and the list is sorted by it. Taking the first three then
  // gives three different twigs, with no need to check for repeats.
  const twigs = STROKES.map((stroke) => ({ stroke, order: next() })).sort((a, b) => a.order - b.order);
  const sign = `M0 -26V26${twigs
    .slice(0, 3)
    .map(({ stroke }) => stroke)
    .join('')}`;
  pen.part(nth(TABLETS, number), colour);
  pen.at(0, 0, 0.8, () => pen.part(nth(TABLETS, number), darker(colour, 0.62)));
  // The same sign is drawn twice, first wide and faint, then narrow and light, which leaves a glow
  // around the thin line.
  pen.line(sign, colour, 11, 0.6);
  pen.line(sign, lighter(colour, 0.85), 5);
}

/**
 * Eleven shapes meet seven colours, so a relic repeats after 77 numbers. The shapes reach down to
 * about y 0.
 */
const RELICS: readonly Shaped[] = [
  function chalice(pen, c) {
    // The flame comes before the cup, so that the cup covers whatever reaches below its rim at
    // -78.
    flame(pen, 0, -72, 34, c);
    pen.part('M-32 -78H32Q32 -42 6 -36V-16Q20 -12 24 0H-24Q-20 -12 -6 -16V-36Q-32 -42 -32 -78Z', GOLD);
    gem(pen, 0, -58, 11, c);
  },
  function mirror(pen, c) {
    pen.block(6, 6, 34, RED, 4);
    pen.part(star(0, -60, 46, 12, 0.8), GOLD);
    pen.ball(0, -60, 29, lighter(c, 0.3), () => pen.line('M-22 -52L8 -84M-12 -42L20 -76', '#ffffff', 5, 0.6));
  },
  function bell(pen, c) {
    pen.rod(ellipse(0, -88, 9), GOLD, 4);
    pen.ball(0, -8, 9, c);
    pen.part('M-40 -12Q-26 -30 -26 -56Q-24 -82 0 -82Q24 -82 26 -56Q26 -30 40 -12Z', GOLD, () =>
      pen.line('M-40 -30H40M-30 -62H30', c, 7),
    );
  },
  function gourd(pen, c) {
    pen.block(7, -84, 14, WOOD, 3);
    pen.ball(0, -68, 20, c);
    pen.ball(0, -28, 31, c, () => pen.flat(star(0, -26, 17), GOLD));
    pen.rod('M-14 -53H14Q34 -56 38 -30', GOLD, 4);
  },
  function cauldron(pen, c) {
    pen.both(() => {
      pen.part('M14 -24L24 2H32L30 -30Z', darker(c));
      pen.rod('M20 -64V-82H33V-64', GOLD, 4.5);
    });
    pen.part('M-38 -62H38Q44 -16 0 -16Q-44 -16 -38 -62Z', c, () =>
      pen.line('M-34 -38h12v-10h12v10h20v-10h12v10h12', GOLD, 3),
    );
    pen.block(43, -58, 9, GOLD, 3);
  },
  function harp(pen, c) {
    // The strings come first, and the frame then covers their ends.
    along(-15, 15, 4, (x) => pen.rod(`M${x} -76V-12`, PLASTER, 1.2));
    pen.rod('M-28 -74H28', c, 6);
    pen.both(() => pen.rod('M0 -8Q40 -10 32 -46Q18 -78 38 -90', GOLD, 9));
    gem(pen, 0, -8, 12, c);
  },
  function fan(pen, c) {
    pen.part('M0 -8L-52 -52A66 66 0 0 1 52 -52Z', c, () => {
      along(-48, 48, 7, (x) => pen.line(`M0 -8L${x * 1.4} -80`, darker(c), 1.4));
      pen.line('M-48 -48A62 62 0 0 1 48 -48', GOLD, 5);
      pen.flat(blossom(0, -48, 12), PLASTER);
    });
    pen.rod('M0 -8V10', RED, 5);
    pen.ball(0, -8, 6, GOLD);
  },
  function shrine(pen, c) {
    pen.block(34, 0, 8, GOLD);
    // The storeys fit by their numbers: the lower wall rises from -8 by 26 to the roof at -34, the
    // upper one from -44 by 22 to the roof at -66. Both walls precede the roofs, so the lower roof
    // hides the foot of the upper wall.
    wall(pen, -8, 22, 26, 1, true);
    wall(pen, -44, 15, 22, 1);
    roof(pen, -34, 42, 13, c);
    roof(pen, -66, 32, 20, c, 0.1);
  },
  function orb(pen, c) {
    pen.ball(0, -54, 34, c, () => {
      pen.line('M-20 -44Q-4 -30 12 -46T0 -66T-8 -52', lighter(c, 0.7), 4);
      glint(pen, -14, -72);
    });
    pen.both(() => pen.part('M0 -22Q28 -24 40 -52Q42 -18 14 -12L24 0H0Z', GOLD));
  },
  function shard(pen, c) {
    pen.both(() => crystal(pen, 12, -10, 54, lighter(c, 0.2), 30));
    crystal(pen, 0, -8, 90, c);
    // The base is drawn last to hide the feet of the crystals.
    pen.block(28, 0, 13, GOLD, 5);
  },
  (pen, c) => lantern(pen, 0, -50, 34, c),
];

export const relic = (pen: Pen, number: number): void => nth(RELICS, number)(pen, colourOf(number));

/** The twenty-two main tarot cards. */
// oxfmt-ignore
const TRUMPS = [
  'orb', 'book', 'flower', 'crown', 'key', 'heart', 'shield', 'paw', 'hourglass', 'wheel', 'sword', 'feather',
  'skull', 'potion', 'demon', 'tower', 'star', 'moon', 'sun', 'wings', 'compass', 'mask',
];

export function tarot(pen: Pen, number: number): void {
  const colour = colourOf(number);
  const glyph = nth(TRUMPS, number);
  pen.block(50, 70, 140, GOLD, 8);
  pen.block(44, 64, 128, darker(colour, 0.45), 5, () => {
    pen.flat(star(0, -4, 80, 14, 0.4), colour, 0.6);
    pen.dot(0, -4, 32, lighter(colour), 0.7);
  });
  pen.both(() => along(-54, 54, 2, (y) => pen.flat(star(34, y, 7), GOLD)));
  // The glyph goes straight to the canvas context of the pen. From -36 with size 72 it is centred
  // sideways, and it ends at y 30, above the gem at 50.
  drawGlyph(pen.ctx, glyph, {
    x: -36,
    y: -42,
    size: 72,
    shadow: false,
    tint: tintOf(glyph, nth(['amber', 'rose', 'teal'], number)),
  });
  gem(pen, 0, 50, 9, colour);
}

/**
 * The crests are laid out for a ring of radius 44 around the origin. Full wreaths stop one step
 * before 360 degrees, as with nine flowers from 0 to 320, so that the first and last do not
 * coincide.
 */
const CRESTS: readonly Shaped[] = [
  (pen, c) =>
    pen.both(() => pen.part('M26 38Q58 26 56 -18Q50 -6 46 -4Q48 6 42 12Q42 24 26 38Z', lighter(c, 0.6))),
  (pen, c) =>
    along(0, 320, 9, (degrees) =>
      pen.at(0, 0, 1, () => pen.part(blossom(0, 46, 9), lighter(c, 0.3)), degrees),
    ),
  (pen) => pen.part('M-17 -42L-21 -57L-9 -51L0 -60L9 -51L21 -57L17 -42Q0 -47 -17 -42Z', GOLD),
  (pen, c) =>
    pen.both(() => along(50, 150, 4, (degrees) => pen.at(0, 0, 1, () => flame(pen, 0, -42, 17, c), degrees))),
  (pen, c) => pen.both(() => pen.part('M20 -42L44 -54L42 -22Q34 -36 20 -42Z', c)),
  (pen, c) =>
    along(0, 315, 8, (degrees) => pen.at(0, 0, 1, () => crystal(pen, 0, -42, 16, lighter(c, 0.3)), degrees)),
];

/** A frame around a head. Its middle is free. */
export function frame(pen: Pen, number: number): void {
  const colour = colourOf(number);
  // Odd numbers get gold. As there are six crests, an even count, a given crest keeps the same
  // metal: 1, 7 and 13 share the first crest and are all gold. A seventh crest would end this
  // pairing.
  pen.rod(ellipse(0, 0, 44), number % 2 ? GOLD : SILVER, 8);
  pen.line(ellipse(0, 0, 44), colour, 3.4);
  pen.at(0, 0, 0.86, () => nth(CRESTS, number)(pen, colour));
  gem(pen, 0, 42, 9, colour);
}

/** The ornaments at both ends of a title's ribbon, drawn for the right end. */
export const FINIALS: readonly Shaped[] = [
  (pen) => pen.part('M-4 10Q0 -16 30 -20Q28 -10 22 -7Q24 0 15 3Q14 12 -4 10Z', '#fff8f0'),
  (pen, c) => pen.part('M-4 -8H26L17 3L26 14H-4Z', darker(c, 0.15)),
  (pen, c) => pen.at(0, 2, 1, () => flame(pen, 0, 0, 30, c), 62),
  (pen) =>
    along(-40, 40, 3, (degrees) =>
      pen.at(0, 0, 1, () => pen.part('M0 0Q12 -10 27 0Q12 9 0 0Z', GOLD), degrees),
    ),
  (pen, c) => along(55, 125, 3, (degrees, i) => crystal(pen, -2, 0, i === 1 ? 30 : 22, lighter(c), degrees)),
];
