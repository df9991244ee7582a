import { questions } from '#core/questions';

/** What the shared gifts want to know of features, with the answer that holds while they are missing. */
export const sharedGiftAsks = {
  /** The player's guild; 0 without one. */
  guildId: (): number => 0,
};

export const answerSharedGift = questions('sharedGift', sharedGiftAsks);
