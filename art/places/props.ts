/*
 * Holds a table of small vector drawings, each a function that takes a pen and draws around the
 * local origin, with height running to negative y. Position and scale are left to the caller, so
 * no entry knows where it stands. Entries that differ mainly in colour come from factories that
 * close over it; the rest are written out in place or hand the canvas context to shared painters.
 * Depth comes from paint order alone: where a shadow is drawn here it comes first, and shapes in
 * front follow those behind, so moving a line can hide a part.
 */
import { ellipse } from '../kit/curve.ts';
import { along, darker, GOLD, lighter, star, type Pen, type Sketch } from '../kit/pen.ts';
import { DAY, drawIsland, drawPalace } from '../puppet/scenery.ts';
import { drawBush, drawTree } from '../world/field/plants.ts';
import { drawLamp, drawPillar, drawRock } from '../world/field/stones.ts';
import { column, crystal, DOORWAY, flag, flame, lantern, PLASTER, RED, STONE, WOOD } from './masonry.ts';

const BONE = '#efe4d2';

/**
 * The size 50 and the final 3 are fixed here, so the five entries made from this differ in colour
 * alone.
 */
const tree =
  (colour: string): Sketch =>
  (pen) =>
    drawTree(pen.ctx, 0, 0, 50, colour, 3);

const pine =
  (colour: string, cap?: string): Sketch =>
  (pen) => {
    pen.shadow(38);
    pen.block(6, 2, 26, '#7a5440');
    // Tiers go from the lowest and widest to the highest, so each overlaps the tip of the one
    // below. The first has its tip at y -70 and its corners at y -18, and is 88 wide; the second
    // has its corners at y -50 and so covers that tip.
    for (const [y, half] of [
      [-18, 44],
      [-50, 35],
      [-80, 25],
    ] as const)
      pen.part(
        `M0 ${y - 52}Q${half * 0.4} ${y - 18} ${half} ${y}Q0 ${y + 12} ${-half} ${y}Q${-half * 0.4} ${y - 18} 0 ${y - 52}Z`,
        colour,
        () => {
          // The snow is a band 100 wide, broader than the widest tier, with a wavy lower edge. It
          // is passed in the part's callback because it belongs to that tier's outline. Without a
          // cap nothing is added.
          if (cap) pen.flat(`M-50 ${y - 60}H50V${y - 12}q-12 8 -22 0t-19 0t-19 0t-40 0Z`, cap, 0.9);
        },
      );
  };

const crystals =
  (colour: string): Sketch =>
  (pen) => {
    pen.shadow(34);
    // The glow comes before the crystals, since painted later it would veil them.
    pen.glow(0, -34, 70, colour, 0.4);
    crystal(pen, 0, 0, 84, colour, 3);
    crystal(pen, -14, 2, 50, colour, -28);
    crystal(pen, 14, 3, 42, lighter(colour, 0.25), 32);
  };

const standard =
  (colour: string): Sketch =>
  (pen) => {
    pen.shadow(18);
    // One path holds both pole and crossbar. The cloth painted next hides the pole from y -116 to
    // y -64, and the gold tip starts at y -128, where the pole ends.
    pen.rod('M0 0V-128M-22 -116H22', WOOD, 3.4);
    pen.part('M-19 -116H19V-52L0 -64L-19 -52Z', colour, () => {
      pen.line('M-15 -116V-60L0 -69L15 -60V-116', GOLD, 1.6);
      pen.flat(star(0, -94, 13), GOLD);
    });
    pen.part('M0 -142L5 -128H-5Z', GOLD);
  };

const brazier =
  (fire: string): Sketch =>
  (pen) => {
    pen.shadow(22);
    pen.part('M-16 0L-6 -10V-34H6V-10L16 0Z', '#6a607e');
    // The fire is set at y -44, under the bowl's rim at y -48, and painted before the bowl so that
    // the bowl lies in front of it.
    flame(pen, 0, -44, 42, fire);
    pen.part('M-22 -48H22Q18 -30 0 -30Q-18 -30 -22 -48Z', GOLD);
  };

