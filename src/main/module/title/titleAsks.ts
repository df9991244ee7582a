import { questions } from '#core/questions';

/** What titles ask other features. `dressAsks` has the question when the rewards of the guild war end. */
export const titleAsks = {
  /** Whether the guild war across servers is over. */
  crossWarIsOver: (): boolean => false,
};

/** For features: `answerTitle({ crossWarIsOver: () => ... })`. */
export const answerTitle = questions('title', titleAsks);
