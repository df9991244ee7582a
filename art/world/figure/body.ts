/*
 * Builds the sketch of a figure: the bones first, then the parts that hang on them. drawBody
 * solves the skeleton, joins it with the look, the colours and the motion in one sketch, and hands
 * that sketch to the add functions, which fill its shared parts. The skeleton has to exist before
 * the parts do, since their span is measured from the head.
 */
import { InkedParts } from '#art/kit/cel';
import { addArms } from './arms.ts';
import { addCape, addScarf, addSilk } from './drapery.ts';
import { addFace } from './face.ts';
import { addHair } from './hair.ts';
import { HeadFrame } from './headFrame.ts';
import { addLegs } from './legs.ts';
import type { Look } from './look.ts';
import { addHood, addMushroom, addSage, addStone } from './masks.ts';
import { addOrnaments } from './ornaments.ts';
import type { Pose } from './pose.ts';
import { HERO_BUILD, solve, type Skeleton } from './skeleton.ts';
import { skinOf, tonesOf, type Mood, type Sketch } from './sketch.ts';
import { addSkirt } from './skirt.ts';
import type { Direction } from './space.ts';
import { addTrunk } from './trunk.ts';
import { addWarMask } from './warMask.ts';

export interface Motion {
  time: number;
  sway: number;
  mood: Mood;
  /** The width of the outer line. It has to be thinner where the figure is drawn larger. */
  ink?: number;
}

const LADY_BUILD = { ...HERO_BUILD, shoulders: 8.4, hips: 4.2, splay: 0.02 };

/**
 * The later spread wins, so a look's own build can override single measures of either base.
 */
export const bonesOf = (pose: Pose, direction: Direction, look: Look): Skeleton =>
  solve(pose, direction, { ...(look.lady ? LADY_BUILD : HERO_BUILD), ...look.build });

function addHead(sketch: Sketch): void {
  const head = new HeadFrame(sketch.bones);
  switch (sketch.look.headKind ?? 'face') {
    case 'none':
      return;
    case 'mushroom':
      return addMushroom(sketch, head);
    case 'hood':
      return addHood(sketch, head);
    case 'horns':
      return addWarMask(sketch, head);
    case 'stone':
      return addStone(sketch, head);
    case 'sage':
      // This case does not return, unlike the ones above: a sage also gets the face, hair and
      // ornaments below.
      addSage(sketch, head);
  }
  addFace(sketch, head);
  addHair(sketch, head);
  addOrnaments(sketch, head);
}

/** Collects all parts of a figure, without its weapon and wings, which have their own sheets. */
export function drawBody(look: Look, pose: Pose, direction: Direction, motion: Motion): Sketch {
  const bones = bonesOf(pose, direction, look);
  const sketch: Sketch = {
    parts: new InkedParts({
      ink: motion.ink ?? 1.35,
      line: 0.6,
      span: [bones.head.y - bones.build.head * 1.3, 4],
    }),
    bones,
    direction,
    look,
    skin: skinOf(look.skin),
    hair: tonesOf(look.hair),
    ...motion,
  };
  addLegs(sketch);
  addTrunk(sketch);
  // The index is passed on as the layer, so the order of the skirts in a look matters.
  look.skirts?.forEach((skirt, layer) => addSkirt(sketch, skirt, layer));
  addArms(sketch);
  addCape(sketch);
  addScarf(sketch);
  addSilk(sketch);
  addHead(sketch);
  return sketch;
}
