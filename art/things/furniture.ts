/*
 * Draws a piece of furniture from one number, which holds both kind and style. The furniture
 * function splits it, takes a pair of wood and cloth colours from the styles and hands them to one
 * of the piece functions. Pieces stand on y 0 and grow towards negative y. They are painted from
 * back to front, so a later part hides the ends of earlier ones.
 */
import { ellipse } from '../kit/curve.ts';
import { along, blossom, darker, GOLD, lighter, star, type Pen } from '../kit/pen.ts';
import { BUILDINGS } from '../places/buildings.ts';
import { arch, column, lantern, PLASTER, plinth, roof } from '../places/masonry.ts';
import { PROPS } from '../places/props.ts';
import { drawTree } from '../world/field/plants.ts';
import { nth } from './looks.ts';

type Piece = (pen: Pen, wood: string, cloth: string) => void;

/** The colours of wood and cloth in each style. */
const STYLES = [
  ['#b87a4a', '#f4a878'],
  ['#b8403f', '#ffd070'],
  ['#f4ecf0', '#f68fb4'],
  ['#5a4a98', '#8fd0f8'],
  ['#e8b848', '#d8404f'],
] as const;

/**
 * The outer edge of a leg lies at half, and the other leg is its mirror image. Callers mostly let
 * the legs reach a little into the body, as in the dresser, where legs 30 high meet a body that
 * starts at -26.
 */
const legs = (pen: Pen, half: number, height: number, wood: string) =>
  pen.both(() => pen.box(half - 6, -height, 6, height, wood));

/**
 * The side of the table top is a band 16 high whose lower edge is half an ellipse, and the oval
 * then closes it from above. Legs stand at 0.8 of the half width, so at 70 their outer edge is 56.
 * The inner line is inset by 8, so half must be larger than that.
 */
function table(pen: Pen, half: number, wood: string, cloth: string): void {
  legs(pen, half * 0.8, 30, wood);
  pen.part(`M${-half} -42v16a${half} 16 0 0 0 ${half * 2} 0v-16Z`, darker(cloth, 0.12));
  pen.oval(0, -42, half, 16, cloth, () => pen.line(ellipse(0, -42, half - 8, 11), PLASTER, 1.6));
}

