import { questions } from '#core/questions';

/** What the ways to jewelry need of a stage of the holy land. */
export interface HolyLandStage {
  readonly totalChallengeNum: number;
  readonly challengeTimes: number;
  readonly canShowSweep: boolean;
  getActive(showMsg: boolean): boolean;
  challenge(sweep: boolean): void;
}

/** What the ways to jewelry ask the holy land. It answers with `answerGear` when it loads. */
export const gearAsks = {
  holyLandStage: (_landId: number): HolyLandStage | undefined => undefined,
  hasChallengePoints: (): boolean => false,
  /**
   * Called when the player goes to a stage to get jewelry for this slot, so that he can be led back to it afterwards.
   */
  leavesFromSlot: (_godId: number, _pos: number): void => {},
};

export const answerGear = questions('goddessGear', gearAsks);
