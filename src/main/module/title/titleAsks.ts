import { questions } from '#core/questions';

/** What titles want to know of other features. When the war's rewards end is told to the fashions: see `dressAsks`. */
export const titleAsks = {
  /** The guild war across servers has been fought. */
  crossWarIsOver: (): boolean => false,
};

/** For features: `answerTitle({ crossWarIsOver: () => ... })`. */
export const answerTitle = questions('title', titleAsks);
