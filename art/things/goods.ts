/*
 * Draws ships, cannons, dragons, flowers and dishes, with a number deciding shape and colour.
 * Flowers and dishes choose a function from a list, while ships, cannons and dragons are single
 * drawings whose measures and extras depend on the number. Things stand on or near y 0 and rise
 * towards negative y. Nothing is kept between calls, and overlaps come from the order of the
 * strokes.
 */
import { ellipse } from '../kit/curve.ts';
import { along, blossom, darker, GOLD, lighter, star, type Pen } from '../kit/pen.ts';
import { flag, flame, PLASTER, RED, roof, wall, WOOD } from '../places/masonry.ts';
import { colourOf, nth } from './looks.ts';

type Shaped = (pen: Pen, colour: string) => void;

const LEAF = '#55a858';
const CHINA = '#eef2fc';

/** The sails of merchant ships, in the colours in which screens write their levels. */
export const SAILS = ['#62c05a', '#4aa0ec', '#a468e8', '#ffa63a', '#ec4a52'];

/** A ship in one of five sizes, from a boat to a flagship. */
export function ship(pen: Pen, number: number): void {
  // Rank and sail colour both come from lists of five, so a rank keeps its colour. Number 6 is
  // again a boat of rank 1 with the first sail.
  const rank = nth([1, 2, 3, 4, 5], number);
  const colour = nth(SAILS, number);
  // Half the length of the hull, from 53 at rank 1 to 89 at rank 5. The hull, the outer masts, the
  // cabin and the figurehead are placed by it.
  const half = 44 + rank * 9;
  // Entries are the place and scale of a mast. Rank 1 has the main mast, ranks 2 and 3 add the
  // left one, and ranks 4 and 5 also the right one.
  const masts = [[0, 1]].concat(rank > 1 ? [[-half * 0.52, 0.7]] : [], rank > 3 ? [[half * 0.52, 0.8]] : []);
  // Going backwards draws the main mast last, so its sail lies over the smaller ones.
  for (const [x, scale] of masts.toReversed())
    pen.at(x!, -24, scale! * (0.8 + rank * 0.07), () => {
      flag(pen, 0, 0, 104, RED);
      pen.part('M-24 -84H24Q12 -48 26 -14H-26Q-42 -48 -24 -84Z', colour, () => {
        along(-68, -30, 3, (y) => pen.line(`M-40 ${y}H30`, darker(colour), 1.1, 0.6));
        if (rank > 2) pen.flat(star(-7, -49, 17), GOLD);
      });
    });
  if (rank > 2)
    pen.at(half * 0.62, -26, 0.6, () => {
      wall(pen, 0, 28, 28, 3);
      roof(pen, -28, 42, 18, '#3f9a9a');
    });
  // The hull follows the masts and the cabin so that it covers their feet.
  pen.part(
    `M${-half} -38Q${-half * 0.6} -24 0 -25T${half} -34Q${half - 4} -6 ${half - 20} 0H${26 - half}Q${6 - half} -10 ${-half} -38Z`,
    rank > 4 ? darker(WOOD) : WOOD,
    () => {
      pen.line(`M${-half} -30Q0 -12 ${half} -27`, rank > 1 ? GOLD : darker(WOOD), 3.4);
      // The rank is also the count of the round ports along the side.
      along(-half * 0.45, half * 0.5, rank, (x) => pen.ball(x, -10, 3.6, '#3a2450'));
    },
  );
  // The figurehead sits at the left end, so the ship sails to the left.
  if (rank > 3)
    pen.at(-half, -34, 1, () =>
      pen.part('M8 6Q10 -10 4 -18L10 -28L-2 -22L-18 -16L-16 -8L-4 -8Q-2 2 8 6Z', GOLD),
    );
}

