import type { KVData } from '#core/items/costs';
import { questions } from '#core/questions';

/** What the fashion screens want to know of other features, with the answer that holds while they are missing. */
export const dressAsks = {
  /** For each wing skin that the player has, what it gives at its star. */
  wingProps: (): readonly (readonly KVData<string, number>[])[] => [],
  /** When the rewards of the guild war across servers end, by the server's clock; nothing until that is known. */
  crossWarRewardEnd: (): number | undefined => undefined,
  /** Asks the server about that war. */
  askCrossWar: (): void => {},
};

/** For features: `answerDress({ wingProps: () => ... })`. */
export const answerDress = questions('dress', dressAsks);