/** The kinds of furniture, from 1 on. Each fits the size of its place in the house or garden. */
const PIECES: readonly Piece[] = [
  function bed(pen, wood, cloth) {
    pen.block(58, -30, 76, lighter(cloth, 0.6));
    pen.both(() => pen.oval(24, -48, 20, 10, PLASTER));
    pen.block(62, -12, 30, cloth, 8);
    pen.block(66, -2, 14, wood);
    // Here the legs serve as bedposts. At 112 high they end inside the canopy, which spans -104 to
    // -116 and is drawn last.
    legs(pen, 68, 112, wood);
    pen.both(() => pen.part('M10 -106H64V-44Q52 -90 10 -106Z', cloth));
    pen.block(74, -104, 12, wood, 4);
  },
  function wardrobe(pen, wood, cloth) {
    pen.block(40, 0, 116, wood, 3);
    pen.both(() => {
      pen.box(3, -106, 31, 76, cloth, 3, () => pen.flat(blossom(19, -80, 9), PLASTER));
      pen.box(3, -25, 31, 18, lighter(wood, 0.2));
      pen.ball(7, -60, 2.6, GOLD);
    });
    pen.block(46, -112, 9, wood, 3);
  },
  function dresser(pen, wood, cloth) {
    pen.oval(0, -80, 27, 33, wood, () =>
      pen.oval(0, -80, 21, 27, '#c8ecff', () => pen.line('M-14 -74L6 -98', '#ffffff', 4)),
    );
    legs(pen, 42, 30, wood);
    pen.block(46, -26, 22, wood, 3, () => pen.both(() => pen.ball(20, -37, 3, GOLD)));
    pen.ball(34, -55, 7, cloth);
  },
  function pavilion(pen, wood, cloth) {
    plinth(pen, 64, 10);
    // The columns rise from the plinth at -10 by 86, which is just where the roof begins at -96.
    pen.both(() => along(22, 54, 2, (x) => column(pen, x, -10, 86, 4, wood)));
    roof(pen, -96, 84, 48, cloth, 0.05);
  },
  (pen, wood, cloth) => table(pen, 70, wood, cloth),
  function chair(pen, wood, cloth) {
    pen.part(arch(22, -26, 54), wood, () => pen.part(arch(15, -30, 43), cloth));
    legs(pen, 24, 26, wood);
    pen.block(27, -20, 12, cloth, 5);
  },
  function swing(pen, wood, cloth) {
    pen.both(() => {
      pen.rod('M24 -116V-34', PLASTER, 1.6);
      pen.rod('M62 0L48 -118', wood, 6);
    });
    pen.rod('M-58 -118H58', wood, 7);
    // The seat covers the lower ends of the ropes: they stop at -34, and the seat spans -26 to
    // -36.
    pen.block(32, -26, 10, cloth, 4);
    along(-50, 50, 6, (x) => pen.part(blossom(x, -120, 8), cloth));
  },
  (pen, _, cloth) => {
    // The fountain takes no colours, so the style shows only in the star on top.
    BUILDINGS.fountain(pen);
    pen.part(star(0, -90, 15, 5, 0.5), cloth);
  },
  (pen, _, cloth) => drawTree(pen.ctx, 0, 0, 60, cloth, 7),
  function bench(pen, wood, cloth) {
    along(-44, 44, 6, (x) => pen.box(x - 4, -58, 8, 36, wood));
    pen.block(54, -54, 8, wood, 4);
    legs(pen, 50, 22, wood);
    // The seat comes last because it hides the lower ends of the slats and the tops of the legs,
    // both at -22.
    pen.block(56, -18, 11, cloth, 4);
  },
  function screen(pen, wood, cloth) {
    // Panels 32 wide stand 32 apart and so touch. Odd ones sit 5 lower, and the blossoms step down
    // by 14, at -74, -60, -46 and again -74.
    along(-48, 48, 4, (x, i) =>
      pen.box(x - 16, -104 + (i % 2) * 5, 32, 100, wood, 3, () =>
        pen.box(x - 12, -98 + (i % 2) * 5, 24, 76, PLASTER, 2, () =>
          pen.flat(blossom(x, -74 + (i % 3) * 14, 10), cloth),
        ),
      ),
    );
  },
  function teaTable(pen, wood, cloth) {
    table(pen, 40, wood, lighter(wood, 0.2));
    pen.oval(-6, -54, 12, 10, cloth);
    pen.box(14, -50, 9, 8, PLASTER, 3);
  },
  function lamp(pen, wood, cloth) {
    pen.oval(0, -3, 16, 6, wood);
    pen.rod('M0 -4V-104Q0 -120 24 -114V-104', wood, 4);
    lantern(pen, 24, -88, 16, cloth);
  },
  (pen, wood, cloth) =>
    pen.oval(0, -36, 90, 36, cloth, () => {
      // The height of a ring is 0.38 of its width, close to the 0.4 of the rug itself, which keeps
      // the same slant of view.
      for (const r of [80, 50]) pen.line(ellipse(0, -36, r, r * 0.38), wood, 4);
      pen.flat(ellipse(0, -36, 24, 9), PLASTER);
    }),
  function plant(pen, wood, cloth) {
    along(-50, 50, 5, (degrees) =>
      pen.at(0, -26, 1, () => pen.part('M0 0Q-14 -24 0 -46Q14 -24 0 0Z', '#55a858'), degrees),
    );
    for (const [x, y] of [
      [-14, -54],
      [12, -62],
    ] as const)
      pen.part(blossom(x, y, 10), cloth);
    pen.part('M-19 -30H19Q20 -8 11 0H-11Q-20 -8 -19 -30Z', wood);
  },
  function painting(pen, wood, cloth) {
    pen.block(50, 0, 66, wood, 3);
    pen.block(43, -7, 52, PLASTER, 1, () => {
      pen.dot(22, -44, 8, '#f0705a');
      pen.flat('M-44 -6L-18 -46L0 -22L12 -32L44 -6Z', cloth);
    });
  },
  function bower(pen, wood, cloth) {
    pen.rod('M-52 0V-84A52 52 0 0 1 52 -84V0', wood, 8);
    // The turn is an angle in radians from the top of the arch, around its centre at y -84. Values
    // beyond a quarter turn, about 1.57, follow the posts a little way down. With eleven places,
    // both ends are blossoms and the middle one is green.
    along(-1.9, 1.9, 11, (turn, i) =>
      pen.part(blossom(Math.sin(turn) * 53, -84 - Math.cos(turn) * 53, 12), i % 2 ? '#6ab864' : cloth),
    );
  },
  (pen, _, cloth) => {
    PROPS.pond(pen);
    pen.part(blossom(40, -36, 13, 7), cloth);
  },
  function fence(pen, wood, cloth) {
    pen.rod('M-66 -14H66M-66 -32H66', wood, 4);
    along(-60, 60, 7, (x, i) => {
      pen.part(`M${x - 5} 0V-42l5 -8l5 8V0Z`, wood);
      if (i % 2) pen.part(blossom(x, -26, 8), cloth);
    });
  },
];

/** A piece of furniture. The last two digits of its number are the kind, the hundreds are the style. */
export function furniture(pen: Pen, number: number): void {
  // The style counts from 0 and the kind from 1: 203 is the third style and the third kind, a
  // dresser. Style 5 wraps to the first, kind 20 to the bed, and kind 0 gives the last piece, the
  // fence.
  const [wood, cloth] = STYLES[Math.floor(number / 100) % STYLES.length]!;
  nth(PIECES, number % 100)(pen, wood, cloth);
}
