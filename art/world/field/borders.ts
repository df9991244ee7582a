import { letterAt, NODE, type Layout, type Letter } from './layout.ts';
import { noiseTables, PERIOD } from './noise.ts';

/** A part of a map. Its values are computed every `step` pixels. */
export interface View {
  x: number;
  y: number;
  /** Width in samples. */
  w: number;
  h: number;
  step: number;
}

/** The weights of the three map squares around a point that is `t` into the middle one. */
const weights = (t: number) => [0.5 * (1 - t) ** 2, 0.5 + t - t * t, 0.5 * t * t] as const;

/**
 * How far inside a kind of ground each point lies: 0 on the border, up to 0.5 inside. The squares are blended by a
 * quadratic spline, which rounds their corners, and noise makes the border uneven.
 */
export class Border {
  private readonly values: Float32Array;
  private readonly row: number;
  private readonly margin: number;
  private readonly step: number;
  /** Whether this kind of ground occurs in the view. */
  readonly present: boolean;

  constructor(layout: Layout, letter: Letter, view: View) {
    const { step } = view;
    // Shadows and banks need values up to 11 pixels outside the view.
    const margin = Math.ceil(11 / step) + 1;
    const row = view.w + margin * 2;
    const height = view.h + margin * 2;
    const values = new Float32Array(row * height);
    const edge = letter === 'w' ? noiseTables().shore : noiseTables().pathEdge;
    const firstCol = Math.floor((view.x - margin * step) / NODE) - 1;
    const cols = Math.ceil((row * step) / NODE) + 4;
    const column = new Float32Array(cols);
    // The squares around a point, and their weights, are the same in every row.
    const nodes = new Int32Array(row);
    const left = new Float32Array(row);
    const middle = new Float32Array(row);
    const right = new Float32Array(row);
    const grain = new Int32Array(row);
    for (let k = 0; k < row; k++) {
      const x = view.x + (k - margin) * step;
      const c = Math.floor(x / NODE);
      nodes[k] = c - firstCol;
      [left[k], middle[k], right[k]] = weights(x / NODE - c);
      grain[k] = ((x % PERIOD) + PERIOD) % PERIOD;
    }
    let present = false;
    for (let j = 0, i = 0; j < height; j++) {
      const y = view.y + (j - margin) * step;
      const r = Math.floor(y / NODE);
      const up = weights(y / NODE - r);
      for (let k = 0; k < cols; k++) {
        let sum = 0;
        for (let n = 0; n < 3; n++) if (letterAt(layout, firstCol + k, r + n - 1) === letter) sum += up[n]!;
        column[k] = sum;
        present ||= sum > 0;
      }
      const noiseRow = (((y % PERIOD) + PERIOD) % PERIOD) * PERIOD;
      for (let k = 0; k < row; k++, i++) {
        const at = nodes[k]!;
        const field = left[k]! * column[at - 1]! + middle[k]! * column[at]! + right[k]! * column[at + 1]!;
        values[i] = field + edge[noiseRow + grain[k]!]! - 0.5;
      }
    }
    this.values = values;
    this.row = row;
    this.margin = margin;
    this.step = step;
    this.present = present;
  }

  /** The value at a point, moved by a few pixels. */
  at(i: number, j: number, dx = 0, dy = 0): number {
    const x = i + this.margin + Math.round(dx / this.step);
    return this.values[(j + this.margin + Math.round(dy / this.step)) * this.row + x]!;
  }
}
