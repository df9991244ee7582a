import type { Container } from '#engine';
import type { Look } from '#core/player/looks';

/** Draws people and animals in screens, one in each holder. */
export interface FigurePainter {
  show(look: Partial<Look>, holder: Container, showAct?: boolean, sex?: number): unknown;
  rmv(holder: Container): void;
}

/** A goddess on a screen who can play the animation of a skill. */
export interface Actress {
  act(skill: { readonly skillId: number }): void;
  destroy(): void;
}

/** Set by the scene, which draws the figures. Without it, screens show none. */
export const figures: {
  painter: FigurePainter | null;
  actress:
    | ((goddess: { readonly id: number; readonly showRes: number }, holder: Container) => Actress)
    | null;
} = { painter: null, actress: null };
