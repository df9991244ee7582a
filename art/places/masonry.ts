/*
 * Draws parts of buildings and small ornaments from which larger sketches are put together. The
 * functions take a pen and paint at once, apart from `arch`, which just gives back an outline to
 * be filled, as `wall` does for its door. Shapes are laid out from a half-width or radius around a
 * centre, and negative y is up. Call order decides what covers what, and several joints rely on
 * it.
 */
import { ellipse } from '../kit/curve.ts';
import { along, darker, GOLD, LAMPLIGHT, lighter, type Pen } from '../kit/pen.ts';

/** Parts of buildings. Heights count upwards from `foot`. */

export const STONE = '#cfc9d6';
export const PLASTER = '#fff1dc';
export const RED = '#cc4640';
export const WOOD = '#a86c42';
export const DOORWAY = '#3a2450';

/**
 * The sides carry a half circle of radius `half`, so `height` includes the curve and has to be at
 * least `half`. With half 10, foot 0 and height 30 the sides stop at -20 and the crown is at -30.
 */
export const arch = (half: number, foot: number, height: number, x = 0) =>
  `M${x - half} ${foot}V${foot - height + half}A${half} ${half} 0 0 1 ${x + half} ${foot - height + half}V${foot}Z`;

/** A tiled roof whose eaves turn up at their ends. */
export function roof(
  pen: Pen,
  foot: number,
  half: number,
  height: number,
  colour: string,
  ridge = 0.42,
): void {
  const [top, inner] = [foot - height, half * ridge];
  // An open path, because it is also stroked alone as the gold trim. `slopes` has no move of its
  // own and continues from this path's last point, the left tip.
  const eaves = `M${half} ${foot - 9}Q${half * 0.92} ${foot + 3} ${half * 0.7} ${foot + 3}H${-half * 0.7}Q${-half * 0.92} ${foot + 3} ${-half} ${foot - 9}`;
  const slopes = `Q${-half * 0.62} ${foot - 7} ${-inner} ${top}H${inner}Q${half * 0.62} ${foot - 7} ${half} ${foot - 9}Z`;
  pen.part(eaves + slopes, colour, () =>
    along(-1, 1, Math.round(half / 5), (u) =>
      pen.line(
        `M${u * inner} ${top}Q${u * half * 0.55} ${foot - 9} ${u * half * 0.92} ${foot + 3}`,
        darker(colour, 0.5),
        1.1,
        0.55,
      ),
    ),
  );
  pen.rod(eaves, GOLD, 2.2);
  // A ridge this short gets a spire in place of the beam and its two end pieces. At the default
  // ratio of 0.42 that holds up to a half-width of 19.
  if (inner < 8)
    return pen.part(`M0 ${top - 18}Q2 ${top - 6} 5 ${top + 2}H-5Q-2 ${top - 6} 0 ${top - 18}Z`, GOLD);
  pen.block(inner + 2, top + 2, 5, darker(colour), 2);
  pen.both(() =>
    pen.part(`M${inner - 5} ${top - 2}L${inner + 7} ${top - 11}L${inner + 3} ${top + 2}Z`, GOLD),
  );
}

/** A wall between red posts, with lit windows. The middle part can be a door. */
export function wall(
  pen: Pen,
  foot: number,
  half: number,
  height: number,
  bays: number,
  hasDoor = false,
): void {
  pen.block(half, foot, height, PLASTER, 1, () =>
    pen.flat(`M${-half} ${foot - height}H${half}v9H${-half}Z`, '#6a4a8a', 0.35),
  );
  // Half the width of one bay. With half 60 and 3 bays it is 20: windows centre on -40, 0 and 40,
  // and posts stand at -60, -20, 20 and 60.
  const bay = half / bays;
  along(-half + bay, half - bay, bays, (x, i) => {
    // The shift halves and rounds down, so 3 bays put the door at index 1. An even count has no
    // middle: 4 bays put it at index 2, right of centre.
    if (hasDoor && i === bays >> 1) return pen.part(arch(bay * 0.66, foot, height * 0.76, x), DOORWAY);
    const [w, top, h] = [bay * 0.5, foot - height * 0.68, height * 0.42];
    pen.box(x - w, top, w * 2, h, LAMPLIGHT, 2, () =>
      pen.line(`M${x} ${top}v${h}M${x - w} ${top + h / 2}h${w * 2}`, WOOD, 1.1),
    );
  });
  along(-half, half, bays + 1, (x) => pen.box(x - 2.4, foot - height, 4.8, height, RED));
}

