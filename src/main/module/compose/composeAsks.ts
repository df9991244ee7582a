import { questions } from '#core/questions';

/** What composing asks of other features, with the answer that holds while they are missing. */
export const composeAsks = {
  /** Whether the hero should forge this orange piece. */
  getEquipRedById: (_equipId: number): boolean => false,
};

export const answerCompose = questions('compose', composeAsks);
