/*
 * Holds the picture of each building as a function that paints onto a `Pen`. The record is keyed
 * by `BuildingName`, so a name without a drawing is a type error. The foot of a building is at 0,
 * 0 and y is negative upwards; parts at the front come later, because each call paints over the
 * ones before it. Symmetrical parts are written once for the right side and wrapped in `pen.both`,
 * while `pen.at` gives a group its own origin. Walls, roofs and ornaments come from the masonry
 * helpers and small objects from `PROPS`, so a change there shows in several buildings.
 */
import type { BuildingName } from '../choices.ts';
import { ellipse } from '../kit/curve.ts';
import { along, darker, GOLD, LAMPLIGHT, lighter, star, type Pen, type Sketch } from '../kit/pen.ts';
import { drawFoliage } from '../world/field/plants.ts';
import {
  arch,
  battlements,
  bricks,
  column,
  crystal,
  DOORWAY,
  flag,
  flame,
  gem,
  lantern,
  PLASTER,
  plinth,
  RED,
  roof,
  STONE,
  wall,
  WOOD,
} from './masonry.ts';
import { PROPS } from './props.ts';

const TEAL = '#3f9a9a';
const BLUE = '#4a72c8';
const VIOLET = '#7a56c0';
const YELLOW = '#eeb040';
const WATER = '#62c4ec';

/**
 * The rock body that `lair` and `mine` share, with its foot from -98 to 98 and its peak at -140.
 * The light and dark faces are drawn inside the part, so the clip trims corners that reach past
 * the outline, such as -48, -120 above the edge point -48, -112. It isn't mirrored: the light face
 * stays on the left.
 */
const crag = (pen: Pen, colour: string) =>
  pen.part(
    'M-98 0L-84 -52L-62 -66L-48 -112L-20 -104L4 -140L34 -108L56 -112L72 -60L88 -48L98 0Z',
    colour,
    () => {
      pen.flat('M4 -140L-6 -92L-48 -112L-62 -66L-50 -30L-98 0L-84 -52L-48 -120Z', lighter(colour), 0.35);
      pen.flat('M4 -140L34 -108L56 -112L98 0H60L44 -70L18 -88Z', darker(colour), 0.5);
    },
  );

