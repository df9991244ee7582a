/*
 * Draws special heads and headwear: a small face under a mushroom cap, a hood, a block of stone,
 * and a beard with a woven hat. Each exported function builds outlines from the centre and radius
 * of the HeadFrame and adds them to `parts` with a z near HEAD, which settles what covers what.
 * Fine details are painted in callbacks that receive the canvas context. When `facing` drops below
 * -0.3 the features of the face are left out, but the cap, hood, block and hat are still drawn.
 */
import type { Context } from '#art/kit/cel';
import { alpha } from '#art/kit/colour';
import { DEG, ellipse, lerp, polygon, smooth, type Point } from '#art/kit/curve';
import { HEAD, type HeadFrame } from './headFrame.ts';
import { clothTones, tonesOf, type Sketch } from './sketch.ts';
import { turnY, type Vec } from './space.ts';

const DARK = '#2a1430';

/** A simple face with two round eyes, for small creatures under caps and hoods. */
function addImpFace({ parts, skin, mood }: Sketch, head: HeadFrame): void {
  const face: Point[] = [
    [-0.72, -0.3],
    [-0.78, 0.4],
    [-0.4, 0.82],
    [0.4, 0.82],
    [0.78, 0.4],
    [0.72, -0.3],
  ];
  parts.add(smooth(head.outline(face)), skin, { z: HEAD, shade: 1.6, rim: 0.6 });
  // The skin has been added by now, so a head seen from behind keeps its shape and loses just its
  // features.
  if (head.facing < -0.3) return;
  parts.paint((ctx) => {
    const spot = (colour: string, x: number, y: number, rx: number, ry: number) => {
      ctx.fillStyle = colour;
      ctx.fill(ellipse(x, y, rx, ry));
    };
    for (const side of [-1, 1]) {
      const { x, y, z } = head.around([side * 0.36, -0.22, 0.72], 0.2);
      if (z < 0.1) continue;
      // An eye gets narrower as it turns away, but not lower: z = 1 gives the full width and z =
      // 0.4 gives 0.7 of it. Below 0.1 it is skipped, so a head in profile can show one eye.
      const w = 0.5 + 0.5 * z;
      if (mood === 'shut') spot(DARK, x, y + 1, 3 * w, 0.8);
      else {
        spot(DARK, x, y, 2.7 * w, 4.2);
        spot('#ffffff', x - 0.8 * w, y - 1.5, w, 1.3);
      }
      spot(alpha('#ff6f7d', 0.4), x + side * 2.5, y + 5.4, 2.4 * w, 1.4);
      ctx.strokeStyle = DARK;
      ctx.lineWidth = 1.3;
      // For side -1 the line falls from left to right, and for side 1 it rises, so the brows slope
      // down towards each other in a scowl.
      ctx.stroke(
        polygon(
          [
            [x - 3, y - (side < 0 ? 7 : 5.2)],
            [x + 3, y - (side < 0 ? 5.2 : 7)],
          ],
          false,
        ),
      );
    }
    const mouth = head.around([0, -0.52, 0.8], 0.2);
    ctx.fillStyle = '#5a1a30';
    ctx.beginPath();
    ctx.moveTo(mouth.x - 3, mouth.y);
    // A quadratic curve reaches half the depth of its control point, so the mouth is 2.25 deep, or
    // 3.5 in a shout.
    ctx.quadraticCurveTo(mouth.x, mouth.y + (mood === 'shout' ? 7 : 4.5), mouth.x + 3, mouth.y);
    ctx.fill();
    ctx.fillStyle = '#ffffff';
    ctx.fill(
      polygon([
        [mouth.x + 0.4, mouth.y],
        [mouth.x + 2.4, mouth.y],
        [mouth.x + 1.4, mouth.y + 1.8],
      ]),
    );
  }, HEAD + 1);
}

/** The spots of a mushroom: degrees around it and upwards, and size. */
const SPOTS = [
  [0, 62, 0.3],
  [58, 30, 0.25],
  [-50, 36, 0.27],
  [118, 36, 0.27],
  [-115, 32, 0.24],
  [180, 40, 0.3],
  [12, 14, 0.2],
] as const;

/**
 * The cap lies at HEAD + 2 and covers the top of the face, which is added first. Its outline is
 * the same from every side; the turn of the head shows in the spots alone.
 */
