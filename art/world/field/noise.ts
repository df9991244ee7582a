import { lerp, smoothStep } from '#art/kit/curve';
import { random } from '#art/kit/random';

/** All noise repeats after this many pixels, so that one table is enough for all tiles of all maps. */
export const PERIOD = 512;

const lattices = new Map<number, Float32Array>();

function lattice(n: number, seed: number): Float32Array {
  const key = n * 1000 + seed;
  let values = lattices.get(key);
  if (!values) {
    const next = random(seed * 977 + n);
    lattices.set(key, (values = Float32Array.from({ length: n * n }, next)));
  }
  return values;
}

const wrap = (i: number, n: number) => ((i % n) + n) % n;

/** Smooth random values from 0 to 1. `cell` is the size of a bump. */
export function noise(x: number, y: number, cell: number, seed: number): number {
  const n = Math.round(PERIOD / cell);
  const values = lattice(n, seed);
  const fx = x / cell;
  const fy = y / cell;
  const ix = Math.floor(fx);
  const iy = Math.floor(fy);
  const u = (fx - ix) * (fx - ix) * (3 - 2 * (fx - ix));
  const v = (fy - iy) * (fy - iy) * (3 - 2 * (fy - iy));
  const x0 = wrap(ix, n);
  const y0 = wrap(iy, n) * n;
  const x1 = x0 + 1 === n ? 0 : x0 + 1;
  const y1 = y0 + n === n * n ? 0 : y0 + n;
  return lerp(lerp(values[y0 + x0]!, values[y0 + x1]!, u), lerp(values[y1 + x0]!, values[y1 + x1]!, u), v);
}

export interface NoiseTables {
  /** Large uneven patches of the ground. */
  patches: Float32Array;
  /** The fine grain of the ground. */
  grain: Float32Array;
  /** The unevenness of the borders of paths. */
  pathEdge: Float32Array;
  /** The unevenness of shores. */
  shore: Float32Array;
  /** The pattern of light on deep water. */
  net: Float32Array;
  /** The gaps in the foam along shores. */
  foam: Float32Array;
}

let tables: NoiseTables | undefined;

/** One value for each pixel of the whole period, computed once. */
export function noiseTables(): NoiseTables {
  if (tables) return tables;
  const table = () => new Float32Array(PERIOD * PERIOD);
  const out = {
    patches: table(),
    grain: table(),
    pathEdge: table(),
    shore: table(),
    net: table(),
    foam: table(),
  };
  const uneven = (x: number, y: number, seed: number) =>
    (noise(x, y, 32, seed) - 0.5) * 0.2 + (noise(x, y, 12.8, seed + 1) - 0.5) * 0.1;
  for (let y = 0, i = 0; y < PERIOD; y++)
    for (let x = 0; x < PERIOD; x++, i++) {
      const wx = x + (noise(x, y, 64, 31) - 0.5) * 70;
      const wy = y + (noise(x, y, 64, 32) - 0.5) * 70;
      out.patches[i] = noise(wx, wy, 64, 11) * 0.72 + noise(wx, wy, 25.6, 12) * 0.28;
      out.grain[i] = noise(x, y, 16, 13) * 0.6 + noise(x, y, 6.4, 14) * 0.4;
      out.pathEdge[i] = uneven(x, y, 3);
      out.shore[i] = uneven(x, y, 7) * 0.8;
      // Thin lines where the noise crosses its middle value, only strong in some places.
      const line = Math.abs(noise(wx, wy * 2, 32, 21) - 0.5);
      out.net[i] = smoothStep(0.03, 0.012, line) * smoothStep(0.45, 0.6, noise(x, y, 64, 24));
      out.foam[i] = (noise(x, y, 16, 23) - 0.5) * 0.03;
    }
  return (tables = out);
}
