import { questions } from '#core/questions';

/** A stage of the holy land, as far as the ways to jewelry need it. */
export interface HolyLandStage {
  readonly totalChallengeNum: number;
  readonly challengeTimes: number;
  readonly canShowSweep: boolean;
  getActive(showMsg: boolean): boolean;
  challenge(sweep: boolean): void;
}

/** What the ways to jewelry ask of the holy land, which answers with `answerGear` when it loads. */
export const gearAsks = {
  holyLandStage: (_landId: number): HolyLandStage | undefined => undefined,
  hasChallengePoints: (): boolean => false,
  /** The player leaves for a stage from this slot of a goddess, and would like to come back to it. */
  leavesFromSlot: (_godId: number, _pos: number): void => {},
};

export const answerGear = questions('goddessGear', gearAsks);