/** A cannon from above, with its muzzle at the top. The second one is firing. */
export function cannon(pen: Pen, number: number): void {
  // The second cannon has a barrel 24 shorter, which leaves room for the flame. The test is for
  // exactly 2 and does not wrap around as nth does. Numbers up to 2 share the grey barrel, and
  // later ones are coloured.
  const top = number === 2 ? -122 : -146;
  const barrel = number > 2 ? colourOf(number) : '#5d5a86';
  // The flame starts 6 units inside the barrel and is drawn first, so that the barrel hides its
  // foot.
  if (number === 2) flame(pen, 0, top + 6, 30, GOLD);
  pen.both(() =>
    pen.part('M28 -62H42V-4H28Z', darker(WOOD), () =>
      along(-54, -10, 4, (y) => pen.line(`M28 ${y}H42`, GOLD, 1.6)),
    ),
  );
  pen.part('M-32 0H32L25 -66H-25Z', WOOD, () => pen.line('M-27 -12H27M-24 -52H24', GOLD, 3));
  // The last band is placed from the muzzle, so the bands spread with the length of the barrel: at
  // -34, -85 and -136 for the long one.
  pen.part(`M-22 -10Q-26 -66 -15 ${top}H15Q26 -66 22 -10Q0 6 -22 -10Z`, barrel, () =>
    along(-34, top + 10, 3, (y) => pen.line(`M-30 ${y}H30`, GOLD, 4)),
  );
  pen.oval(0, top, 17, 5.5, '#2b1c48');
}

const SILVER = '#d3dbe8';

/** A dragon. Number 0 is white. */
export function dragon(
  pen: Pen,
  number: number,
  colour = number ? colourOf(number) : SILVER,
  second = colourOf(number ? number + (number % 2) * 4 : 1),
): void {
  // Unless the caller passes colours, an even dragon has wings in its body colour, and an odd one
  // takes the colour four places on. Dragon 3 is violet with red wings. Number 0 is silver with
  // the wing colour of 1.
  const [pale, horn] = [lighter(colour, 0.7), number % 2 ? GOLD : PLASTER];
  const wing = nth(
    [
      'M8 -56L34 -116L84 -92Q66 -86 68 -68Q52 -72 48 -52Q32 -58 24 -42Z',
      'M8 -56Q24 -112 84 -116Q80 -100 70 -94Q74 -82 58 -74Q58 -60 42 -58Q36 -44 22 -44Z',
      'M8 -56L30 -122L42 -90L80 -108L60 -76L86 -68L24 -42Z',
    ],
    number,
  );
  // The wing comes first so that the body covers its root. The tail tip, horns and head follow the
  // same rule, with the part they are attached to drawn after them.
  pen.part(wing, second, () => pen.line('M12 -54L36 -104M14 -52L66 -80', darker(colour), 2));
  if (number % 2) flame(pen, 72, -36, 28, colourOf(number + 4));
  else pen.part('M72 -58L82 -34H62Z', horn);
  pen.part('M18 -30Q56 -12 68 -40H76Q70 6 16 -4Z', colour);
  along(0, 2, 3, (i) => pen.part(`M${4 + i * 9} ${-66 + i * 13}l16 -2l-7 14Z`, horn));
  pen.oval(0, -32, 28, 31, colour, () =>
    pen.oval(-12, -28, 16, 25, pale, () => along(-42, -14, 4, (y) => pen.line(`M-30 ${y}h36`, colour, 1.2))),
  );
  for (const x of [-20, 14]) pen.oval(x, -3, 13, 7, colour);
  pen.oval(-27, -42, 10, 5.5, colour);
  // The horns come in three scales, 0.8, 1 and 1.2, by the remainder of the number by 3.
  for (const x of [-20, -4])
    pen.at(x, -98, 0.8 + (number % 3) * 0.2, () => pen.part('M-5 2Q-2 -18 16 -24Q6 -12 7 4Z', horn));
  pen.part(
    'M10 -82Q8 -106 -18 -104Q-34 -102 -38 -90Q-58 -90 -57 -75Q-54 -60 -24 -59Q8 -58 10 -82Z',
    colour,
    () => pen.flat(ellipse(-34, -58, 28, 10), pale),
  );
  pen.oval(-20, -85, 7, 8.5, '#ffffff', () => pen.flat(ellipse(-22, -84, 4.4, 6.4), '#2b1c48'));
  pen.dot(-23, -87, 1.8, '#ffffff');
  pen.dot(-49, -80, 1.8, darker(colour, 0.7));
}

