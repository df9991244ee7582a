/*
 * Describes one house at a fixed place and paints it with a pen whose origin is the middle of the
 * back wall. Floor and steps come first, then the wall, the roof and the lanterns.
 */
import { along, darker, Pen } from '#art/kit/pen';
import { lantern, roof, wall } from '#art/places/masonry';
import type { Scenery } from './planting.ts';

const FLOOR = '#dca874';
const [LEFT, RIGHT, BACK, FRONT] = [768, 1728, 512, 940];
const [MIDDLE, HALF] = [(LEFT + RIGHT) / 2, (RIGHT - LEFT) / 2];

/** The couple's house. It is open towards the garden, so that its furniture is visible. */
export const HOMESTEAD: Scenery = {
  x: MIDDLE,
  y: BACK,
  reach: [HALF + 110, 330, HALF + 110, FRONT - BACK + 60],
  solid: [HALF, 300],
  draw: (ctx) =>
    new Pen(ctx).at(MIDDLE, BACK, 1, (pen) => {
      const depth = FRONT - BACK;
      pen.box(-HALF, depth - 4, HALF * 2, 26, darker(FLOOR));
      pen.box(-HALF, 0, HALF * 2, depth, FLOOR, 1, () => {
        // The joints move by 70 in each row and wrap at 180, so rows start at 0, 70, 140, 30 and
        // neighbours never line up.
        for (let y = 0, row = 0; y < depth; y += 26, row++) {
          let joints = `M${-HALF} ${y}H${HALF}`;
          for (let x = -HALF + ((row * 70) % 180); x < HALF; x += 180) joints += `M${x} ${y}v26`;
          pen.line(joints, darker(FLOOR), 1.2, 0.45);
        }
        pen.flat(`M${-HALF} 0H${HALF}v22H${-HALF}Z`, '#2c1a54', 0.2);
      });
      for (const step of [0, 1]) pen.box(160 - step * 12, depth + step * 14, 200 + step * 24, 14, FLOOR);
      // Widths are divided by the scale of 2.4, so the wall's 200 becomes HALF again.
      pen.at(0, 0, 2.4, () => {
        wall(pen, 0, HALF / 2.4, 62, 9, true);
        roof(pen, -62, HALF / 2.4 + 34, 52, '#e8809a', 0.72);
        along(-HALF / 2.7, HALF / 2.7, 4, (x) => lantern(pen, x, -50, 7));
      });
    }),
};