export function addMushroom(sketch: Sketch, head: HeadFrame): void {
  addImpFace(sketch, head);
  const { parts, look, bones } = sketch;
  const { radius: r, centre } = head;
  const brim = centre.y - r * 0.16;
  const wide = r * 1.5;
  const at = (x: number, y: number): Point => [centre.x + x * wide, brim + y * r];
  const cap = smooth([
    at(-1, 0.05),
    at(-0.92, -0.52),
    at(-0.5, -1.04),
    at(0.04, -1.22),
    at(0.54, -1),
    at(0.94, -0.48),
    at(1, 0.05),
    at(0.8, 0.26),
    at(0, 0.12),
    at(-0.8, 0.26),
  ]);
  const spots = clothTones(look, 'spots');
  parts.add(cap, clothTones(look, 'cap'), {
    z: HEAD + 2,
    shade: 3,
    rim: 1.2,
    over(ctx) {
      for (const [around, up, size] of SPOTS) {
        // Turns the two angles into a point on a unit sphere. The spot [58, 30] becomes about
        // (0.73, 0.5, 0.46), which is then turned with the head.
        const flat = Math.cos(up * DEG);
        const v: Vec = [Math.sin(around * DEG) * flat, Math.sin(up * DEG), Math.cos(around * DEG) * flat];
        const [x, y, z] = turnY(v, bones.head.turn);
        if (z < -0.05) continue;
        // A spot that faces the viewer has its full width, and one at the edge shrinks to 0.52 of
        // it. The max stops it from becoming thinner still.
        const rx = size * r * (0.4 + 0.6 * Math.max(0.2, z));
        const [px, py] = [centre.x + x * wide * 0.95, brim - y * r * 1.2 + z * 5];
        ctx.fillStyle = spots.shade;
        // The lighter ellipse on top is moved up and left, so a thin edge of shade stays visible
        // at the lower right.
        ctx.fill(ellipse(px, py, rx, size * r * 0.85));
        ctx.fillStyle = spots.base;
        ctx.fill(ellipse(px - 0.5, py - 0.6, rx, size * r * 0.85));
      }
    },
  });
}

/** A pointed hood with two lights in its dark opening. */
export function addHood(sketch: Sketch, head: HeadFrame): void {
  const { parts, look, sway, time } = sketch;
  const cloth = clothTones(look, 'cap');
  const glow = clothTones(look, 'gem').base;
  const back = head.around([0, 1.15, -1.05 - sway * 0.3], 0.2);
  // Makes one full wave per unit of time, so times 0 and 1 give the same tip and a loop has no
  // jump.
  const wave = Math.sin(time * Math.PI * 2) * 1.4;
  const { radius: r, centre, facing, aside } = head;
  const hood: Point[] = [
    [centre.x - r * 1.02, centre.y + r * 0.55],
    [centre.x - r * 1.06, centre.y - r * 0.2],
    [lerp(centre.x - r * 0.7, back.x, 0.3), centre.y - r * 0.92],
    [back.x + wave, back.y - r * 0.3, 1],
    [lerp(centre.x + r * 0.7, back.x, 0.3), centre.y - r * 0.9],
    [centre.x + r * 1.06, centre.y - r * 0.2],
    [centre.x + r * 1.02, centre.y + r * 0.55],
    [centre.x, centre.y + r * 0.98],
  ];
  parts.add(smooth(hood), cloth, { z: HEAD, shade: 2.6, rim: 1 });
  if (facing < -0.3) return;
  // The opening is 0.76 of the radius to each side from the front and 0.42 in profile, where
  // `aside` also moves it off the centre.
  const wide = 0.42 + 0.34 * Math.max(0, facing);
  const opening = ellipse(centre.x + aside * r * 0.5, centre.y + r * 0.16, r * wide, r * 0.66);
  parts.add(opening, tonesOf('#2c1c48'), {
    z: HEAD + 1,
    shade: 0,
    rim: 0,
    line: 1.4,
    lineColour: clothTones(look, 'trim').base,
    ink: false,
    over(ctx) {
      for (const side of [-1, 1]) {
        const eye = head.around([side * 0.34, -0.06, 0.8], 0.2);
        if (eye.z < 0.1) continue;
        const w = 3.4 * (0.5 + 0.5 * eye.z);
        ctx.fillStyle = glow;
        ctx.fill(ellipse(eye.x, eye.y, w, sketch.mood === 'shut' ? 0.9 : 3.6, side * 0.25));
        ctx.fillStyle = '#ffffff';
        ctx.fill(ellipse(eye.x - 0.6, eye.y - 0.8, w * 0.4, sketch.mood === 'shut' ? 0.3 : 1.3));
      }
    },
  });
}

