/*
 * Adds two wings to the parts of a beast that has a wing colour, and does nothing for other
 * beasts. Fixed points are offset from each shoulder, moved by the current beat, projected into
 * the picture by the stance, and joined into a skin and an arm.
 */
import { capsule, lerp, polygon, smooth, type Point } from '#art/kit/curve';
import { tonesOf, xy } from '../figure/sketch.ts';
import { add, type Place, type Vec } from '../figure/space.ts';
import type { BeastFrame } from './beast.ts';

/** The points of a wing, measured from the shoulder: the wrist, three finger tips, and the last point at the flank. */
const WRIST: Vec = [15, 27, -9];
const TIPS: readonly Vec[] = [
  [44, 22, -20],
  [38, 3, -26],
  [23, -5, -25],
];
const FLANK: Vec = [3, -6, -15];
const BEAT = 5;

/** Two bat wings, spread above the back. */
export function addWings({ parts, look, stance, chest }: BeastFrame): void {
  if (!look.wings) return;
  const skin = tonesOf(look.wings);
  const coat = tonesOf(look.coat);
  const { wave, lunge, fall, running, frame } = stance;
  // A running beast beats its wings once every 8 frames, between -2 and 2. Otherwise the beat
  // follows the stance's wave, raised by a lunge.
  const beat = running ? Math.sin((frame / 8) * Math.PI * 2) * 2 : wave + lunge * 2;
  for (const side of [-1, 1]) {
    const shoulder = add(chest, [side * look.trunk * 0.45, look.trunk * 0.6, -3]);
    // The beat moves a point by its `swing`: fully at the tips, 0.4 at the wrist and not at all at
    // the flank, which stays attached to the body. A full fall leaves a fifth of the height.
    const place = ([x, y, z]: Vec, swing: number): Place =>
      stance.project(add(shoulder, [side * x, (y + beat * BEAT * swing) * (1 - fall * 0.8), z]));
    const root = stance.project(shoulder);
    const wrist = place(WRIST, 0.4);
    const ends = [...TIPS.map((tip) => place(tip, 1)), place(FLANK, 0)];
    // Between two fingers, the edge curves in towards the wrist.
    const edge = ends.flatMap((end, i): Point[] => {
      const next = ends[i + 1];
      const corner: Point = [end.x, end.y, 1];
      if (!next) return [corner];
      const [x, y] = [(end.x + next.x) / 2, (end.y + next.y) / 2];
      return [corner, [lerp(x, wrist.x, 0.24), lerp(y, wrist.y, 0.24)]];
    });
    const z = wrist.z + (stance.facing > 0 ? -12 : 8);
    const outline = smooth([[root.x, root.y, 1], [wrist.x, wrist.y, 1], ...edge]);
    parts.add(outline, skin, {
      z,
      shade: 2,
      rim: 0.9,
      over(ctx) {
        ctx.strokeStyle = skin.line;
        ctx.lineWidth = 1;
        // The first finger needs no line, as the arm below runs along it.
        for (const tip of ends.slice(1, 3)) ctx.stroke(polygon([xy(wrist), xy(tip)], false));
      },
    });
    const arm = capsule(root.x, root.y, 2.8, wrist.x, wrist.y, 2);
    capsule(wrist.x, wrist.y, 2, ends[0]!.x, ends[0]!.y, 0.7, arm);
    parts.add(arm, coat, { z: z + 0.1, shade: 0.8, rim: 0.4 });
  }
}
