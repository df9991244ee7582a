import { Pose } from '../../src/engine/skeleton/Pose.ts';
import {
  Kind,
  type Animation,
  type Bone,
  type Skeleton,
  type Slot,
  type Timeline,
} from '../../src/engine/skeleton/SkeletonFile.ts';
import { newCanvas } from '../kit/canvas.ts';
import type { Context } from '../kit/cel.ts';
import { cutOut, DETAIL, type Cut, type Draw } from './pack.ts';

/**
 * The point of the drawing at which the skeleton has its origin, measured from the middle of the line between the eyes.
 */
const ORIGIN = [0, 200] as const;

/** A bone, by its place in the drawing. Parents come before their children; a root has no parent. */
export type Joint = readonly [name: string, parent: string, x: number, y: number];

/** A part of a figure. It is attached to a bone and shows one of its pictures. */
export interface Piece<BoneName extends string = string> {
  name: string;
  bone: BoneName;
  pictures: readonly Draw[];
}

/** A skeleton with its separate pictures, before both are written to files. */
export interface Model {
  skeleton: Skeleton;
  cuts: Map<string, Cut>;
}

export function assemble(
  joints: readonly Joint[],
  pieces: readonly Piece[],
  animate: (bones: readonly Bone[], slots: readonly Slot[]) => Animation[],
): Model {
  const indexOf = (name: string) => joints.findIndex((joint) => joint[0] === name);
  const bones = joints.map(([name, parentName, x, y]): Bone => {
    const parent = indexOf(parentName);
    const [px, py] = parent < 0 ? ORIGIN : [joints[parent]![2], joints[parent]![3]];
    return { name, parent, x: x - px, y: y - py };
  });
  const cuts = new Map<string, Cut>();
  const slots = pieces.map(({ name, bone, pictures }): Slot => {
    const [, , x, y] = joints[indexOf(bone)]!;
    const placed = pictures.map((draw, i) => {
      const cut = cutOut(i ? `${name} ${i}` : name, draw);
      cuts.set(cut.name, cut);
      return { name: cut.name, x: cut.x - x, y: cut.y - y, scale: 1 / DETAIL };
    });
    return { name, bone: indexOf(bone), alpha: 1, shown: 0, pictures: placed };
  });
  return { skeleton: { frameRate: 24, blend: 180, bones, slots, animations: animate(bones, slots) }, cuts };
}

/**
 * Combines models, each with its size and place; later ones are in front. Animations with the same name play together.
 */
export function together(list: readonly { model: Model; scale: number; x: number; y: number }[]): Model {
  const whole: Skeleton = { frameRate: 24, blend: 180, bones: [], slots: [], animations: [] };
  const cuts = new Map<string, Cut>();
  for (const [i, { model, scale, x, y }] of list.entries()) {
    const { bones, slots, animations } = model.skeleton;
    const own = (name: string) => `${i} ${name}`;
    const [firstBone, firstSlot] = [whole.bones.length, whole.slots.length];
    for (const cut of model.cuts.values()) cuts.set(own(cut.name), { ...cut, name: own(cut.name) });
    for (const bone of bones) {
      const root = bone.parent < 0;
      whole.bones.push({
        name: own(bone.name),
        parent: root ? -1 : bone.parent + firstBone,
        x: bone.x * scale + (root ? x : 0),
        y: bone.y * scale + (root ? y : 0),
      });
    }
    for (const slot of slots) {
      const pictures = slot.pictures.map((p) => ({
        name: own(p.name),
        x: p.x * scale,
        y: p.y * scale,
        scale: p.scale * scale,
      }));
      whole.slots.push({ ...slot, name: own(slot.name), bone: slot.bone + firstBone, pictures });
    }
    const moved = (line: Timeline): Timeline => ({
      ...line,
      target: line.target + (line.kind < Kind.alpha ? firstBone : firstSlot),
      values: line.kind === Kind.move ? line.values.map((v) => v * scale) : line.values,
    });
    animations.forEach((animation, k) => {
      const same = (whole.animations[k] ??= { ...animation, timelines: [] });
      same.timelines.push(...animation.timelines.map(moved));
    });
  }
  return { skeleton: whole, cuts };
}

/** The same model at the same size, with fewer pixels in its pictures. */
export function coarser({ skeleton, cuts }: Model, share: number): Model {
  const reduced = [...cuts].map(([name, cut]): [string, Cut] => {
    const ctx = newCanvas(cut.canvas.width * share, cut.canvas.height * share);
    ctx.imageSmoothingQuality = 'high';
    ctx.scale(share, share);
    ctx.drawImage(cut.canvas, 0, 0);
    return [name, { ...cut, canvas: ctx.canvas }];
  });
  const slots = skeleton.slots.map((slot) => ({
    ...slot,
    pictures: slot.pictures.map((picture) => ({ ...picture, scale: picture.scale / share })),
  }));
  return { skeleton: { ...skeleton, slots }, cuts: new Map(reduced) };
}

/** Draws a model at a moment of an animation. Its origin is that of the context. */
export function paintModel(ctx: Context, { skeleton, cuts }: Model, animation?: string, time = 0): void {
  const pose = new Pose(skeleton);
  pose.set(skeleton.animations.find((a) => a.name === animation) ?? null, time);
  type Numbers = [number, number, number, number, number, number];
  skeleton.slots.forEach((slot, i) => {
    const picture = slot.pictures[pose.pictures[i]!];
    if (!picture) return;
    ctx.save();
    ctx.globalAlpha *= Math.max(0, pose.alphas[i]!);
    ctx.transform(...([...pose.matrices.subarray(i * 6, i * 6 + 6)] as Numbers));
    ctx.drawImage(cuts.get(picture.name)!.canvas, 0, 0);
    ctx.restore();
  });
}
