import { questions } from '#core/questions';

/** Questions of the shared gifts to other features, with the answers for a missing feature. */
export const sharedGiftAsks = {
  /** The player's guild; 0 without one. */
  guildId: (): number => 0,
};

export const answerSharedGift = questions('sharedGift', sharedGiftAsks);
