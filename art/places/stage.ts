import type { BuildingName } from '../choices.ts';
import type { Pen } from '../kit/pen.ts';
import type { Random } from '../kit/random.ts';
import { BUILDINGS } from './buildings.ts';
import { PROPS, type PropName } from './props.ts';

/** The area on which a place is painted. A tall picture shows more ground than a wide one, and larger things. */
export interface Stage {
  pen: Pen;
  w: number;
  h: number;
  /** The line where the sky or a wall meets the ground. */
  horizon: number;
  /** The scale of things on the ground. */
  size: number;
  next: Random;
}

/** One layer of a place. Layers are painted from far to near. */
export type Layer = (stage: Stage) => void;

export type Standing = PropName | BuildingName;
export const sketchOf = (name: Standing) => ({ ...BUILDINGS, ...PROPS })[name];

/** The vertical position of a depth, from 0 at the horizon to 1 at the lower edge. */
export const heightAt = ({ horizon, h }: Stage, depth: number) => horizon + (h - horizon) * depth;

/** Places something at a share of the width and a depth. */
export const put =
  (name: Standing, x: number, depth: number, scale = 1): Layer =>
  (stage) =>
    stage.pen.at(x * stage.w, heightAt(stage, depth), scale * stage.size, sketchOf(name));

/** Draws the same thing on both sides. */
export const pair =
  (name: Standing, x: number, depth: number, scale = 1): Layer =>
  (stage) => {
    for (const at of [x, 1 - x]) put(name, at, depth, scale)(stage);
  };

/** A row of things across the picture. */
export const row =
  (names: readonly Standing[], depth: number, scale: number, gap: number): Layer =>
  (stage) => {
    const step = (gap * scale * stage.size) / stage.w;
    for (let x = step * 0.3, i = 0; x < 1 + step; x += step, i++)
      put(
        names[i % names.length]!,
        x,
        depth + stage.next() * 0.008,
        scale * (0.85 + stage.next() * 0.3),
      )(stage);
  };

/** Things along both edges, which get larger towards the viewer. The middle stays free. */
export const rims =
  (names: readonly Standing[], from = 0.08, to = 1.04, reach = 0.1): Layer =>
  (stage) => {
    const { next, h, horizon, size } = stage;
    for (let depth = from, i = 0; depth < to; depth += ((70 + depth * 110) * size) / (h - horizon), i++)
      for (const side of [0, 1]) {
        const x = Math.abs(side - next() * reach);
        put(names[(i + side * 2) % names.length]!, x, depth + next() * 0.03, 0.6 + depth * 0.7)(stage);
      }
  };
