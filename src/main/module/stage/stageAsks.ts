import { questions } from '#core/questions';

/** What the stages want to know of the chronicle. */
export const stageAsks = {
  /** The ids of the collected chips. */
  chips: (): readonly number[] => [],
  /** The page of a group of chips in the book; 0 for none. */
  puzzleIndex: (_groupId: number): number => 0,
};

export const answerStage = questions('stage', stageAsks);
