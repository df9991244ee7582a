import type { int } from './wire.ts';

/** How far the player has come in the stages. */
export interface PortInfo {
  /** Group of waves that is being played. */
  portId: int;
  /** The present wave, from 0 on, and the kills that were counted in it. */
  waveCount: int;
  killCount: int;
  /** The last stage that was passed, and the last one whose reward was claimed. */
  wavePass: int;
  lastRewardedPass: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Monsters of one kind that have fallen on the stage's field. */
    c_1203(monsterId: int, count: int): void;
  }
  interface Answers {
    n_1202: { info: PortInfo | null };
  }
}
