/*
 * Builds the ground layers of a painted place. Each export takes colours or outlines and returns a
 * Layer, a function that paints onto the stage it is given. The stage carries the pen, the
 * picture's size, the horizon and `next`, a random source shared by the layers, so one extra draw
 * shifts everything scattered after it. `fill` lays a base gradient and `strew` scatters details
 * over it, while `bed` and `shore` confine another layer to an outline. A layer that fills covers
 * whatever was painted below the horizon before it.
 */
import { down } from '../kit/canvas.ts';
import { mix } from '../kit/colour.ts';
import { ellipse, polygon, ribbon, sampleCurve, smooth, type Point } from '../kit/curve.ts';
import { along, darker, GOLD, lighter, star } from '../kit/pen.ts';
import { drawCloud } from '../puppet/scenery.ts';
import { drawFlower, drawTuft } from '../world/field/plants.ts';
import { heightAt, type Layer, type Stage } from './stage.ts';

/** The ground of painted places, below the horizon. */

function fill({ pen: { ctx }, w, h, horizon }: Stage, far: string, near: string): void {
  ctx.fillStyle = down(ctx, horizon, h, far, near);
  ctx.fillRect(0, horizon, w, h - horizon);
}

/** Calls `draw` at one random place in each `area` of the ground. Things closer to the viewer are larger. */
function strew(stage: Stage, area: number, draw: (x: number, y: number, scale: number) => void): void {
  const { w, h, horizon, size, next } = stage;
  // Dividing by size squared keeps the density steady when things shrink. With 640 by 640 of
  // ground, size 1 and an area of 9000 the bound is 45.5, so `draw` runs 46 times.
  for (let i = 0; i < (w * (h - horizon)) / (area * size * size); i++) {
    const depth = 0.02 + next();
    draw(next() * w, heightAt(stage, depth), (0.45 + depth * 0.8) * size);
  }
}

/** Earth, sand or snow in flat patches. */
export const land =
  (far: string, near: string): Layer =>
  (stage) => {
    fill(stage, far, near);
    const { pen, next } = stage;
    strew(stage, 9000, (x, y, scale) => {
      const tone = next() < 0.5 ? lighter(far, 0.3) : darker(near, 0.2);
      for (const dx of [0, 34])
        pen.flat(ellipse(x + dx * scale, y + dx * 0.2, (30 + next() * 40) * scale, 11 * scale), tone, 0.2);
    });
  };

export const grass =
  (far: string, near: string, ...flowers: string[]): Layer =>
  (stage) => {
    land(far, near)(stage);
    const { pen, next } = stage;
    strew(stage, 3400, (x, y, scale) => {
      // There are five equal chances, and an index past the list yields undefined, which draws a
      // tuft. Two flowers thus take two spots in five, none leaves tufts alone, and a sixth would
      // never come up.
      const flower = flowers[Math.floor(next() * 5)];
      if (flower) drawFlower(pen.ctx, x, y, 9 * scale, flower);
      else drawTuft(pen.ctx, x, y, 12 * scale, [darker(near, 0.2), lighter(far, 0.3)], next);
    });
  };

const ripples: Layer = (stage) =>
  strew(stage, 5200, (x, y, s) =>
    stage.pen.line(
      `M${x} ${y}q${9 * s} ${6 * s} ${18 * s} 0q${9 * s} ${6 * s} ${18 * s} 0`,
      '#ffffff',
      2 * s,
      0.2 + stage.next() * 0.4,
    ),
  );

export const water =
  (far: string, near: string): Layer =>
  (stage) => {
    land(far, near)(stage);
    ripples(stage);
  };

/** Glowing cracks in the ground. */
export const cracks =
  (colour: string): Layer =>
  (stage) =>
    strew(stage, 26000, (x, y, scale) => {
      const line = [-2, -1, 0, 1, 2].map((i): Point => [
        x + i * 26 * scale,
        y + (stage.next() - 0.5) * 30 * scale,
      ]);
      stage.pen.glow(x, y, 70 * scale, colour, 0.22);
      stage.pen.flat(
        ribbon(line, (t) => Math.sin(t * Math.PI) * 4 * scale),
        colour,
      );
    });

/** Stone slabs in two tones, whose rows meet at a point behind the horizon. */
export const slabs =
  (one: string, other: string): Layer =>
  (stage) => {
    const { pen, w, h, horizon, size, next } = stage;
    fill(stage, one, one);
    // Width of a slab at a given height. It would reach 0 at 46 / 0.11, about 418, above the
    // horizon, which is where the joints meet.
    const spread = (y: number) => (46 + (y - horizon) * 0.11) * size;
    for (let y = horizon, rank = 0; y < h; rank++) {
      const below = y + spread(y) * 0.46;
      // Counted at the row's upper edge, where slabs are narrowest, so the lower edge is covered
      // too. At w = 640 and size 1, 320 / 46 rounds up to 7 slabs on either side.
      const reach = Math.ceil(w / 2 / spread(y));
      for (let i = -reach; i < reach; i++) {
        const corner = (u: number, at: number): Point => [w / 2 + u * spread(at), at];
        const slab = polygon([corner(i, y), corner(i + 1, y), corner(i + 1, below), corner(i, below)]);
        pen.flat(slab, mix((i + rank) & 1 ? one : other, '#ffffff', Math.floor(next() * 3) * 0.03));
        pen.line(slab, darker(other), 1.2, 0.3);
      }
      y = below;
    }
    pen.ctx.fillStyle = down(
      pen.ctx,
      horizon,
      h,
      [0, '#2b1c58', 0.22],
      [0.14, '#2b1c58', 0],
      [1, '#2b1c58', 0.25],
    );
    pen.ctx.fillRect(0, horizon, w, h);
  };