/** A block of rock with light in its eyes and cracks. */
export function addStone({ parts, look, mood }: Sketch, head: HeadFrame): void {
  const { radius: r, centre, facing, aside } = head;
  const at = (x: number, y: number): Point => [centre.x + x * r, centre.y + y * r, 1];
  const glow = clothTones(look, 'gem').base;
  const [crest, rock] = [clothTones(look, 'trim'), clothTones(look, 'mask')];
  // The feet of these spikes, at -0.7, lie inside the block, which is drawn over them at a higher
  // z. Only the tips stand out; the middle one reaches 1.7 radii above the centre.
  for (const [x, tall] of [
    [-0.5, 0.45],
    [0.1, 0.75],
    [0.62, 0.4],
  ] as const)
    parts.add(polygon([at(x - 0.34, -0.7), at(x, -0.95 - tall), at(x + 0.34, -0.7)]), crest, {
      z: HEAD - 1,
      shade: 1.4,
      rim: 0.8,
    });
  const block = [
    at(-0.6, -0.98),
    at(0.55, -1),
    at(1.08, -0.35),
    at(1, 0.6),
    at(0.5, 0.98),
    at(-0.55, 0.96),
    at(-1.04, 0.5),
    at(-1.06, -0.4),
  ];
  parts.add(polygon(block), rock, {
    z: HEAD,
    shade: 3,
    rim: 1.2,
    over(ctx) {
      ctx.strokeStyle = rock.line;
      ctx.lineWidth = 1.1;
      ctx.stroke(polygon([at(-0.4, -1), at(-0.2, -0.6), at(-0.42, -0.36)], false));
      ctx.stroke(polygon([at(0.8, 0.9), at(0.55, 0.5), at(0.72, 0.3)], false));
      // The cracks above this line are painted from every side. Just the eyes and the lower marks
      // need the front.
      if (facing < -0.3) return;
      const wide = 0.62 + 0.38 * Math.max(0, facing);
      // Moves and narrows the features as the head turns, while the block keeps its outline. In
      // profile their width is 0.62 of that from the front.
      const on = (x: number, y: number): Point => at(aside * 0.4 + x * wide, y);
      ctx.fillStyle = '#2a1a38';
      ctx.fill(polygon([on(-0.86, -0.3), on(0.86, -0.3), on(0.7, 0.24), on(-0.7, 0.24)]));
      ctx.fillStyle = glow;
      // Half the height of the eyes. It stays above zero when they are shut, so a thin line of
      // light remains.
      const lid = mood === 'shut' ? 0.02 : 0.16;
      for (const s of [-1, 1])
        ctx.fill(polygon([on(s * 0.2, 0.02), on(s * 0.62, -lid), on(s * 0.6, lid), on(s * 0.26, lid)]));
      for (const x of [-0.36, -0.08, 0.2])
        ctx.fill(polygon([on(x, 0.5), on(x + 0.18, 0.5), on(x + 0.1, 0.72)]));
    },
  });
}

/** The beard and woven hat of an old traveller. They are drawn above a usual face. */
export function addSage(sketch: Sketch, head: HeadFrame): void {
  const { parts } = sketch;
  const { radius: r, centre, facing, aside } = head;
  if (facing > -0.3) {
    const white = tonesOf('#f4f0ea');
    // The beard is narrowed to 0.7 in profile and follows `aside`. Its strands use the same
    // function, so they stay in place on it.
    const at = (x: number, y: number, corner?: number): Point => [
      centre.x + aside * r * 0.55 + x * r * (0.7 + 0.3 * facing),
      centre.y + y * r,
      corner,
    ];
    const beard = smooth([
      at(-0.62, 0.52, 1),
      at(-0.3, 0.62),
      at(0, 0.56),
      at(0.3, 0.62),
      at(0.62, 0.52, 1),
      at(0.5, 1.2),
      at(0.1, 1.9, 1),
      at(-0.4, 1.3),
    ]);
    parts.add(beard, white, {
      z: HEAD + 2.6,
      shade: 1.8,
      rim: 0.7,
      over(ctx) {
        ctx.strokeStyle = alpha(white.deep, 0.5);
        ctx.lineWidth = 0.7;
        for (const x of [-0.2, 0.12]) ctx.stroke(polygon([at(x, 0.9), at(x * 0.7, 1.45)], false));
      },
    });
  }
  addWovenHat(sketch, centre.x, centre.y - r * 0.34, r);
}

/**
 * Here y is the line of the brim's two tips, not the top of the hat; the peak is 1.3 radii higher.
 * At HEAD + 4 the hat covers the beard at HEAD + 2.6.
 */
function addWovenHat({ parts, look }: Sketch, x: number, y: number, r: number): void {
  const straw = clothTones(look, 'cap');
  const wide = r * 1.72;
  const hat = smooth([
    [x - wide, y, 1],
    [x - wide * 0.5, y - r * 0.5],
    [x, y - r * 1.3, 1],
    [x + wide * 0.5, y - r * 0.5],
    [x + wide, y, 1],
    [x + wide * 0.5, y + r * 0.3],
    [x, y + r * 0.4],
    [x - wide * 0.5, y + r * 0.3],
  ]);
  const weave = (ctx: Context) => {
    ctx.strokeStyle = alpha(straw.deep, 0.45);
    ctx.lineWidth = 0.8;
    for (let i = -3; i <= 3; i++)
      ctx.stroke(
        polygon(
          [
            [x, y - r * 1.3],
            [x + i * wide * 0.3, y + r * 0.42],
          ],
          false,
        ),
      );
    for (const k of [0.4, 0.7]) {
      ctx.beginPath();
      // The angles 0 to pi give the lower half of an ellipse, so the bands sag like rings around a
      // cone. Both size and distance from the peak grow with k.
      ctx.ellipse(x, y - r * 1.3 + r * 1.35 * k, wide * k * 0.86, r * 0.34 * k, 0, 0, Math.PI);
      ctx.stroke();
    }
  };
  parts.add(hat, straw, { z: HEAD + 4, shade: 2.4, rim: 1.1, over: weave });
}
