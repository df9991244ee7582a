import type { Container } from '#engine';
import { Play } from '#core/play/playTypes';
import { type ResultClip, ResultEffect } from './ResultEffect.ts';
import type { ResultVo } from './ResultVo.ts';

/** The animation of a victory is timed in steps of this many milliseconds. */
export const FRAME = 85;
/** Where title and side frames stand, from the middle of the screen. */
const TITLE = { y: -258 };
const SIDE = { ...TITLE, x: 205, url: 'win_fram', at: 4 * FRAME, from: { scale: 0.5, ms: 2 * FRAME } };
const STARS = [
  [138, -346],
  [-235, -175],
  [240, -234],
  [81, -84],
  [-111, -368],
  [-263, -377],
  [296, -427],
  [282, -92],
  [163, -400],
] as const;

const clips = (start: string, title: string): ResultClip[] => [
  { ...TITLE, url: start, at: 2 * FRAME, from: { scale: 3, ms: FRAME }, onceAfter: 30 },
  ...STARS.map(([x, y], i) => ({ url: 'win_star', at: (4 + 3 * i) * FRAME, x, y })),
  { ...SIDE, mirrored: true },
  SIDE,
  { ...TITLE, url: title, at: 6 * FRAME },
  { url: 'win_piaodai', at: 6 * FRAME, y: 90, scale: 2 },
];

/** The title of a victory strikes into a view's `grpEffect`, with stars and ribbons around it. */
export class WinEffect {
  private readonly clips: ResultEffect;

  constructor({ grpEffect }: { readonly grpEffect: Container }) {
    this.clips = new ResultEffect(grpEffect);
  }

  play({ playsType }: ResultVo): void {
    const isRobbery = playsType === Play.treasureBay;
    this.clips.play(isRobbery ? clips('challenge1', 'challenge2') : clips('win_start', 'win_title'));
  }
  dispose(): void {
    this.clips.dispose();
  }
}
