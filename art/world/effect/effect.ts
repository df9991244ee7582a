import type { Context } from '#art/kit/cel';
import { random, type Random } from '#art/kit/random';
import type { ClipPlan } from '../clip.ts';
import { EFFECT_TONES, type EffectTones, type ElementName } from '../element.ts';

/** What an effect gets to paint one frame. */
export interface Brush {
  readonly ctx: Context;
  readonly tones: EffectTones;
  readonly element: ElementName;
  /** The number of the frame, from 0. */
  readonly frame: number;
  /** The share of the animation that is over. It never reaches 1, so that the animation can repeat. */
  readonly t: number;
  /** Random numbers that are the same in every frame, so that splinters move on instead of jumping. */
  readonly next: Random;
}

export interface Effect {
  frames: number;
  speed?: number;
  /** Large soft effects are stored smaller than they are shown. */
  scale?: number;
  bounds: ClipPlan['bounds'];
  paint(brush: Brush): void;
}

export interface EffectColours {
  element: ElementName;
  /** Replaces the colours of the element. */
  tones?: EffectTones;
  seed: number;
}

export function planEffect(effect: Effect, { element, tones, seed }: EffectColours): ClipPlan {
  const { frames, speed = 12, scale, bounds } = effect;
  return {
    frames,
    speed,
    scale,
    bounds,
    draw(ctx, frame) {
      ctx.lineJoin = 'round';
      ctx.lineCap = 'round';
      effect.paint({
        ctx,
        element,
        tones: tones ?? EFFECT_TONES[element],
        frame,
        t: frame / frames,
        next: random(seed),
      });
    },
  };
}

/** The bounds of an effect around its middle. */
export const around = (halfWidth: number, halfHeight = halfWidth, up = 0): ClipPlan['bounds'] => [
  -halfWidth,
  -halfHeight - up,
  halfWidth,
  halfHeight - up,
];
