import type { BattleReport } from '#protocol/battle';

/** The fight that is being replayed, as it was received. */
export const reports = {
  list: [] as readonly BattleReport[],
  /** From the start of the replay until the server was told of its end. */
  isPlaying: false,
  /** The replay waits for something else, such as a dialog. */
  isHeld: false,
  /** The player has skipped the rest of the replay. */
  isSkipped: false,
};
