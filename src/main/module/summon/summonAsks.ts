import type { FunctionVO } from '#pub';
import { questions } from '#core/questions';

/** What the result screen asks the limited summon, whose results it shows, too. */
export const summonAsks = {
  /** The limited summons that the player has paid with diamonds today. */
  todayDiamond: (): number => 0,
  /** Summons again; `started` is called when the request was sent. */
  startLottery: (_count: number, _activityId: number, _started: FunctionVO): void => {},
};

export const answerSummon = questions('summon', summonAsks);
