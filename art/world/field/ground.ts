/*
 * Computes the ground one sample at a time. Turf is mixed first, then the road, then the water, so
 * water wins where both lie. The mixer `c` holds the finished colour, while `q` is scratch space
 * that the road and the water each set afresh before blending it into `c`. Noise is looked up by
 * map position, not by place in the view, so neighbouring views fit together.
 */
import type { Canvas } from '@napi-rs/canvas';
import { newCanvas } from '#art/kit/canvas';
import { rgb } from '#art/kit/colour';
import { smoothStep } from '#art/kit/curve';
import { Border, type View } from './borders.ts';
import type { Layout } from './layout.ts';
import { noiseTables, PERIOD } from './noise.ts';
import type { Theme } from './themes.ts';

type Rgb = readonly [number, number, number];

/** Mixes the colour of one pixel. */
class Mixer {
  r = 0;
  g = 0;
  b = 0;

  set(colour: Rgb): void {
    this.r = colour[0];
    this.g = colour[1];
    this.b = colour[2];
  }

  /**
   * Shares above 1 are not caught and would overshoot the colour. A share of 0.25 takes 100
   * towards 200 as far as 125.
   */
  to(colour: Rgb, share: number): void {
    if (share <= 0) return;
    this.r += (colour[0] - this.r) * share;
    this.g += (colour[1] - this.g) * share;
    this.b += (colour[2] - this.b) * share;
  }

  over(other: Mixer, share: number): void {
    this.r += (other.r - this.r) * share;
    this.g += (other.g - this.g) * share;
    this.b += (other.b - this.b) * share;
  }
}

const three = (colours: readonly string[]) => colours.map(rgb) as unknown as readonly [Rgb, Rgb, Rgb];

/** How much the value of a border changes within one pixel, which makes edges one pixel soft. */
const PIXEL = 0.0085;

const SLAB = 96;

/** The ground in flat tones with hard edges: turf, paths with the turf's shadow, and water with foam and a bank. */
export function paintGround(layout: Layout, theme: Theme, view: View): Canvas {
  const path = new Border(layout, 'p', view);
  const water = new Border(layout, 'w', view);
  const { patches, grain, net, foam } = noiseTables();
  const [ground, road, sea] = [three(theme.ground), three(theme.path), three(theme.water)];
  const [roadEdge, white, lip] = [rgb(theme.pathEdge), rgb(theme.foam), rgb(theme.lip)];
  const [litBank, darkBank] = theme.bank.map(rgb) as unknown as [Rgb, Rgb];
  // Half the width of the soft edge. It grows with the step, so an edge stays equally soft in
  // samples.
  const soft = PIXEL * view.step;
  const ctx = newCanvas(view.w, view.h);
  const image = ctx.createImageData(view.w, view.h);
  const pixels = image.data;
  const c = new Mixer();
  const q = new Mixer();

  /** The slabs stand on their corners, because the floor is seen at an angle. */
  const mixSlab = (x: number, y: number) => {
    // Each slab is a diamond 96 pixels wide and about 56 high, since 96 / 1.7 = 56.5.
    const [u, v] = [(x + y * 1.7) / SLAB, (y * 1.7 - x) / SLAB];
    const [a, b] = [Math.floor(u), Math.floor(v)];
    // The tone depends only on the slab's whole coordinates, so a slab cut by two views keeps its
    // colour. The unsigned shift keeps the index from being negative.
    q.to(road[(Math.imul(a * 31 + b, 0x9e3779b1) >>> 16) % 3]!, 0.8);
    q.to(
      roadEdge,
      0.45 * smoothStep(0.03 * view.step ** 0.5, 0.012, Math.min(u - a, a + 1 - u, v - b, b + 1 - v)),
    );
  };
  const mixRoad = (i: number, j: number, p: number, n1: number, n2: number) => {
    q.set(road[1]);
    q.to(road[2], smoothStep(0.52, 0.55, n1 * 0.5 + n2 * 0.5));
    q.to(road[0], 0.7 * smoothStep(0.38, 0.35, n1 * 0.4 + n2 * 0.6));
    if (theme.isPaved) mixSlab(view.x + i * view.step, view.y + j * view.step);
    // Looks 3 pixels left and 6 up: where that point is turf, its shadow falls on the road.
    q.to(roadEdge, 0.72 * smoothStep(0.012, -0.02, path.at(i, j, -3, -6)));
    c.to(lip, 0.75 * smoothStep(-0.045, -0.02, p) * smoothStep(0.03, 0, 0.02 - path.at(i, j, 2, 4)));
    c.over(q, smoothStep(-soft, soft, p));
  };
  const mixWater = (i: number, j: number, w: number, n1: number, n2: number, at: number) => {
    c.to(lip, 0.6 * smoothStep(-0.06, -0.03, w));
    if (w < -soft) return;
    q.set(sea[2]);
    q.to(sea[1], smoothStep(0.08, 0.2, w + (n2 - 0.5) * 0.05));
    q.to(sea[0], smoothStep(0.3, 0.42, w + (n1 - 0.5) * 0.2));
    q.to(white, 0.34 * net[at]! * smoothStep(0.02, 0.42, w));
    // A foam line around 0.075 inside the shore. It is full within about 0.016 of that value and
    // gone beyond 0.023.
    q.to(white, 0.85 * smoothStep(0.05, 0.036, Math.abs(w + foam[at]! - 0.075) * 2.2));
    // The bank is only visible at the upper shore, where there is land 11 pixels further up.
    const above = water.at(i, j, 0, -11);
    // The borders keep a margin for just these 11 pixels, so a longer look needs a wider margin
    // there.
    if (above < 0) {
      q.set(darkBank);
      q.to(litBank, smoothStep(0, -0.06, water.at(i, j, 0, -5) + (n2 - 0.5) * 0.04));
      q.to(white, 0.75 * smoothStep(-0.026, -0.012, above));
    }
    c.over(q, smoothStep(-soft, soft, w));
  };

  for (let j = 0, o = 0; j < view.h; j++) {
    // The mask wraps negative positions too, but it needs whole numbers and a PERIOD that is a
    // power of two.
    const row = ((view.y + j * view.step) & (PERIOD - 1)) * PERIOD;
    for (let i = 0; i < view.w; i++, o += 4) {
      const at = row + ((view.x + i * view.step) & (PERIOD - 1));
      const n1 = patches[at]!;
      const n2 = grain[at]!;
      c.set(ground[1]);
      c.to(ground[2], smoothStep(0.56, 0.585, n1 + (n2 - 0.5) * 0.18));
      c.to(ground[0], smoothStep(0.42, 0.395, n1 + (n2 - 0.5) * 0.2));
      c.to(ground[0], 0.35 * smoothStep(0.7, 0.74, n2));
      if (path.present) {
        const p = path.at(i, j);
        if (p > -0.12) mixRoad(i, j, p, n1, n2);
      }
      if (water.present) {
        const w = water.at(i, j);
        if (w > -0.07) mixWater(i, j, w, n1, n2, at);
      }
      pixels[o] = c.r;
      pixels[o + 1] = c.g;
      pixels[o + 2] = c.b;
      pixels[o + 3] = 255;
    }
  }
  ctx.putImageData(image, 0, 0);
  return ctx.canvas;
}
