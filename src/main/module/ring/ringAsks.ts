import { questions } from '#core/questions';

/**
 * What the popup of ring skills asks of other features: `answerRing({ weddingRingId: () => wedModel.ring?.ringId })`.
 */
export const ringFacts = {
  weddingRingId: (): number | undefined => undefined,
};
export const answerRing = questions('ring', ringFacts);
