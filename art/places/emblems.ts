/*
 * Draws festival pictures as fixed vector sketches, looked up by name in one table. Each entry
 * takes a pen and paints around x = 0, with y = 0 near the base and negative y upwards. Later
 * shapes cover earlier ones, so the order of calls is the stacking order. Nothing is kept between
 * calls. The closing `satisfies` checks every entry as a Sketch, which also types `pen`, yet keeps
 * the exact keys for callers.
 */
import { ellipse } from '../kit/curve.ts';
import { along, blossom, darker, GOLD, LAMPLIGHT, star, type Sketch } from '../kit/pen.ts';
import { flame, lantern, PLASTER, RED, WOOD } from './masonry.ts';
import { PROPS } from './props.ts';

/** The emblems of festivals. */
export const EMBLEMS = {
  lantern: (pen) => lantern(pen, 0, -60, 44),
  fir(pen) {
    PROPS.pine(pen);
    pen.line('M-28 -34Q4 -22 26 -48M-20 -66Q2 -58 18 -78', GOLD, 2.6);
    // Even positions in the list are red and odd ones blue, which gives three red balls and two
    // blue.
    [
      [-24, -24],
      [20, -26],
      [-4, -44],
      [14, -60],
      [-10, -88],
    ].forEach(([x, y], i) => pen.ball(x!, y!, 5.5, i % 2 ? '#6fc8f8' : '#f0504a'));
    pen.part(star(0, -130, 15, 5, 0.48), GOLD);
  },
  snowman(pen) {
    pen.both(() => pen.rod('M26 -44L50 -62M42 -56l10 2', WOOD, 2.6));
    pen.ball(0, -30, 33, '#f4f8ff');
    pen.ball(0, -76, 24, '#f4f8ff');
    pen.part('M-22 -60Q0 -50 22 -60V-51L18 -49L22 -28H10L8 -46Q-10 -44 -22 -51Z', RED);
    pen.part('M-24 -88Q-14 -116 18 -112L24 -88Q0 -96 -24 -88Z', '#4a86d6');
    pen.both(() => pen.dot(9, -78, 3, '#2b1c48'));
    pen.part('M-1 -75L14 -70L-1 -67Z', '#ff8a3a');
  },
  crackers(pen) {
    pen.rod('M0 -112V-6', GOLD, 2);
    // Rows fall at y = -78, -52 and -26. The box starts at the pivot beside the cord, so the 28
    // degree tilt swings its far end while the near end stays put.
    along(-78, -26, 3, (y) =>
      pen.both(() =>
        pen.at(
          2,
          y,
          1,
          () => pen.box(0, -7, 38, 15, '#e8403a', 3, () => pen.line('M7 -8v17M31 -8v17', GOLD, 3)),
          28,
        ),
      ),
    );
    pen.part('M0 -126L20 -106L0 -86L-20 -106Z', '#e8403a', () => pen.flat(star(0, -106, 12), GOLD));
    pen.part(star(0, 0, 14, 8, 0.45), LAMPLIGHT);
  },
  rocket: (pen) =>
    pen.at(
      -20,
      0,
      1,
      () => {
        // Half a turn points the flame downwards, so its tip lands at -26 + 34 = 8. The hull is
        // painted next and hides the flame's foot.
        pen.at(0, -26, 1, () => flame(pen, 0, 0, 34), 180);
        pen.block(16, -24, 56, PLASTER, 2, () =>
          along(-78, -30, 3, (y) => pen.line(`M-18 ${y + 8}l36 -12`, '#4a72d8', 8)),
        );
        pen.part('M-24 -78L0 -116L24 -78Z', RED);
        pen.both(() => pen.part(star(36, -46, 11, 5, 0.45), GOLD));
      },
      28,
    ),
  dumpling: (pen) =>
    pen.part('M-8 -90Q0 -100 8 -90L52 -14Q56 0 40 0H-40Q-56 0 -52 -14Z', '#fffaf0', () => {
      // Both leaves run out to 60, past the body's 52, and count on the callback's drawing staying
      // within the outline.
      pen.part('M-60 -56Q10 -40 60 6H-60Z', '#4f9f58');
      pen.part('M60 -60Q-6 -44 -46 6H60Z', '#74c068');
      pen.rod('M-56 -22Q0 -10 56 -24M4 -16l-10 14M4 -16l12 13', RED, 3);
      pen.both(() => pen.dot(9, -60, 2.8, '#2b1c48'));
    }),
  pumpkin(pen) {
    pen.rod('M0 -74Q0 -90 12 -92', '#5a9a4c', 7);
    pen.both(() => pen.oval(24, -40, 28, 37, '#f0802a'));
    pen.oval(0, -39, 26, 39, '#ff9838');
    pen.both(() =>
      pen.flat('M8 -44L20 -60L30 -42ZM0 -26L10 -31L16 -24L32 -32Q24 -10 8 -12L0 -17Z', '#5a1a30'),
    );
  },
  mooncake(pen) {
    const crust = '#e0a050';
    pen.ball(22, -74, 36, '#fff0b8');
    pen.part(blossom(-8, -42, 46, 14), darker(crust, 0.1));
    pen.ball(-8, -42, 34, crust, () => {
      pen.line(ellipse(-8, -42, 27), WOOD, 2);
      pen.line(blossom(-8, -42, 19, 6), WOOD, 2.4);
    });
  },
  kite(pen) {
    pen.rod('M-8 -30Q-10 -6 -30 -10T-52 4', PLASTER, 1.6);
    for (const [x, y] of [
      [-16, -12],
      [-42, -6],
    ] as const)
      pen.part(`M${x - 8} ${y - 6}l16 12v-12l-16 12Z`, '#ff8fb0');
    pen.part('M18 -116L46 -68L-8 -28L-28 -90Z', '#5fc8e8', () => {
      // The spars cross at about (7, -79), so these triangles fill two opposite quarters of the
      // sail.
      pen.flat('M18 -116L7 -79L46 -68ZM-8 -28L7 -79L-28 -90Z', LAMPLIGHT);
      pen.line('M18 -116L-8 -28M-28 -90L46 -68', WOOD, 2);
    });
  },
  parasol: (pen) =>
    pen.at(
      0,
      0,
      1,
      () => {
        pen.rod('M0 0V-104', WOOD, 4);
        pen.part('M-60 -60Q-40 -94 0 -100Q40 -94 60 -60Q0 -46 -60 -60Z', '#a8e0c0', () => {
          along(-48, 48, 7, (x) => pen.line(`M0 -100L${x} -50`, '#3f8f70', 1.1));
          for (const x of [-26, 20]) pen.flat(blossom(x, -70, 9), '#ff9fc0');
        });
      },
      20,
    ),
  melon: (pen) =>
    pen.at(
      0,
      -60,
      1,
      () => {
        pen.part('M-56 0A56 56 0 0 0 56 0Z', '#4fa050');
        pen.flat('M-49 0A49 49 0 0 0 49 0Z', '#f4ffe0');
        pen.flat('M-44 0A44 44 0 0 0 44 0Z', '#f8586a');
        // Seeds sit on an arc about the melon's centre, and `-turn` leans each along its radius.
        // At turn 0 the seed is at (0, 28), inside the flesh's radius of 44.
        along(-1, 1, 5, (turn) =>
          pen.flat(ellipse(Math.sin(turn) * 30, Math.cos(turn) * 28, 2.4, 4, -turn), '#3a1c38'),
        );
      },
      -18,
    ),
} satisfies Record<string, Sketch>;
