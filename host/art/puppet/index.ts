import { createCanvas, type Canvas } from '@napi-rs/canvas';
import { Pose } from '../../../src/engine/skeleton/Pose.ts';
import { encodeSkeleton, type Skeleton, type Slot } from '../../../src/engine/skeleton/SkeletonFile.ts';
import type { Context } from '../kit/cel.ts';
import { bonesOf, ORIGIN } from './bones.ts';
import { lookOf, type Look } from './look.ts';
import { movesOf } from './moves.ts';
import { cutOut, DETAIL, pack, type Atlas, type Cut } from './pack.ts';
import { piecesOf } from './pieces.ts';

export type { Atlas, AtlasJson } from './pack.ts';

export interface Puppet {
  skeleton: Uint8Array;
  atlases: Atlas[];
  /** 740 x 1000, shown where animations are off; the skeleton's origin lies in its middle. */
  still: Canvas;
}

/** From the skeleton's origin down to the soles. */
const FEET = 496;

/** A puppet cut into pieces, before it is written to files. */
export interface Model {
  skeleton: Skeleton;
  cuts: Map<string, Cut>;
}

export function buildModel(look: Look): Model {
  const cuts = new Map<string, Cut>();
  const bones = bonesOf(look);
  // Bones do not turn at rest, so the place of each on the drawing is the sum of the ways to it.
  const places: [number, number][] = [];
  for (const { parent, x, y } of bones) {
    const [px, py] = places[parent] ?? ORIGIN;
    places.push([px + x, py + y]);
  }
  const slots = piecesOf(look).map(({ name, bone, pictures }): Slot => {
    const index = bones.findIndex((b) => b.name === bone);
    const [bx, by] = places[index]!;
    return {
      name,
      bone: index,
      alpha: 1,
      shown: 0,
      pictures: pictures.map((draw, i) => {
        const cut = cutOut(i ? `${name} ${i}` : name, draw);
        cuts.set(cut.name, cut);
        return { name: cut.name, x: cut.x - bx, y: cut.y - by, scale: 1 / DETAIL };
      }),
    };
  });
  const skeleton: Skeleton = {
    frameRate: 24,
    blend: 180,
    bones,
    slots,
    animations: movesOf(look, bones, slots),
  };
  return { skeleton, cuts };
}

/** Draws a model at a moment of an animation, with its origin at the context's. */
export function paintModel(ctx: Context, { skeleton, cuts }: Model, animation?: string, time = 0): void {
  const pose = new Pose(skeleton);
  pose.set(skeleton.animations.find((a) => a.name === animation) ?? null, time);
  skeleton.slots.forEach((slot, i) => {
    const picture = slot.pictures[pose.pictures[i]!];
    if (!picture) return;
    const [a, b, c, d, x, y] = pose.matrices.subarray(i * 6, i * 6 + 6) as unknown as [
      number,
      number,
      number,
      number,
      number,
      number,
    ];
    ctx.save();
    ctx.globalAlpha *= pose.alphas[i]!;
    ctx.transform(a, b, c, d, x, y);
    ctx.drawImage(cuts.get(picture.name)!.canvas, 0, 0);
    ctx.restore();
  });
}

/** Paints who belongs to a name into a larger picture, standing on the point x, y. */
export function paintPuppet(ctx: Context, name: string, x: number, y: number, scale: number): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(scale, scale);
  ctx.translate(0, -FEET);
  ctx.imageSmoothingQuality = 'high';
  paintModel(ctx, buildModel(lookOf(name)));
  ctx.restore();
}

/** name: the animation name of a goddess or portrait, e.g. "lamu", "nvshen_7"; any name gives a puppet. */
export function drawPuppet(name: string): Puppet {
  const model = buildModel(lookOf(name));
  const still = createCanvas(740, 1000);
  const ctx = still.getContext('2d');
  ctx.translate(370, 500);
  paintModel(ctx, model);
  return { skeleton: encodeSkeleton(model.skeleton), atlases: pack([...model.cuts.values()]), still };
}