export const carpet =
  (colour: string): Layer =>
  ({ pen, w, h, horizon, size }) => {
    // The inset counts double in front to follow the perspective. The strip ends 9 below the
    // picture, so the gold line across its near end stays out of sight.
    const strip = (inset: number) => {
      const [far, near] = [(56 - inset) * size, (56 - inset * 2 + (h - horizon) * 0.16) * size];
      return `M${w / 2 - far} ${horizon}h${far * 2}L${w / 2 + near} ${h + 9}h${-near * 2}Z`;
    };
    pen.part(strip(0), colour);
    pen.line(strip(8), GOLD, 3);
  };

/** A road or stream that winds towards the horizon. */
export const way =
  (colour: string, edge: string, sway = 0.14): Layer =>
  (stage) => {
    const { pen, w, size } = stage;
    // Sway fades in with depth, so the line starts exactly at the middle of the horizon. At w =
    // 640 and the default sway, the third bend lies 89.6 to the left and the fourth as far to the
    // right.
    const bends = [0, 0.12, 0.34, 0.66, 1.1].map(
      (depth, i) =>
        [
          w / 2 + (i % 2 ? sway : -sway) * Math.min(w, 700) * Math.min(1, depth * 4),
          heightAt(stage, depth),
        ] as const,
    );
    const line = sampleCurve(bends, 60);
    for (const [tone, more] of [
      [edge, 4],
      [colour, 0],
      [lighter(colour, 0.2), -1],
    ] as const)
      pen.flat(
        ribbon(line, (t) => (more < 0 ? 0.5 : 1) * (7 + t * t * 104 + more) * size),
        tone,
      );
  };

/** A round court with a star, on which a figure can stand. */
export const court =
  (colour: string, inlay: string, depth: number, radius: number): Layer =>
  (stage) => {
    const { pen, w, size } = stage;
    const [x, y, r] = [w / 2, heightAt(stage, depth), radius * size];
    pen.oval(x, y + r * 0.05, r, r * 0.4, darker(colour));
    pen.oval(x, y, r, r * 0.4, colour);
    for (const share of [0.9, 0.62])
      pen.line(ellipse(x, y, r * share, r * share * 0.4), inlay, 3 * size, 0.85);
    pen.ctx.save();
    // Moves the origin to the centre and flattens what follows by the same 0.4 as the ovals, so
    // the stars can be laid out on a true circle. The restore below has to undo this for later
    // layers.
    pen.ctx.transform(1, 0, 0, 0.4, x, y);
    pen.flat(star(0, 0, r * 0.58, 8, 0.45), inlay, 0.4);
    // The 17 stops include both ends of the full turn, so the last meets the first and 16 places
    // show, between the rings at 0.62 and 0.9.
    along(0, Math.PI * 2, 17, (turn) =>
      pen.flat(star(Math.sin(turn) * r * 0.76, Math.cos(turn) * r * 0.76, r * 0.06), inlay, 0.8),
    );
    pen.ctx.restore();
  };

export const cloudSea =
  (colour: string, shade: string): Layer =>
  (stage) => {
    const { pen, w, h, size, next } = stage;
    fill(stage, mix(colour, shade, 0.4), shade);
    // `y` advances by half the current width before the width grows. At size 1 the first rows lie
    // 10, 75 and about 152 below the horizon.
    for (
      let y = stage.horizon + 10, width = 130 * size;
      y < h + width * 0.3;
      y += width * 0.5, width *= 1.18
    ) {
      const tone = mix(colour, shade, Math.min(0.5, (y - stage.horizon) / h));
      pen.ctx.fillStyle = down(
        pen.ctx,
        y - width * 0.1,
        y + width * 0.4,
        mix(tone, shade, 0.3),
        mix(tone, shade, 0.85),
      );
      pen.ctx.fillRect(0, y - width * 0.1, w, h);
      for (let x = -next() * width * 0.5; x < w + width / 2; x += width * 0.8)
        drawCloud(pen.ctx, x, y + next() * width * 0.1, width, tone, shade);
    }
  };

/** Paints a layer only within an outline, and adds a kerb around it. The outline is given in shares of the picture. */
export const bed =
  (outline: readonly Point[], inside: Layer): Layer =>
  (stage) => {
    const { pen, w, h, horizon } = stage;
    // Here y counts from the horizon to the bottom, whereas `shore` counts it over the whole
    // height. With h = 1000 and a horizon of 360, y = 0.5 is 680 here and 500 there.
    const edge = smooth(outline.map(([x, y, corner]) => [x * w, horizon + y * (h - horizon), corner]));
    pen.within(edge, () => inside(stage));
    pen.rod(edge, '#f4ece4', 5 * stage.size);
  };

/** Land surrounded by water. `inside` paints its ground. The outline is given in shares of the picture. */
export const shore =
  (outline: readonly Point[], inside: Layer, rim = '#f0dca8'): Layer =>
  (stage) => {
    const { pen, w, h } = stage;
    const coast = smooth(outline.map(([x, y, corner]) => [x * w, y * h, corner]));
    // Cuts off any coast above the horizon, so that the wide surf lines can't spill into the sky.
    pen.within(`M0 ${stage.horizon}H${w}V${h}H0Z`, () => {
      pen.line(coast, '#d8fbff', 46, 0.3);
      pen.at(0, 9, 1, () => {
        pen.line(coast, '#ffffff', 20, 0.85);
        pen.line(coast, darker(rim, 0.3), 13);
      });
      pen.within(coast, () => inside(stage));
      pen.line(coast, rim, 13);
    });
  };
