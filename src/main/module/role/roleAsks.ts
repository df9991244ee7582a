import { questions } from '#core/questions';

/** What the character's screen wants to know of features, with the answer that holds while they are missing. */
export const roleAsks = {
  /** Whether one of the entries is activated: 0 and 1 the rings, 2 the deed book, 3 the god books' secret. */
  isEntryActive: (_index: number): boolean => false,
  /** The looping animation of a ring. */
  ringEffect: (index: number): string => (index ? 'role_jzsh' : 'role_jzph'),
  /** What could be worn has been worked out again, and so what can be dismantled may have changed. */
  updateResloveRed: (): void => {},
};

/** For features: `answerRole({ isEntryActive: (index) => ringModel.getIsAct(index) })`. */
export const answerRole = questions('role', roleAsks, ['ringEffect']);
