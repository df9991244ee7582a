import type { BattleReport } from '#protocol/battle';

/** The fight that is being replayed, as it was received. */
export const reports = {
  list: [] as readonly BattleReport[],
  /** From its start until its end was told. */
  isPlaying: false,
  /** Something else has to happen before the replay begins. */
  isHeld: false,
  /** The player didn't want to see it to its end. */
  isSkipped: false,
};