/**
 * Seven colours meet six blooms, so a flower repeats after 42 numbers.
 */
const PETALS = ['#ec3a52', '#f67fb0', '#ffc83a', '#a468e8', '#ff8fa8', '#5a9af0', '#ff8a3a'];

const BLOOMS: readonly Shaped[] = [
  function rose(pen, c) {
    pen.part(blossom(0, 0, 30, 6), darker(c, 0.12));
    pen.ball(0, 0, 19, c, () => pen.line('M-12 6Q-14 -12 2 -12T10 6T-5 2T3 -3', darker(c, 0.5), 2));
  },
  (pen, c) => {
    pen.oval(0, -4, 13, 24, darker(c, 0.15));
    pen.both(() => pen.part('M-4 24Q30 22 22 -24Q-4 -10 -4 24Z', c));
  },
  (pen, c) => {
    // Twelve petals stand 30 degrees apart. Each is drawn 21 above the centre and then turned
    // around it.
    along(0, 330, 12, (degrees) => pen.at(0, 0, 1, () => pen.oval(0, -21, 6, 13, c), degrees));
    pen.ball(0, 0, 12, '#a8702a');
  },
  (pen, c) => {
    along(0, 300, 6, (degrees) =>
      pen.at(
        0,
        0,
        1,
        () => pen.part('M0 0Q-17 -18 0 -36Q17 -18 0 0Z', lighter(c, 0.6), () => pen.line('M0 0V-22', c, 3)),
        degrees,
      ),
    );
    pen.ball(0, 0, 5, GOLD);
  },
  (pen, c) => {
    // The outermost petals come first and are darkest: the lightening grows from 0.1 at 72 degrees
    // to about 0.29 at 38 and 0.5 in the middle.
    for (const degrees of [72, 38, 0])
      pen.both(() =>
        pen.at(
          0,
          20,
          1,
          () => pen.part('M0 0Q-22 -24 0 -46Q22 -24 0 0Z', lighter(c, 0.5 - degrees / 180)),
          degrees,
        ),
      );
  },
  (pen, c) =>
    [
      [0, -20],
      [-17, -6],
      [17, -6],
      [-10, 14],
      [10, 14],
      [0, -2],
    ].forEach(([x, y]) => {
      pen.part(blossom(x!, y!, 13), lighter(c, 0.25));
      pen.dot(x!, y!, 3, PLASTER);
    }),
];

export function flower(pen: Pen, number: number): void {
  pen.rod('M0 -60Q4 -30 -2 0', LEAF, 4.5);
  pen.both(() => pen.part('M0 -8Q8 -36 36 -34Q28 -8 0 -8Z', LEAF));
  // The bloom is centred on the origin and moved to the top of the stem, whose end at -60 it
  // covers.
  pen.at(0, -66, 1.1, () => nth(BLOOMS, number)(pen, nth(PETALS, number)));
}

/**
 * A plate is drawn before its food, which lies on it. A bowl is drawn after its food, so that its
 * front hides the lower part.
 */
const plate = (pen: Pen, colour: string) =>
  pen.oval(0, -12, 52, 18, CHINA, () => pen.line(ellipse(0, -13, 45, 13), colour, 2));
const bowl = (pen: Pen, colour: string) =>
  pen.part('M-44 -40Q0 -26 44 -40Q40 -8 16 -4V2H-16V-4Q-40 -8 -44 -40Z', colour, () =>
    pen.line('M-44 -28Q0 -14 44 -28', CHINA, 3),
  );

/**
 * Eight dishes and seven colours give 56 combinations. Buns ignore the colour.
 */
