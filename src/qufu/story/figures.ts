import { ICE, type Plot } from './storyTables.ts';

/** A figure's picture and the animation that takes its place. */
export interface Figure {
  picture: string;
  animation: string;
}

export const FIGURES = {
  guide: { picture: 'xsjq_bg_npc_png', animation: 'loading_npc' },
  man: { picture: 'xsjq_bg_man_png', animation: 'loading_man' },
  woman: { picture: 'xsjq_bg_woman_png', animation: 'loading_woman' },
  fire: { picture: 'xsjq_bg_lyns_png', animation: 'loading_lieyannvshen' },
  ice: { picture: 'xsjq_bg_bsns_png', animation: 'loading_bingshuangnvshen' },
} as const satisfies Record<string, Figure>;

interface Speakers {
  /** The guide, or the goddess whom the player has chosen. */
  god: Figure;
  player?: Figure;
}

/** The people who speak in a plot. */
export function speakersOf({ id }: Plot, godId?: number): Speakers {
  if (id === 30) return { god: FIGURES.guide };
  const player = globalThis.loginData?.sex === 1 ? FIGURES.woman : FIGURES.man;
  if (id === 50) return { god: FIGURES.guide, player };
  return { god: godId === ICE ? FIGURES.ice : FIGURES.fire, player };
}