export function bricks(pen: Pen, foot: number, half: number, height: number, colour = STONE): void {
  pen.block(half, foot, height, colour, 1, () => {
    for (let y = foot, row = 0; y > foot - height; y -= 10, row++) {
      let joints = `M${-half} ${y}H${half}`;
      for (let x = -half + (row % 2) * 9; x < half; x += 18) joints += `M${x} ${y}v-10`;
      pen.line(joints, darker(colour), 0.9, 0.5);
    }
  });
}

export function battlements(pen: Pen, foot: number, half: number, height: number, colour = STONE): void {
  // The blocks reach 2 below the wall's upper edge. The wall is painted after them and covers that
  // overlap, which leaves no gap.
  along(-half + 4, half - 4, Math.round(half / 7), (x) => pen.box(x - 4.5, foot - height - 8, 9, 10, colour));
  bricks(pen, foot, half, height, colour);
}

/** A terrace with steps in its middle. */
export function plinth(pen: Pen, half: number, height: number): void {
  pen.shadow(half * 1.12);
  bricks(pen, 0, half, height);
  pen.block(half + 2, 2 - height, 4, lighter(STONE));
  // Steps go down from the top until they pass the ground, each 2.5 wider on either side. A height
  // of 16 gives four, at -12, -7.5, -3 and 1.5.
  for (let y = 4 - height, i = 0; y < 6; y += 4.5, i++) pen.block(15 + i * 2.5, y, 4.5, lighter(STONE));
}

export function column(
  pen: Pen,
  x: number,
  foot: number,
  height: number,
  half = 5,
  colour = '#f4eef6',
): void {
  pen.box(x - half, foot - height, half * 2, height, colour, 1, () =>
    along(x - half * 0.4, x + half * 0.4, 2, (at) =>
      pen.line(`M${at} ${foot}v${-height}`, darker(colour), 0.9, 0.35),
    ),
  );
  for (const y of [foot - half * 0.9, foot - height])
    pen.box(x - half * 1.4, y, half * 2.8, half * 0.9, GOLD);
}

export function flag(pen: Pen, x: number, foot: number, height: number, colour: string): void {
  const top = foot - height;
  pen.rod(`M${x} ${foot}V${top}`, WOOD, 1.8);
  pen.part(`M${x} ${top + 1}q9 -4 14 1t14 2q-8 8 -15 7t-13 4Z`, colour);
  pen.ball(x, top - 1, 2, GOLD);
}

export function lantern(pen: Pen, x: number, y: number, r: number, colour = '#ec4a3c'): void {
  pen.glow(x, y, r * 3, '#ffc060', 0.45);
  pen.rod(`M${x} ${y}v${r * 1.7}`, GOLD, r * 0.16);
  pen.box(x - r * 0.45, y - r, r * 0.9, r * 2, GOLD);
  pen.oval(x, y, r, r * 0.82, colour, () => {
    pen.flat(ellipse(x, y, r * 0.4, r * 0.6), LAMPLIGHT, 0.55);
    for (const share of [0.28, 0.66]) pen.line(ellipse(x, y, r * share, r * 0.84), GOLD, r * 0.06);
  });
}

export function flame(pen: Pen, x: number, foot: number, size: number, colour = '#ff7a2a'): void {
  pen.glow(x, foot - size * 0.4, size * 2, colour, 0.55);
  const tongue = 'M0 0C-13 0 -14 -12 -7 -20Q-6 -14 -3 -14Q-5 -25 3 -32Q3 -23 9 -16C14 -8 10 0 0 0Z';
  // The outline is 32 tall, so this scale makes the flame `size` tall. The bright core below
  // divides by 56 and comes out about 57% as tall.
  pen.at(x, foot, size / 32, () => pen.part(tongue, colour));
  pen.at(x, foot - 1, size / 56, () => pen.flat(tongue, lighter(colour, 0.75)));
}

export function crystal(
  pen: Pen,
  x: number,
  foot: number,
  height: number,
  colour: string,
  degrees = 0,
): void {
  // Drawn 60 tall from its foot, then scaled to `height` and tilted about the foot, so the base
  // stays in place at any angle.
  pen.at(
    x,
    foot,
    height / 60,
    () =>
      pen.part('M-7 0L-11 -42L0 -60L11 -42L7 0Z', colour, () => {
        pen.flat('M-7 0L-11 -42L0 -60L-2 -40L-1 0Z', '#ffffff', 0.4);
        pen.flat('M0 -60L11 -42L-2 -40Z', '#ffffff', 0.2);
      }),
    degrees,
  );
}

export function gem(pen: Pen, x: number, y: number, r: number, colour: string): void {
  pen.part(`M${x} ${y - r}l${r * 0.8} ${r}l${-r * 0.8} ${r}l${-r * 0.8} ${-r}Z`, colour, () =>
    pen.flat(`M${x} ${y - r}v${r}h${-r}Z`, '#ffffff', 0.55),
  );
}
