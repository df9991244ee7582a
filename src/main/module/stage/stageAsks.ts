import { questions } from '#core/questions';

/** Questions of the stages about the chronicle, with the answers for a build without it. */
export const stageAsks = {
  /** The ids of the collected chips. */
  chips: (): readonly number[] => [],
  /** The page of a group of chips in the book; 0 for none. */
  puzzleIndex: (_groupId: number): number => 0,
};

export const answerStage = questions('stage', stageAsks);
