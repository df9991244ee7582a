/*
 * Paints a gate straight onto a context, from back to front, so the order of the calls in
 * `drawGate` decides what covers what. Measures are given in units of the gate, with heights
 * counted upwards from the ground, and a Gate object turns them into canvas points. The context
 * itself is not scaled, so line widths and circles that should grow with the gate are multiplied
 * by `size` where they are used.
 */
import type { Context } from '#art/kit/cel';
import { alpha, mix } from '#art/kit/colour';
import { ellipse, polygon, smooth, type Point } from '#art/kit/curve';
import { castShadow, deepLine } from './plants.ts';
import { drawBlock, STONE, type BlockOptions } from './stones.ts';

const RED = '#c9473f';
const TILES = '#3f8f94';
const GOLD = '#f0c050';
const BEAM = mix(RED, '#6a2a4a', 0.25);

/** Computes points and draws blocks for a gate. The point x, y is in the middle between its posts. */
class Gate {
  constructor(
    readonly ctx: Context,
    readonly x: number,
    readonly y: number,
    readonly size: number,
  ) {}

  /** A point of the gate: `u` to the right of the middle, `up` above the ground. */
  readonly at = (u: number, up: number, corner = 1): Point => [
    this.x + u * this.size,
    this.y - up * this.size,
    corner,
  ];

  /**
   * An arrow field like its neighbours, so that it keeps `this` when the draw functions take it
   * out of the gate by destructuring. `top` and `foot` are heights, so `top` is the larger number.
   */
  readonly box = (left: number, right: number, top: number, foot: number) => [
    this.at(left, top),
    this.at(right, top),
    this.at(right, foot),
    this.at(left, foot),
  ];

  readonly block = (points: readonly Point[], colour: string, options?: BlockOptions) =>
    drawBlock(this.ctx, points, colour, options);
}

/** A gate with three roofs on four posts. x, y is the middle between the posts. */
export function drawGate(ctx: Context, x: number, y: number, size = 1): void {
  const gate = new Gate(ctx, x, y, size);
  castShadow(ctx, x + 20 * size, y + 2, 170 * size, 22 * size, 0.3);
  drawPosts(gate);
  drawBeams(gate);
  // The side roofs span 34 to 166 from the middle and the main roof reaches 104, so it must come
  // later to lie over their inner parts.
  for (const side of [-1, 1]) drawRoof(gate, side * 100, 126, 66, 30, 6);
  drawRoof(gate, 0, 160, 104, 44, 9);
  drawBoard(gate);
}

function drawPosts({ at, box, block, size }: Gate): void {
  for (const side of [-1, 1])
    for (const post of [122, 62]) {
      const mid = side * post;
      // The first 122 is the place of the outer posts and the second is their height, which meets
      // the top of the side beams. The inner posts end at 150, just inside the middle beam.
      const top = post === 122 ? 122 : 150;
      block([at(mid - 15, 14), at(mid + 15, 14), at(mid + 18, -4), at(mid - 18, -4)], STONE);
      block(box(mid - 10, mid + 10, top, 14), RED, { shade: 5 * size, rim: 1.6 });
      block(box(mid - 11, mid + 11, 26, 18), GOLD, { shade: 1.5 });
    }
}

function drawBeams({ ctx, x, y, size, at, box, block }: Gate): void {
  // Both boxes are written out, because multiplying by `side` would swap left and right on the
  // left half.
  for (const side of [-1, 1])
    block(side < 0 ? box(-140, -52, 122, 104) : box(52, 140, 122, 104), BEAM, {
      inside() {
        ctx.fillStyle = GOLD;
        for (let i = 0; i < 6; i++)
          ctx.fill(ellipse(x + side * (62 + i * 14) * size, y - 113 * size, 3 * size));
      },
    });
  block(box(-74, 74, 152, 130), BEAM, {
    inside() {
      ctx.fillStyle = GOLD;
      for (let i = -4; i <= 4; i++)
        ctx.fill(polygon([at(i * 16 - 5, 141), at(i * 16, 146), at(i * 16 + 5, 141), at(i * 16, 136)]));
    },
  });
}

