import { questions } from '#core/questions';

/** What the guides want to know of features, with the answer that holds while they are missing. */
export const guideAsks = {
  /** Whether the player has ever recharged. */
  hasRecharged: (): boolean => false,
  /** Flags that the server keeps for the player. */
  keepFlag: (_key: string): void => {},
  hasFlag: (_key: string): boolean => false,
};

/** For features: `answerGuide({ hasRecharged: () => accRechargeModel.isRecharge() })`. */
export const answerGuide = questions('guide', guideAsks);
