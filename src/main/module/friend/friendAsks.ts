import { questions } from '#core/questions';

/** Questions of the friends to marriage and house, with the answers that hold while those features are missing. */
export const friendAsks = {
  /** Whether the player's wedding has been held. */
  holdWedding: (): boolean => false,
  /** The owner of the house that the player is visiting; 0 for none. */
  visitedOwner: (): number => 0,
};

/** For features: `answerFriend({ holdWedding: () => wedModel.holdWedding === 1 })`. */
export const answerFriend = questions('friend', friendAsks);
