import type { Container } from '#engine';
import type { Look } from '#core/player/looks';

/** Draws people and animals in screens, one in each holder. */
export interface FigurePainter {
  show(look: Partial<Look>, holder: Container, showAct?: boolean, sex?: number): unknown;
  rmv(holder: Container): void;
}

/** A goddess in a screen who can act out a skill. */
export interface Actress {
  act(skill: { readonly skillId: number }): void;
  destroy(): void;
}

/** The scene draws figures and puts its means in here; without it, screens show none. */
export const figures: {
  painter: FigurePainter | null;
  actress:
    | ((goddess: { readonly id: number; readonly showRes: number }, holder: Container) => Actress)
    | null;
} = { painter: null, actress: null };
