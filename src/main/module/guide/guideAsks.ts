import { questions } from '#core/questions';

/** Questions of the guides to other features, with the answer that holds while nobody has registered one. */
export const guideAsks = {
  /** Whether the player has ever recharged. */
  hasRecharged: (): boolean => false,
  /** Stores a flag for the player on the server. */
  keepFlag: (_key: string): void => {},
  /** Whether the flag is stored. */
  hasFlag: (_key: string): boolean => false,
};

/** For features: `answerGuide({ hasRecharged: () => accRechargeModel.isRecharge() })`. */
export const answerGuide = questions('guide', guideAsks);
