import { questions } from '#core/questions';

/** What the line-up asks of plays in which goddesses take part; each answers with `answerLineUp` when it loads. */
export const lineUpAsks = {
  /** The ids of those who are picking flowers, and so can't fight. */
  gardenGoddesses: (): readonly number[] | null | undefined => undefined,
  /** The ids of those who go into the tarot realm. */
  tarotRealmTeam: (): readonly number[] => [],
};

export const answerLineUp = questions('lineUp', lineUpAsks);
