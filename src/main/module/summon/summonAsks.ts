import type { FunctionVO } from '#pub';
import { questions } from '#core/questions';

/** What the result screen asks of the limited summon, whose results it shows too. */
export const summonAsks = {
  /** Its summons that diamonds have paid today. */
  todayDiamond: (): number => 0,
  /** Summons again; `started` runs once the request is out. */
  startLottery: (_count: number, _activityId: number, _started: FunctionVO): void => {},
};

export const answerSummon = questions('summon', summonAsks);
