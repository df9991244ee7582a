import type { Container } from '#engine';
import type { Look } from '#core/player/looks';

/** Draws people and animals in screens, one in each holder. */
export interface FigurePainter {
  show(look: Partial<Look>, holder: Container, showAct?: boolean, sex?: number): unknown;
  rmv(holder: Container): void;
}

/** The scene draws figures and puts its painter in here; without it, tips show none. */
export const figures: { painter: FigurePainter | null } = { painter: null };
