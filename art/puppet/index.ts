import { createCanvas, type Canvas } from '@napi-rs/canvas';
import { encodeSkeleton } from '../../src/engine/skeleton/SkeletonFile.ts';
import type { Context } from '../kit/cel.ts';
import { jointsOf } from './bones.ts';
import { effectOf } from './effects.ts';
import { lookOf } from './look.ts';
import { assemble, coarser, paintModel, together, type Model } from './model.ts';
import { movesOf } from './moves.ts';
import { pack, type Atlas } from './pack.ts';
import { piecesOf } from './pieces.ts';

export type { Atlas, AtlasJson } from './pack.ts';

export interface Puppet {
  skeleton: Uint8Array;
  atlases: Atlas[];
}

/** The distance from the skeleton's origin down to the soles. */
const FEET = 496;

/** A goddess who opens the show of a summons. The show waits until her `idle` ends, so she greets instead of standing. */
const OPENING = /_zhaohuan$/;

function person(name: string): Model {
  const look = lookOf(name);
  return assemble(jointsOf(look), piecesOf(look), (bones, slots) => {
    const [idle, attack] = movesOf(look, bones, slots);
    return [OPENING.test(name) ? { ...attack, name: idle.name } : idle, attack];
  });
}

/** The first two goddesses together, whom the story introduces before the player chooses one. */
function pair(): Model {
  const scale = 0.72;
  const y = FEET * (1 - scale);
  return together([
    { model: person('lieyannvshen'), scale, x: -142, y },
    { model: person('bingshuangnvshen'), scale, x: 142, y },
  ]);
}

export const modelOf = (name: string): Model =>
  effectOf(name) ?? (/xuannvshen|duihua/.test(name) ? pair() : person(name));

/** Paints a person into a larger picture, with the feet at the point x, y. */
export function paintPuppet(ctx: Context, name: string, x: number, y: number, scale: number): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(scale, scale);
  ctx.translate(0, -FEET);
  ctx.imageSmoothingQuality = 'high';
  paintModel(ctx, modelOf(name));
  ctx.restore();
}

/**
 * A name with this ending stands for the same figure with fewer pixels, for places that show it at three fifths of its
 * size.
 */
const SMALL = /_small$/;
const SMALL_SHARE = 0.6;

/** Draws the figure for an animation's name, such as "lamu" or "nvshen_7". Every name gives a figure. */
export function drawPuppet(name: string): Puppet {
  const whole = modelOf(name.replace(SMALL, ''));
  const { skeleton, cuts } = SMALL.test(name) ? coarser(whole, SMALL_SHARE) : whole;
  return { skeleton: encodeSkeleton(skeleton), atlases: pack([...cuts.values()]) };
}

/** The names of goddesses' figures: `nvshen_12`, `lieyannvshen`. */
const GODDESS = /^(?:nvshen_\d+|[a-z]+nvshen)$/;

/**
 * A still picture for places without animations, 740 x 1000. The skeleton's origin is in its middle, or for goddesses
 * 50 further left.
 */
export function drawStill(name: string): Canvas {
  const still = createCanvas(740, 1000);
  const ctx = still.getContext('2d');
  const figure = name.replace(SMALL, '');
  ctx.translate(GODDESS.test(figure) ? 320 : 370, 500);
  paintModel(ctx, modelOf(figure));
  return still;
}