/** Drawings of buildings, each about 200 wide. */
export const BUILDINGS: Readonly<Record<BuildingName, Sketch>> = {
  palace(pen) {
    plinth(pen, 100, 18);
    // `at` mirrors its offset as well, so the group lands at 74 and at -74.
    pen.both(() =>
      pen.at(74, -18, 1, () => {
        wall(pen, 0, 20, 58, 1);
        roof(pen, -58, 32, 24, YELLOW, 0.1);
      }),
    );
    wall(pen, -18, 56, 44, 5, true);
    wall(pen, -78, 38, 36, 3);
    roof(pen, -62, 76, 24, YELLOW, 0.56);
    roof(pen, -114, 62, 34, YELLOW);
    gem(pen, 0, -158, 9, '#ff6a6a');
    pen.both(() => lantern(pen, 34, -49, 6));
  },
  hall(pen) {
    plinth(pen, 90, 14);
    wall(pen, -14, 72, 52, 5, true);
    wall(pen, -88, 40, 24, 3);
    roof(pen, -66, 98, 28, BLUE, 0.5);
    roof(pen, -112, 62, 28, BLUE);
    // The plaque spans y from -76 to -62, so the star at -69 sits in its middle.
    pen.block(17, -62, 14, '#2f3f86', 2, () => pen.flat(star(0, -69, 6), GOLD));
    pen.both(() => flag(pen, 86, -14, 46, RED));
  },
  pagoda(pen) {
    plinth(pen, 58, 12);
    // Each storey stands 42 higher and is 7 narrower on each side: feet at -12, -54, -96 and -138,
    // halves of 40, 33, 26 and 19. Just the lowest passes `foot > -20`, and just the top one has a
    // half below 20, which gives it the different roof. A change to these steps has to keep both
    // tests in line.
    const storeys = [0, 1, 2, 3].map((i) => ({ foot: -12 - i * 42, half: 40 - i * 7 }));
    for (const { foot, half } of storeys) wall(pen, foot, half, 32, 3, foot > -20);
    // A second loop, so that each roof is painted over the walls, including that of the storey
    // above.
    for (const { foot, half } of storeys)
      roof(pen, foot - 30, half + 22, half < 20 ? 26 : 14, TEAL, half < 20 ? 0.1 : 0.55);
  },
  storey(pen) {
    wall(pen, -6, 70, 58, 3, true);
    pen.block(82, 0, 7, STONE);
    pen.rod('M-80 -20H-28M28 -20H80', RED, 2.4);
    // Posts at 28, 41, 54, 67 and 80 on either side reach from -8 up to the rail at -20. The
    // middle from -28 to 28 stays open.
    pen.both(() => along(28, 80, 5, (x) => pen.rod(`M${x} -8v-12`, RED, 2)));
    roof(pen, -64, 102, 20, TEAL, 0.7);
    pen.both(() => lantern(pen, 88, -50, 7));
  },
  temple(pen) {
    plinth(pen, 86, 16);
    pen.part('M-44 -104A44 46 0 0 1 44 -104Z', '#7fd0e8', () =>
      along(-26, 26, 3, (x) => pen.line(`M0 -150Q${x * 1.3} -136 ${x * 1.2} -104`, GOLD, 1.6)),
    );
    // The lower tip is at -147, just below the dome's top at -150, so the star has to follow the
    // dome.
    pen.part(star(0, -162, 15), GOLD);
    pen.block(68, -16, 66, '#8a7ac0');
    pen.part(arch(14, -16, 50), LAMPLIGHT);
    // Three columns at 24, 46 and 68, mirrored to six, in front of the block and the lit arch.
    pen.both(() => along(24, 68, 3, (x) => column(pen, x, -16, 66)));
    pen.part('M-84 -82V-90L0 -122L84 -90V-82Z', '#f8f2f8', () =>
      pen.line('M-64 -89L0 -113L64 -89Z', GOLD, 2),
    );
    gem(pen, 0, -99, 8, '#ff8fb0');
  },
  academy(pen) {
    plinth(pen, 80, 10);
    pen.at(46, -10, 1, () => {
      bricks(pen, 0, 26, 108, '#e2d8ee');
      for (const y of [-30, -72]) pen.part(arch(8, y, 24), LAMPLIGHT);
      pen.part('M-36 -106Q-10 -130 0 -176Q10 -130 36 -106Z', VIOLET);
      pen.part(star(0, -182, 11, 5, 0.45), GOLD);
    });
    // Painted after the tower, so that it stands in front where the two overlap.
    pen.at(-20, -10, 1, () => {
      wall(pen, 0, 48, 50, 3, true);
      roof(pen, -50, 66, 34, VIOLET);
      pen.part('M0 -60Q-10 -66 -20 -62V-80Q-10 -84 0 -78Q10 -84 20 -80V-62Q10 -66 0 -60Z', PLASTER, () =>
        pen.line('M0 -60v-18', WOOD),
      );
    });
  },
  shop(pen) {
    pen.shadow(92);
    wall(pen, 0, 66, 94, 3);
    roof(pen, -94, 86, 34, '#d8604a');
    pen.block(58, -22, 36, DOORWAY);
    // The number of balls must match the list of colours, which is read by index. They reach down
    // to -21, and the counter drawn next begins at -24, so it hides their lowest 3 units and they
    // seem to lie behind its edge.
    along(-42, 42, 5, (x, i) => pen.ball(x, -29, 8, ['#ff7a6a', '#7fd8f0', GOLD, '#9be07a', '#c8a0f8'][i]!));
    pen.block(72, 0, 24, WOOD, 2, () => along(-48, 48, 5, (x) => pen.line(`M${x} 0v-24`, darker(WOOD))));
    // Strips of an awning. Their centres are 22 apart at the bottom, exactly the width of a strip,
    // and 0.86 * 22 = 18.92 apart at the top, where each is 19 wide. Another count or range would
    // leave gaps or overlaps.
    along(-66, 66, 7, (x, i) =>
      pen.part(`M${x * 0.86 - 9.5} -78h19L${x + 11} -56a11 9 0 0 1 -22 0Z`, i % 2 ? PLASTER : RED),
    );
    pen.ball(0, -108, 15, GOLD, () => pen.box(-5, -113, 10, 10, darker(GOLD)));
  },
  house(pen) {
    pen.shadow(84);
    // The chimney comes before the roof, so that the roof is painted over it.
    pen.box(28, -112, 14, 40, STONE);
    wall(pen, 0, 56, 54, 3, true);
    roof(pen, -54, 80, 42, '#e8809a');
    pen.both(() => pen.at(68, 2, 0.55, PROPS.bush));
  },
  forge(pen) {
    pen.shadow(94);
    pen.at(46, 0, 1, () => bricks(pen, 0, 18, 132, '#a8786a'));
    flame(pen, 46, -132, 30);
    bricks(pen, 0, 68, 60, '#a89aa8');
    roof(pen, -60, 88, 34, '#6a5a78');
    pen.part(arch(24, 0, 48, -18), DOORWAY);
    flame(pen, -18, -2, 34);
    pen.at(46, 6, 0.62, PROPS.anvil);
  },
  treasury(pen) {
    plinth(pen, 82, 12);
    bricks(pen, -12, 64, 66, '#ead8b8');
    roof(pen, -78, 88, 38, YELLOW);
    pen.ball(0, -42, 26, GOLD, () => {
      pen.line(ellipse(0, -42, 18), darker(GOLD), 2);
      pen.part(star(0, -42, 15, 6, 0.4), darker(GOLD, 0.2));
    });
    pen.part(
      'M-24 -136Q-12 -130 -10 -132A10 10 0 0 1 10 -132Q12 -130 24 -136Q20 -117 0 -117Q-20 -117 -24 -136Z',
      GOLD,
    );
    pen.both(() => pen.at(66, 4, 0.6, PROPS.coins));
  },
  arena(pen) {
    const sand = '#e8cfa4';
    pen.shadow(104);
    along(-70, 70, 4, (x, i) => flag(pen, x, -92, 40, i % 2 ? BLUE : RED));
    pen.oval(0, -84, 92, 24, sand, () => pen.oval(0, -78, 78, 20, darker(sand)));
    pen.part('M-92 -84A92 22 0 0 0 92 -84L96 -16A96 20 0 0 1 -96 -16Z', sand, () => {
      // Two rows of openings that follow the round wall. `u` runs from -1 to 1; the sine draws the
      // outer ones closer together, at about 0, 31, 59 and 78 from the middle, and the squares
      // make them smaller and higher. In the upper row the middle one is at -35 with a size of 8,
      // the outermost at -45.2 with 6.
      along(-1, 1, 7, (u) => {
        for (const y of [-52, -20])
          pen.part(arch(8 - u * u * 2, y + 17 * (1 - u * u * 0.6), 22, Math.sin(u * 1.1) * 88), DOORWAY);
      });
      pen.line('M-94 -51A94 21 0 0 0 94 -51', RED, 3);
    });
    // `at` reverses the angle too when mirrored, so the swords lean 38 degrees to either side and
    // cross at their shared origin.
    pen.both(() =>
      pen.at(
        0,
        -92,
        1,
        () => {
          pen.part('M-4 12V-34L0 -42L4 -34V12Z', '#e8eef8');
          pen.box(-10, 10, 20, 4, GOLD);
          pen.box(-2, 14, 4, 10, RED);
        },
        38,
      ),
    );
  },
  fort(pen) {
    pen.shadow(104);
    wall(pen, -62, 32, 36, 3);
    roof(pen, -98, 52, 26, RED);
    battlements(pen, 0, 64, 58);
    // The bars are clipped to the doorway, so its curve cuts off what would stick out.
    pen.part(arch(20, 0, 46), DOORWAY, () => along(-12, 12, 4, (x) => pen.line(`M${x} -8v-40`, STONE, 1.6)));
    pen.both(() =>
      pen.at(74, 0, 1, () => {
        flag(pen, 0, -88, 42, BLUE);
        battlements(pen, 0, 22, 88);
        pen.part(arch(5, -50, 20), DOORWAY);
      }),
    );
  },
  camp(pen) {
    // Smaller, 16 units higher and painted first, these two seem to stand further away than the
    // large tent.
    pen.both(() => pen.at(58, -16, 0.7, PROPS.tent));
    pen.at(0, 0, 1.25, PROPS.tent);
    pen.both(() => pen.at(80, 6, 0.7, PROPS.stakes));
  },
  gate(pen) {
    pen.shadow(92);
    pen.both(() => {
      // The inner columns are 96 high and the outer ones 70, because the side roofs sit lower than
      // the main one.
      for (const x of [34, 72]) column(pen, x, 0, x < 50 ? 96 : 70, 5.5, RED);
      pen.box(30, -72, 50, 10, darker(RED, 0.2));
      pen.at(60, -74, 1, () => roof(pen, 0, 38, 18, TEAL));
    });
    pen.block(42, -80, 16, darker(RED, 0.2));
    roof(pen, -98, 62, 28, TEAL);
    pen.block(17, -76, 18, '#2f4a86', 2, () => pen.flat(star(0, -85, 7), GOLD));
  },
  portal(pen) {
    plinth(pen, 66, 12);
    pen.glow(0, -80, 110, '#b07aff');
    pen.oval(0, -80, 58, 68, '#8a82b0');
    pen.oval(0, -80, 44, 54, '#5a34c0', () => {
      // Six blades, 60 degrees apart. The range ends at 300, since 360 would repeat the first.
      // Their tips reach 56 from the centre, past the oval's 54, and are clipped.
      along(0, 300, 6, (degrees) =>
        pen.at(0, -80, 1, () => pen.flat('M0 0Q30 -8 22 -56Q48 -6 0 0Z', '#c8a0ff', 0.75), degrees),
      );
      pen.dot(0, -80, 9, '#ffffff');
    });
    // The gems lie halfway between the two ovals: (44 + 58) / 2 = 51 and (54 + 68) / 2 = 61. A
    // turn of 0 is the top, and stopping at 2.2 radians on either side leaves the bottom free.
    along(-2.2, 2.2, 7, (turn) => gem(pen, Math.sin(turn) * 51, -80 - Math.cos(turn) * 61, 6, '#7fe9ff'));
    pen.both(() => crystal(pen, 62, -10, 46, '#b07aff', 14));
  },
  lair(pen) {
    pen.shadow(104);
    // The horns come before the rock, which hides their lower ends.
    pen.both(() => pen.part('M40 -92Q96 -104 84 -164Q70 -124 28 -118Z', '#f0e4d0'));
    crag(pen, '#6a5070');
    pen.part(arch(36, 0, 66), '#30122c', () => pen.flat(ellipse(0, 4, 30, 26), '#ff6a2a', 0.8));
    pen.both(() => {
      pen.part('M12 -84L44 -100Q40 -78 12 -84Z', '#ffc84a');
      pen.part('M4 -66L10 -48L16 -62ZM19 -61L25 -36L32 -46Z', '#fff4e0');
      flame(pen, 62, 2, 30);
    });
  },
  mine(pen) {
    pen.shadow(104);
    crag(pen, '#a8927e');
    pen.block(28, 0, 56, DOORWAY);
    pen.both(() => {
      pen.box(24, -58, 9, 58, WOOD);
      crystal(pen, 62, 0, 44, '#6fd8f0', 16);
    });
    // The beam covers the top 4 units of the posts, so it follows them.
    pen.block(40, -54, 10, WOOD);
    crystal(pen, 30, -92, 30, '#f090c8', 24);
    pen.at(0, 6, 0.55, PROPS.coins);
  },
  mill(pen) {
    pen.shadow(90);
    pen.part('M-36 0L-24 -104H24L36 0Z', PLASTER);
    pen.part(arch(11, 0, 32), WOOD);
    pen.part('M-32 -102Q0 -158 32 -102Z', RED);
    // Sails at 20, 110, 200 and 290 degrees, a quarter turn apart, each turned around the hub at
    // -104. The cloth lies on one side of its arm, and the ball drawn afterwards hides where the
    // arms meet.
    along(20, 290, 4, (degrees) =>
      pen.at(
        0,
        -104,
        1,
        () => {
          pen.box(0, -76, 20, 58, '#fff8ec', 1, () =>
            along(-64, -30, 4, (y) => pen.line(`M0 ${y}h20`, WOOD, 1)),
          );
          pen.rod('M0 0V-78', WOOD, 3);
        },
        degrees,
      ),
    );
    pen.ball(0, -104, 6, GOLD);
    pen.both(() =>
      pen.part('M38 2Q40 -34 60 -36Q80 -34 82 2Z', '#f0c860', () =>
        pen.line('M40 -14Q60 -8 80 -14', WOOD, 2),
      ),
    );
  },
  lighthouse(pen) {
    pen.shadow(64);
    pen.part('M-30 -8L-18 -128H18L30 -8Z', PLASTER, () => {
      // The slanted bands are wider than the tower, and the clip fits them to its narrowing sides.
      for (const y of [-38, -86]) pen.flat(`M-40 ${y}l80 -10v-22l-80 10Z`, RED);
    });
    pen.part(arch(8, -8, 24), DOORWAY);
    pen.glow(0, -146, 70, LAMPLIGHT);
    pen.block(14, -132, 26, LAMPLIGHT);
    pen.block(26, -126, 7, STONE);
    roof(pen, -158, 28, 18, TEAL, 0.1);
    pen.both(() => pen.at(36, 4, 0.8, PROPS.rock));
  },
  dock(pen) {
    pen.oval(0, -8, 102, 22, WATER, () =>
      pen.line('M-70 0q10 -6 20 0t20 0M30 4q10 -6 20 0t20 0', '#ffffff', 1.6, 0.8),
    );
    pen.at(26, -12, 1.15, PROPS.ship);
    // The posts rise to -26, and the deck painted over them starts at -20, so 6 units of each stay
    // visible above it.
    along(-90, -20, 4, (x) => pen.box(x - 3, -26, 6, 30, darker(WOOD, 0.2)));
    pen.box(-98, -20, 86, 9, WOOD);
    pen.at(-68, -20, 0.55, PROPS.crates);
  },
  island(pen) {
    // The rock hangs down to 34, below the usual foot line. The grass comes afterwards and covers
    // its flat upper edge.
    pen.part('M-92 -56L-66 -22L-40 -18L-22 14L0 34L20 6L48 -10L62 -30L92 -56Z', '#b08a8a', () =>
      pen.flat('M0 34L14 -56H92L48 -10Z', '#5a3a70', 0.3),
    );
    pen.oval(0, -58, 96, 22, '#8fcf6a');
    pen.at(-46, -60, 0.72, PROPS.palm);
    pen.at(62, -58, 0.5, PROPS.bush);
    pen.at(14, -52, 1, PROPS.nest);
  },
  altar(pen) {
    pen.shadow(92);
    // From the lower step to the upper, as the second stands on the first. The upper one's top is
    // centred at -36, where the ring is drawn next.
    for (const [half, y] of [
      [86, -10],
      [62, -26],
    ] as const) {
      pen.part(`M${-half} ${y - 10}v10a${half} 16 0 0 0 ${half * 2} 0v-10Z`, darker(STONE, 0.15));
      pen.oval(0, y - 10, half, 16, lighter(STONE));
    }
    pen.line(ellipse(0, -36, 44, 10), '#5fc8f0', 2.4);
    pen.both(() => {
      column(pen, 72, -18, 54);
      // The column stands at -18 and is 54 high, so the flame starts at -72. These numbers have to
      // change together.
      flame(pen, 72, -72, 22, '#58b8ff');
    });
    pen.glow(0, -96, 80, '#7fe9ff');
    gem(pen, 0, -96, 44, '#6fd8f8');
  },
  statue(pen) {
    const marble = '#eee8f4';
    plinth(pen, 48, 14);
    pen.block(26, -14, 22, STONE);
    // The halo comes first, so that the head covers its middle.
    pen.line(ellipse(0, -146, 22), GOLD, 3.4);
    pen.both(() =>
      pen.part(
        'M8 -116Q30 -160 68 -164Q66 -146 56 -138Q60 -126 46 -118Q46 -104 30 -102Q22 -92 8 -98Z',
        marble,
        () => pen.line('M56 -138L24 -122M46 -118L20 -112', darker(marble), 1.2, 0.6),
      ),
    );
    pen.part('M-14 -146Q-20 -112 -14 -104H14Q20 -112 14 -146Z', darker(marble, 0.15));
    pen.part('M-12 -128Q-16 -112 -8 -98Q-14 -66 -26 -36H26Q14 -66 8 -98Q16 -112 12 -128Z', marble, () =>
      pen.line('M-4 -96L-10 -36M4 -96L10 -36', darker(marble), 1.2, 0.5),
    );
    pen.ball(0, -142, 13, marble, () =>
      pen.line(
        'M-8 -140q3 3 6 0M2 -140q3 3 6 0M-13 -144Q-4 -146 0 -153Q4 -146 13 -144',
        darker(marble, 0.5),
        1.1,
      ),
    );
    gem(pen, 0, -108, 8, '#ff8fb0');
  },
  fountain(pen) {
    pen.shadow(80);
    pen.part('M-74 -26v14a74 18 0 0 0 148 0v-14Z', STONE);
    pen.oval(0, -26, 74, 18, lighter(STONE), () => pen.oval(0, -25, 64, 13, WATER));
    pen.part('M-10 -24Q-4 -46 -6 -58Q-34 -60 -36 -74H36Q34 -60 6 -58Q4 -46 10 -24Z', lighter(STONE));
    // `T` mirrors the control point 6, -124 to 46, -88, so the jet falls straight down at 46 and
    // ends at -28, on the water. The ball drawn next hides the start of both jets.
    pen.both(() => pen.rod('M0 -76Q6 -124 26 -106T46 -28', '#bfeeff', 3.4));
    pen.ball(0, -82, 8, GOLD);
  },
  tree(pen) {
    pen.shadow(80);
    pen.part('M-40 2Q-14 -14 -16 -60L-40 -96H40L16 -60Q14 -14 42 2Q16 -2 6 5Q-10 -3 -40 2Z', '#8a6148');
    // This draws on the context directly, so `pen.both` wouldn't mirror it. The lanterns follow,
    // in front of the leaves.
    drawFoliage(pen.ctx, 0, -124, 78, '#f49ab4', 5, 10);
    for (const [x, y] of [
      [-62, -70],
      [-28, -62],
      [44, -64],
      [72, -82],
    ] as const)
      lantern(pen, x, y, 7);
  },
};