const DISHES: readonly Shaped[] = [
  function buns(pen) {
    for (const [x, y] of [
      [0, -50],
      [-21, -38],
      [21, -38],
    ] as const)
      pen.oval(x, y, 20, 17, '#fff8ec', () => pen.line(`M${x} ${y - 16}l-8 9m8 -9v10m0 -10l8 9`, '#d8b898'));
    bowl(pen, '#d8a860');
  },
  function noodles(pen, c) {
    pen.rod('M4 -44L44 -84M12 -42L52 -76', RED, 3);
    pen.oval(0, -42, 43, 15, '#ffe0a0', () =>
      along(10, 34, 3, (r) => pen.line(ellipse(-4, -42, r, r * 0.3), '#d8a050', 2)),
    );
    pen.oval(-18, -48, 11, 8, CHINA, () => pen.dot(-18, -48, 4.5, '#ffb030'));
    bowl(pen, c);
  },
  function roast(pen, c) {
    plate(pen, c);
    pen.oval(-4, -32, 33, 23, '#d0803a');
    pen.rod('M22 -38L42 -58', PLASTER, 6);
    pen.part('M-4 -22Q-2 -46 28 -46Q32 -16 -4 -22Z', '#e0964a');
    pen.both(() => pen.oval(34, -12, 9, 5, LEAF));
  },
  function fish(pen, c) {
    plate(pen, c);
    pen.part('M-44 -26Q-14 -58 24 -32L46 -50L42 -26L48 -8L24 -20Q-14 0 -44 -26Z', '#f08a5a', () =>
      pen.line('M-22 -40q8 12 0 26M-6 -40l8 18M8 -38l6 14', darker(RED)),
    );
    pen.dot(-32, -28, 2.8, '#2b1c48');
  },
  function cake(pen, c) {
    plate(pen, c);
    // The tiers are stacked by their numbers: the lower one rises from -10 by 28 to -38, where the
    // upper one starts. That one ends at -66, right under the ball at -72.
    for (const [half, foot] of [
      [36, -10],
      [23, -38],
    ] as const)
      pen.block(half, foot, 28, lighter(c, 0.35), 6, () =>
        along(-half, half, 6, (x) => pen.dot(x, foot - 26, 9, '#fffaf0')),
      );
    pen.ball(0, -72, 8, RED);
  },
  function skewers(pen, c) {
    // The lean follows from the place: the skewer at -16 turns by -2 degrees and the one at 12 by
    // 26, so they spread apart upwards.
    for (const x of [-16, 12])
      pen.at(
        x,
        0,
        1,
        () => {
          pen.rod('M0 0V-92', '#e0c090', 3);
          [c, CHINA, LEAF].forEach((colour, i) => pen.ball(0, -74 + i * 21, 12.5, lighter(colour, 0.3)));
        },
        x + 14,
      );
  },
  function tea(pen, c) {
    // Handle and spout come first, so the pot covers the ends where they join it.
    pen.rod('M26 -46Q54 -48 44 -26Q38 -16 26 -16', c, 5);
    pen.part('M-26 -16Q-46 -24 -52 -54H-42Q-38 -38 -26 -38Z', c);
    pen.oval(0, -30, 33, 29, c, () => pen.flat(blossom(0, -28, 13), CHINA));
    pen.oval(0, -57, 17, 6, CHINA);
    pen.ball(0, -66, 5, GOLD);
  },
  function peaches(pen, c) {
    for (const [x, y] of [
      [0, -58],
      [-20, -42],
      [20, -42],
    ] as const)
      pen.at(x, y, 1, () =>
        pen.part('M0 -22Q24 -8 18 8Q10 20 0 17Q-10 20 -18 8Q-24 -8 0 -22Z', '#ffb0a8', () =>
          pen.line('M0 -22Q-8 -4 -2 16', '#e8687a'),
        ),
      );
    bowl(pen, c);
  },
];

export const dish = (pen: Pen, number: number): void => nth(DISHES, number)(pen, colourOf(number));
