import { questions } from '#core/questions';

/** What a couple has done in its dungeon. */
export interface LoveDungeon {
  /** 1 once the couple has held its wedding. */
  readonly holdWedding: number;
  readonly buyCount?: number;
  /** Whether the couple has ever fought in the dungeon. */
  readonly challenged: boolean;
  /** How often the couple has fought in the dungeon today. */
  readonly todayChallenged: number;
  /** The best rating; 0 without one. */
  readonly highRating: number;
}

/** What the trials want to know of other features. */
export const trialAsks = {
  loveDungeon: (): LoveDungeon => ({
    holdWedding: 0,
    challenged: false,
    todayChallenged: 0,
    highRating: 0,
  }),
};

/**
 * For features: `answerTrial({ loveDungeon: () => ({ ...wedModel.wedFight, holdWedding: wedModel.holdWedding }) })`.
 */
export const answerTrial = questions('trial', trialAsks);
