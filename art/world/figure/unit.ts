import type { Context } from '#art/kit/cel';
import { EFFECT_TONES } from '../element.ts';
import { bonesOf, drawBody, type Motion } from './body.ts';
import type { Look } from './look.ts';
import { FRAMES, poseBetween, poseOf, type Action } from './pose.ts';
import type { Direction } from './space.ts';
import { bladeOf, drawTrail, drawWeapon } from './weapon.ts';
import { drawWings } from './wings.ts';

/** The pixels for one unit of the figure, which makes the hero 110 pixels high. */
export const FIGURE_SCALE = 1.14;

export type Part = 'body' | 'weapon' | 'wings';

/**
 * The order of the sheets from back to front, for frames 1 to 8 of each direction: 1 is weapon, body, wings; 2 is
 * wings, body, weapon; 3 is body, weapon, wings. The client uses the same table, so the poses have to match it.
 */
const ORDER: Partial<Record<Action, readonly string[]>> = {
  stand: ['11111111', '33333333', '22222222', '22222222', '22222222'],
  move: ['11111111', '33333333', '22222222', '22222222', '22222222'],
  act0: ['12111111', '22211111', '22211112', '22211222', '21222222'],
  act1: ['11112211', '11112222', '21112222', '22122222', '22222222'],
  act2: ['11111111', '11111112', '22222222', '22222122', '22222222'],
};
const LAYERS: Readonly<Record<string, readonly Part[]>> = {
  1: ['weapon', 'body', 'wings'],
  2: ['wings', 'body', 'weapon'],
  3: ['body', 'weapon', 'wings'],
};

/** By how many frames the trail of a strike reaches back. */
const TRAILS: Partial<Record<Action, Readonly<Record<number, number>>>> = {
  act0: { 2: 0.9, 3: 1.25, 4: 0.8 },
  act1: { 3: 0.7, 4: 1.2, 5: 0.7 },
  act2: { 3: 1, 4: 1.2 },
};
const TRAIL_STEPS = 26;

function motionOf(action: Action, frame: number): Motion {
  const time = frame / FRAMES;
  const strikes = action.startsWith('act');
  return {
    time,
    sway: action === 'move' ? 1 : strikes ? 0.5 : Math.sin(time * Math.PI * 2) * 0.12,
    mood:
      action === 'die' ? (frame < 3 ? 'hurt' : 'shut') : strikes && frame > 0 && frame < 6 ? 'shout' : 'calm',
  };
}

/** Draws the requested sheets of a frame. The origin is between the feet. A falling figure has only its body. */
export function drawUnit(
  ctx: Context,
  look: Look,
  direction: Direction,
  action: Action,
  frame: number,
  requested: readonly Part[] = ['body', 'weapon', 'wings'],
  ink?: number,
): void {
  const pose = poseOf(action, frame);
  const bones = bonesOf(pose, direction, look);
  const motion = { ...motionOf(action, frame), ink };
  const draw: Readonly<Record<Part, () => void>> = {
    body: () => drawBody(look, pose, direction, motion).parts.draw(ctx),
    weapon() {
      if (!look.weapon || action === 'die') return;
      const reach = TRAILS[action]?.[frame];
      if (reach) {
        const way = Array.from({ length: TRAIL_STEPS + 1 }, (_, i) => {
          const at = Math.max(0, frame - reach * (1 - i / TRAIL_STEPS));
          return bladeOf(bonesOf(poseBetween(action, at), direction, look), look.weapon!);
        });
        drawTrail(ctx, way, EFFECT_TONES[look.element ?? 'steel']);
      }
      drawWeapon(bones, look.weapon).draw(ctx);
    },
    wings() {
      if (look.wings && action !== 'die')
        drawWings(bones, look.wings, motion.time * (action === 'move' ? 2 : 1)).draw(ctx);
    },
  };
  ctx.save();
  ctx.scale(FIGURE_SCALE, FIGURE_SCALE);
  for (const part of LAYERS[ORDER[action]?.[direction]?.[frame] ?? 2]!)
    if (requested.includes(part)) draw[part]();
  ctx.restore();
}
