import { questions } from '#core/questions';

/**
 * What the line-up asks the plays in which goddesses take part. Each play answers with `answerLineUp` when it loads.
 */
export const lineUpAsks = {
  /** The ids of the goddesses who pick flowers in the garden and therefore can't fight. */
  gardenGoddesses: (): readonly number[] | null | undefined => undefined,
  /** The ids of the team in the tarot realm. */
  tarotRealmTeam: (): readonly number[] => [],
};

export const answerLineUp = questions('lineUp', lineUpAsks);