/**
 * The tint is lighter than GOLD because both heaps that coins are laid on are filled with GOLD
 * itself.
 */
function coin(pen: Pen, x: number, y: number): void {
  pen.oval(x, y, 8, 4.4, lighter(GOLD, 0.2));
}

/** Trees and other things in painted places and on maps. The hero is 110 high beside them. */
export const PROPS = {
  tree: tree('#74c06a'),
  cherry: tree('#f49ab4'),
  maple: tree('#e8743a'),
  gingko: tree('#f0b040'),
  moonTree: tree('#9a7ae0'),
  pine: pine('#3f9468'),
  snowPine: pine('#5a9aa8', '#f4faff'),
  bush: (pen) => drawBush(pen.ctx, 0, 0, 34, '#6ab864', 2, '#ffffff'),
  roses: (pen) => drawBush(pen.ctx, 0, 0, 34, '#4f9f62', 4, '#ff7f9f'),
  rock: (pen) => drawRock(pen.ctx, 0, 0, 28, 4, '#b8c8a0', '#a9a3b8'),
  lamp: (pen) => drawLamp(pen.ctx, 0, 0),
  ruin: (pen) => drawPillar(pen.ctx, 0, 0, 64, 3, '#a8b890'),
  amethyst: crystals('#a870f0'),
  ice: crystals('#7fd8f8'),
  redBanner: standard(RED),
  blueBanner: standard('#3f6ac8'),
  brazier: brazier('#ff7a2a'),
  wisp: brazier('#58d8f0'),
  column(pen) {
    pen.shadow(26);
    // The bare name here is the imported function: a method in an object literal makes no binding
    // of its own, so this is not recursion.
    column(pen, 0, 0, 130, 13);
  },
  palm(pen) {
    pen.shadow(34);
    // Each ring runs from x -10 to x 20. That spans the trunk at its foot, -8 to 8, and at its
    // leaning top, 8 to 16, so one length serves for every height.
    pen.part('M-8 2Q-6 -60 8 -104H16Q6 -56 8 2Z', '#b8875a', () =>
      along(-90, -10, 7, (y) => pen.line(`M-10 ${y}h30`, darker(WOOD), 1, 0.5)),
    );
    pen.at(12, -104, 1, () => {
      // A single leaf outline is reused at angles between -50 and 30. The balls come afterwards so
      // that they lie over the point where the leaves meet.
      pen.both(() =>
        along(-50, 30, 3, (degrees) =>
          pen.at(0, 0, 1, () => pen.part('M0 0Q30 -28 62 8Q30 -4 0 0Z', '#55b060'), degrees),
        ),
      );
      pen.both(() => pen.ball(5, 5, 5, '#8a5a3a'));
    });
  },
  cactus(pen) {
    pen.shadow(24);
    // Both arms start at x 0, in the middle of the trunk, and are painted first, so the trunk
    // covers the joins.
    pen.rod('M0 -28H-16Q-22 -28 -22 -36V-52M0 -40H15Q21 -40 21 -48V-64', '#5fa060', 10);
    pen.block(10, 2, 84, '#6ab068', 10, () => pen.line('M-3 0v-80M4 0v-80', '#3f7a58', 1));
    pen.part(star(0, -84, 7, 6, 0.55), '#ff8fb0');
  },
  deadTree(pen) {
    pen.shadow(30);
    pen.part(
      'M-16 2Q-4 -24 -8 -52L-34 -74L-42 -104L-28 -80L-6 -68L0 -122L8 -78L28 -90L40 -116L34 -82L8 -58Q6 -22 18 2Z',
      '#58425e',
    );
  },
  spire(pen) {
    pen.shadow(42);
    // All three share one outline and its shading. The full-size one is painted first and the
    // smaller ones stand in front; at scale 0.55 a height of 122 becomes about 67.
    for (const [x, scale] of [
      [0, 1],
      [-26, 0.55],
      [26, 0.42],
    ] as const)
      pen.at(x, 2, scale, () =>
        pen.part('M-26 0L-16 -56L-8 -64L2 -122L14 -70L20 -58L28 0Z', '#66527a', () =>
          pen.flat('M2 -122L0 -50L8 0H30L20 -60Z', '#2b1c48', 0.35),
        ),
      );
  },
  bones(pen) {
    pen.shadow(40);
    // Ribs get shorter with the index: their ends lie at y -42, -35, -28 and -21, so the cage
    // tapers away from the skull.
    along(0, 36, 4, (x, i) => pen.rod(`M${x} 0Q${x + 14} ${-24 + i * 3} ${x - 2} ${-42 + i * 7}`, BONE, 3.6));
    pen.part('M-36 -8Q-44 -34 -22 -34Q-2 -34 -10 -8L-14 -6V2H-32V-6Z', BONE, () => {
      for (const x of [-29, -17]) pen.dot(x, -17, 4.2, DOORWAY);
    });
  },
  toadstool(pen) {
    pen.shadow(28);
    pen.part('M-10 2Q-6 -20 -7 -36H7Q6 -20 11 2Z', PLASTER);
    pen.part('M-36 -32Q-30 -70 0 -70Q30 -70 36 -32Q0 -22 -36 -32Z', '#f0708a', () => {
      for (const [x, y, r] of [
        [-18, -46, 6],
        [4, -58, 5],
        [18, -40, 6],
      ] as const)
        pen.dot(x, y, r, '#fff6ea');
    });
  },
  hedge(pen) {
    pen.shadow(46);
    pen.block(42, 2, 62, '#3f8f60', 14, () => {
      // The wavy edge takes four steps of 22, which add up to the 88 between x 44 and x -44, so
      // the path closes straight up the side.
      pen.flat('M-44 -62H44V-40q-11 8 -22 0t-22 0t-22 0t-22 0Z', '#7cc878');
      along(-28, 28, 4, (x, i) => pen.dot(x, -14 - (i % 2) * 12, 3, '#ffc8dc'));
    });
  },
  tent(pen) {
    pen.shadow(62);
    // The flag is set slightly under the roof's peak at y -82 and painted before it, so the roof
    // covers where they meet.
    flag(pen, 0, -78, 26, RED);
    pen.part('M-52 0L-46 -42H46L52 0Z', PLASTER);
    pen.part('M-18 0Q-4 -18 0 -42Q4 -18 18 0Z', DOORWAY);
    pen.part('M-58 -38Q-20 -54 0 -82Q20 -54 58 -38Q0 -28 -58 -38Z', RED, () =>
      pen.both(() => pen.flat('M0 -82L12 -28H32Z', PLASTER)),
    );
  },
  stakes(pen) {
    pen.shadow(40);
    // Even stakes have shoulders at y -38 and a point at y -52; odd ones are 8 taller.
    along(-30, 30, 5, (x, i) => pen.part(`M${x - 7} 2V${-38 - (i % 2) * 8}l7 -14l7 14V2Z`, WOOD));
    pen.rod('M-38 -18H38', darker(WOOD), 3);
  },
  blades(pen) {
    pen.shadow(30);
    // The sword is drawn upright and tilted as a whole by the closing -12, which keeps its
    // coordinates simple. The shield follows so that it leans in front.
    pen.at(
      -8,
      0,
      1,
      () => {
        pen.part('M-5 0V-48H5V0Z', '#d4dcea');
        pen.block(13, -48, 5, GOLD);
        pen.block(2.6, -53, 15, RED);
      },
      -12,
    );
    pen.ball(14, -14, 17, '#4a6ab8', () => pen.flat(star(14, -14, 12), GOLD));
  },
  crates(pen) {
    pen.shadow(42);
    // The third crate rests on the other two: it spans x -18 to 15 and so bridges the gap between
    // them, from -1 to 2.
    for (const [x, y] of [
      [-34, -32],
      [2, -32],
      [-18, -64],
    ] as const)
      pen.box(x, y, 33, 32, '#c8905a', 2, () =>
        pen.line(`M${x + 4} ${y + 4}h25v24h-25Zl25 24`, darker(WOOD), 2),
      );
  },
  coins(pen) {
    pen.shadow(48);
    pen.part('M-46 0Q-24 -12 -14 -32Q0 -48 14 -32Q24 -12 46 0Q0 10 -46 0Z', GOLD);
    for (const [x, y] of [
      [-28, -3],
      [-8, 0],
      [16, -2],
      [32, 1],
      [-14, -15],
      [8, -16],
      [0, -30],
    ] as const)
      coin(pen, x, y);
    pen.flat(star(14, -34, 9), '#ffffff');
  },
  chest(pen) {
    pen.shadow(50);
    // Painted from back to front: the open lid with its lining, the heap, loose coins and a gem,
    // then the front and the lock. The front has to follow the gold, or the treasure would not
    // seem to lie inside.
    pen.part('M-42 -34L-34 -70Q0 -84 34 -70L42 -34Z', WOOD, () => {
      pen.flat('M-34 -38L-28 -66Q0 -76 28 -66L34 -38Z', darker(WOOD, 0.5));
      pen.both(() => pen.line('M22 -34L18 -78', GOLD, 5));
    });
    pen.part('M-40 -32Q-22 -56 -8 -46Q4 -62 18 -48Q32 -54 40 -32Z', GOLD);
    for (const [x, y] of [
      [-20, -42],
      [2, -46],
      [24, -42],
    ] as const)
      coin(pen, x, y);
    pen.part('M-8 -60L0 -52L-8 -40L-16 -52Z', '#ff6a8a');
    pen.block(44, 2, 36, WOOD, 4, () => {
      pen.both(() => pen.line('M24 -36V4', GOLD, 6));
      pen.line('M-46 -33H46M-46 0H46', GOLD, 5);
    });
    pen.block(8, -14, 16, GOLD, 3, () => pen.dot(0, -22, 3, DOORWAY));
  },
  anvil(pen) {
    pen.shadow(38);
    pen.block(24, 2, 18, WOOD, 4);
    pen.part('M-20 -16Q-8 -24 -12 -34Q-34 -36 -46 -52H34V-40Q12 -38 12 -30Q12 -22 22 -16Z', '#8a92b0');
  },
  shelf(pen) {
    const backs = ['#d8545a', '#4a86d6', '#e8b84a', '#4fa968', '#9a6ad8'];
    pen.block(50, 0, 170, WOOD, 3);
    along(-8, -128, 4, (y, row) => {
      pen.block(43, y, 33, DOORWAY);
      along(-41, 30, 7, (x, i) => {
        // Heights and colours come from fixed arithmetic, so the shelf looks the same at each
        // drawing. Heights stay within 22 to 30: row 1 and i 2 give 22 + 13 % 9 = 26 and colour
        // index 5 % 5 = 0. The remainder by 5 matches the five colours, so a change to that list
        // needs a new divisor.
        const height = 22 + ((i * 5 + row * 3) % 9);
        pen.box(x, y - height, 10.5, height, backs[(i * 2 + row) % 5]!);
      });
    });
  },
  rack(pen) {
    pen.shadow(62);
    pen.both(() => pen.box(50, -92, 7, 92, WOOD));
    for (const y of [-78, -26]) pen.block(58, y, 7, darker(WOOD, 0.2));
    along(-38, 38, 5, (x, i) => {
      pen.rod(`M${x} -4V-100`, i % 2 ? WOOD : darker(WOOD, 0.2), 3);
      // Odd shafts carry a pointed head, centred on the shaft; even ones a curved blade to one
      // side.
      if (i % 2) pen.part(`M${x - 4} -98H${x + 4}L${x} -126Z`, '#dfe8f6');
      else pen.part(`M${x} -118Q${x + 20} -112 ${x + 14} -90L${x} -96Z`, '#dfe8f6');
    });
  },
  dummy(pen) {
    pen.shadow(30);
    pen.part('M-24 2L-6 -10V-40H6V-10L24 2Z', WOOD);
    pen.rod('M-42 -74H42', WOOD, 8);
    pen.block(19, -34, 58, '#e8c478', 10, () => pen.line('M-22 -50H22M-22 -74H22', RED, 5));
    pen.ball(0, -106, 17, '#f0d490', () => pen.line('M-20 -110H20', RED, 6));
  },
  throne(pen) {
    pen.shadow(66);
    // The second step is 10 narrower in its first measure and lies 9 higher, the same 9 as a
    // step's thickness, so it rests on the first.
    for (const i of [0, 1]) pen.block(66 - i * 10, -i * 9, 9, lighter(STONE));
    pen.part('M-34 -18V-104L-42 -128L-20 -118L0 -150L20 -118L42 -128L34 -104V-18Z', GOLD);
    pen.block(24, -48, 60, RED, 14);
    pen.block(32, -36, 14, RED, 5);
    pen.both(() => pen.box(30, -62, 13, 44, GOLD, 5));
    pen.ball(0, -124, 6, '#5fe0ff');
  },
  lanternPost(pen) {
    pen.shadow(16);
    pen.rod('M0 0V-112M-26 -104H26', RED, 4);
    pen.both(() => lantern(pen, 22, -88, 11));
  },
  nest(pen) {
    pen.shadow(40);
    // The egg reaches down to y -8, but the nest painted after it covers its lower end, so it
    // seems to sit inside.
    pen.part(
      'M0 -74C20 -74 28 -40 26 -26Q22 -8 0 -8Q-22 -8 -26 -26C-28 -40 -20 -74 0 -74Z',
      '#fff4dc',
      () => {
        for (const [x, y, r] of [
          [-12, -48, 6],
          [10, -58, 4],
          [12, -34, 7],
        ] as const)
          pen.dot(x, y, r, '#6fd0c0');
      },
    );
    pen.part('M-38 -22Q0 -10 38 -22Q34 4 0 4Q-34 4 -38 -22Z', '#d0a05a', () =>
      pen.line('M-36 -14Q0 2 36 -16M-28 -4L10 -14M-4 2L30 -10', WOOD),
    );
  },
  ship(pen) {
    // The masts end at y -20, within the hull, which is painted last and hides their feet. Both
    // sails share one outline, the rear one at 0.62 of the size.
    pen.rod('M-2 -20V-104M-32 -20V-72', WOOD, 2.6);
    for (const [x, y, scale] of [
      [-32, -30, 0.62],
      [-2, -30, 1],
    ] as const)
      pen.at(x, y, scale, () =>
        pen.part('M-14 -68Q20 -66 30 -40Q36 -18 32 0H-16Z', '#f0705a', () =>
          along(-52, -12, 4, (at) => pen.line(`M-16 ${at}L36 ${at + 4}`, darker(RED), 1.1)),
        ),
      );
    pen.part('M-58 -34Q-40 -20 26 -22L32 -34H54Q50 -6 34 0H-30Q-50 -8 -58 -34Z', WOOD, () =>
      pen.line('M-56 -22Q0 -8 54 -20', GOLD, 3),
    );
  },
  skyRock(pen) {
    drawIsland(pen.ctx, 0, -50, 190, DAY);
    drawPalace(pen.ctx, 0, -54, 90, 2, DAY);
  },
  pond(pen) {
    pen.oval(0, -22, 74, 30, STONE, () => pen.oval(0, -21, 65, 23, '#58b8e0'));
    pen.flat(ellipse(-24, -20, 13, 6), '#5fb86a');
    pen.part(star(-24, -26, 9, 7, 0.55), '#ff9fc0');
    pen.flat('M10 -20q12 -10 24 -2l8 -5v11l-8 -4q-12 7 -24 0Z', '#ff8a4a');
  },
} satisfies Record<string, Sketch>;

/**
 * Taken from the table's keys, so a new entry extends it by itself. The table uses satisfies
 * because an annotation of Record<string, Sketch> would widen this type to string.
 */
export type PropName = keyof typeof PROPS;
