/*
 * Paints a dragon whose body hangs on a curve that is computed anew for each frame. A travelling
 * wave gives nine points, which are refined into a spine; the body with its belly, spikes and legs
 * is built along it, and the head is fixed to its last point. The parts are collected first and
 * drawn together at the end.
 */
import { InkedParts, type Tones } from '#art/kit/cel';
import { capsule, ellipse, polygon, ribbon, sampleCurve, smooth, type Point } from '#art/kit/curve';
import { tonesOf } from '../figure/sketch.ts';
import { around, type Effect } from './effect.ts';

const INK = { ink: 1.4, line: 0.6 };
const GOLD = tonesOf('#f3c24f');

/** Points along the spine, from the tail to the head. */
const STEPS = 32;
/** Half the thickness of the body. `k` is 0 at the tail and 1 at the head. */
const thick = (k: number) => 1.5 + 9.5 * Math.sin(Math.min(1, k * 1.25) * 1.5);

/** A long eastern dragon that flies to the right with a waving body. */
export const dragon = (coat: string, size = 1): Effect => ({
  frames: 12,
  speed: 10,
  bounds: around(100 * size, 52 * size),
  paint({ ctx, t }) {
    ctx.scale(size, size);
    const parts = new InkedParts(INK);
    const scales = tonesOf(coat);
    // The wave passes through one whole cycle per loop, so the last frame leads into the first. In
    // front of the middle it flattens, from a height of 15 to about 7 at x = 56, which keeps the
    // head calmer.
    const height = (x: number) => Math.sin(x * 0.055 - t * Math.PI * 2) * 15 * (1 - Math.max(0, x) / 110);
    const bends = Array.from({ length: 9 }, (_, i): readonly [number, number] => {
      const x = -88 + i * 18;
      return [x, height(x)];
    });
    // Index 0 is the tail and index `STEPS` the head, so `i / STEPS` gives the `k` that `thick`
    // expects.
    const spine = sampleCurve(bends, STEPS);
    addBody(parts, spine, scales);
    addHead(parts, spine[STEPS]!, scales);
    parts.draw(ctx);
  },
});

function addBody(parts: InkedParts, spine: readonly Point[], scales: Tones): void {
  parts.add(ribbon(spine, thick), scales, {
    shade: 3,
    rim: 1.2,
    over(ctx) {
      const belly = spine.map(([x, y], i): Point => [x, y + thick(i / STEPS)]);
      ctx.strokeStyle = GOLD.base;
      ctx.lineWidth = 4;
      ctx.stroke(polygon(belly, false));
    },
  });
  for (let i = 4; i < 30; i += 3) {
    const [x, y] = spine[i]!;
    const top = y - thick(i / STEPS);
    const spike: Point[] = [
      [x - 3, top + 2],
      [x - 5, top - 6],
      [x + 3, top + 2],
    ];
    parts.add(polygon(spike), GOLD, { z: -1, shade: 0.6, rim: 0.4 });
  }
  for (const i of [11, 23]) {
    const [x, y] = spine[i]!;
    // The leg starts 6 below the spine, which is still inside the body: at point 11 the edge is
    // about 7 away.
    parts.add(capsule(x, y + 6, 3.4, x + 7, y + 17, 2.2), scales, { z: -0.5, shade: 1, rim: 0.5 });
  }
}

function addHead(parts: InkedParts, [x, y]: Point, scales: Tones): void {
  const head: Point[] = [
    [x - 10, y - 9],
    [x + 4, y - 14],
    [x + 14, y - 6],
    [x + 29, y - 3],
    [x + 30, y + 5],
    [x + 12, y + 9],
    [x - 8, y + 10],
  ];
  parts.add(smooth(head), scales, { z: 2, shade: 2, rim: 1 });
  // The two horns are 6 apart, and their `z` of 1 and 3 lies on either side of the head's 2.
  for (const lean of [0, 6]) {
    const horn: (readonly [number, number])[] = [
      [x + lean, y - 11],
      [x - 8 + lean, y - 20],
      [x - 20 + lean, y - 24],
    ];
    parts.add(
      ribbon(sampleCurve(horn, 8), (k) => 2.4 * (1 - k)),
      GOLD,
      { z: lean ? 3 : 1, shade: 0.7, rim: 0.4 },
    );
  }
  const mane: Point[] = [
    [x - 4, y - 10, 1],
    [x - 22, y - 13, 1],
    [x - 14, y - 3],
    [x - 25, y + 3, 1],
    [x - 8, y + 9, 1],
  ];
  parts.add(smooth(mane, true, 0.1), tonesOf('#fff3dd'), { z: 2.5, shade: 1.2, rim: 0.7 });
  parts.paint((ctx) => {
    ctx.fillStyle = '#2a1430';
    ctx.fill(ellipse(x + 9, y - 5, 3.2, 3.6));
    ctx.fillStyle = '#ffe06a';
    ctx.fill(ellipse(x + 9.4, y - 5, 2.2, 2.7));
    ctx.fillStyle = '#2a1430';
    ctx.fill(ellipse(x + 10, y - 5, 0.9, 2.2));
    ctx.fill(ellipse(x + 26, y - 0.6, 1.3, 1));
  }, 4);
}
