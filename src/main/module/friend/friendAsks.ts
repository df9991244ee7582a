import { questions } from '#core/questions';

/** What the friends want to know of marriage and house, with the answer that holds while they are missing. */
export const friendAsks = {
  /** The player's wedding has been held. */
  holdWedding: (): boolean => false,
  /** The owner of the house that is being visited; 0 for none. */
  visitedOwner: (): number => 0,
};

/** For features: `answerFriend({ holdWedding: () => wedModel.holdWedding === 1 })`. */
export const answerFriend = questions('friend', friendAsks);
