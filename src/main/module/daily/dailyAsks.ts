import { questions } from '#core/questions';

/** What the calendar wants to know of features, with the answer that holds while they are missing. */
export const dailyAsks = {
  /** Server time of the next guild war between servers; -1 while none is known. */
  crossWarTime: (): number => -1,
};

export const answerDaily = questions('daily', dailyAsks);
