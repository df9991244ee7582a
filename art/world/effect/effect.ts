import type { Context } from '#art/kit/cel';
import { random, type Random } from '#art/kit/random';
import type { ClipPlan } from '../clip.ts';
import { EFFECT_TONES, type EffectTones, type ElementName } from '../element.ts';

/** What a frame of an effect is painted with. */
export interface Brush {
  readonly ctx: Context;
  readonly tones: EffectTones;
  readonly element: ElementName;
  /** Counts from 0; `t` is the same from 0 to 1, for a loop without reaching 1. */
  readonly frame: number;
  readonly t: number;
  /** The same numbers in every frame, so that splinters fly on instead of jumping. */
  readonly next: Random;
}

export interface Effect {
  frames: number;
  speed?: number;
  /** Big soft things are kept smaller than they are shown. */
  scale?: number;
  bounds: ClipPlan['bounds'];
  paint(brush: Brush): void;
}

export interface EffectColours {
  element: ElementName;
  /** In place of the element's own tones. */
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

/** Bounds of something around its middle. */
export const around = (halfWidth: number, halfHeight = halfWidth, up = 0): ClipPlan['bounds'] => [
  -halfWidth,
  -halfHeight - up,
  halfWidth,
  halfHeight - up,
];