/** A roof whose eaves turn up at the ends. */
function drawRoof(
  gate: Gate,
  mid: number,
  eaves: number,
  half: number,
  height: number,
  ridges: number,
): void {
  const { ctx, size, at, block } = gate;
  const ridge = eaves + height;
  // The eaves from right to left, without their left end. The outline starts at that end, climbs
  // over the ridge and comes back through these points. The gold edge uses them again and adds the
  // left end itself.
  const rim: Point[] = [
    at(mid + half, eaves + 8),
    at(mid + half * 0.55, eaves - 5, 0),
    at(mid, eaves - 8, 0),
    at(mid - half * 0.55, eaves - 5, 0),
  ];
  const outline = [
    at(mid - half, eaves + 8),
    at(mid - half * 0.62, eaves + height * 0.34, 0),
    at(mid - half * 0.36, ridge),
    at(mid + half * 0.36, ridge),
    at(mid + half * 0.62, eaves + height * 0.34, 0),
    ...rim,
  ];
  block(outline, TILES, {
    tension: 0.16,
    shade: 6 * size,
    rim: 2,
    inside() {
      ctx.strokeStyle = alpha(deepLine(TILES), 0.55);
      ctx.lineWidth = 1.8 * size;
      for (let i = -ridges; i <= ridges; i++) {
        // The lines between the tiles fan out from the ridge to the eaves. On the main roof the
        // last one starts 37 from the middle and ends at 100.
        const out = (i / ridges) * half;
        const [[x0, y0], [x1, y1], [x2, y2]] = [
          at(mid + out * 0.36, ridge),
          at(mid + out * 0.56, eaves + height * 0.4),
          at(mid + out * 0.96, eaves - 8),
        ] as [Point, Point, Point];
        ctx.beginPath();
        ctx.moveTo(x0, y0);
        ctx.quadraticCurveTo(x1, y1, x2, y2);
        ctx.stroke();
      }
    },
  });
  const edge = smooth([...rim, at(mid - half, eaves + 8)], false);
  // The wide dark line goes first, so that 1.4 of it shows on both sides of the gold.
  for (const [colour, width] of [
    [deepLine(GOLD), 6.4],
    [GOLD, 3.6],
  ] as const) {
    ctx.strokeStyle = colour;
    ctx.lineWidth = width * size;
    ctx.stroke(edge);
  }
  const top = [
    at(mid - half * 0.42, ridge + 7),
    at(mid + half * 0.42, ridge + 7),
    at(mid + half * 0.38, ridge - 2),
    at(mid - half * 0.38, ridge - 2),
  ];
  block(top, mix(TILES, '#24325a', 0.3), { shade: 2 });
  for (const side of [-1, 1])
    block(
      [
        at(mid + side * half * 0.4, ridge - 1),
        at(mid + side * half * 0.47, ridge + 16),
        at(mid + side * half * 0.33, ridge + 7),
      ],
      GOLD,
      { shade: 1.4 },
    );
}

/** The sign above the gate. It shows a cloud instead of letters, because the gate is the same on every map. */
function drawBoard({ ctx, x, y, size, at, block }: Gate): void {
  block([at(-36, 162), at(36, 162), at(33, 128), at(-33, 128)], '#2f4a86', {
    shade: 2.6,
    inside() {
      ctx.strokeStyle = GOLD;
      ctx.lineWidth = 3.4 * size;
      ctx.stroke(polygon([at(-33, 159), at(33, 159), at(30, 131), at(-30, 131)]));
      ctx.fillStyle = '#ffe7a0';
      for (const [u, up, r] of [
        [-9, 142, 5.5],
        [0, 146, 7.5],
        [9, 142, 5.5],
      ] as const)
        ctx.fill(ellipse(x + u * size, y - up * size, r * size));
      // The flat foot of the cloud ends at 136.5, level with the lowest point of the two outer
      // puffs.
      ctx.fill(polygon([at(-14, 141), at(14, 141), at(12, 136.5), at(-12, 136.5)]));
    },
  });
}
