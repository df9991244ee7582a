import type { KVData } from '#core/items/costs';
import { questions } from '#core/questions';

/** What the fashion screens ask other features, with default answers. */
export const dressAsks = {
  /** The attributes of each wing skin that the player has. */
  wingProps: (): readonly (readonly KVData<string, number>[])[] => [],
  /** The server time at which the rewards of the guild war across servers end; `undefined` until it is known. */
  crossWarRewardEnd: (): number | undefined => undefined,
  /** Requests the state of the guild war across servers, which has that time. */
  askCrossWar: (): void => {},
};

/** For features: `answerDress({ wingProps: () => ... })`. */
export const answerDress = questions('dress', dressAsks);
