import type { BonusData } from '#protocol/item';
import { fightModel } from '../FightModel.ts';

interface DuelResult {
  readonly win: number;
  readonly skip: number;
  readonly bonus: readonly BonusData[] | null;
}

/** The rewards fall where the opponent stood, unless the fight was skipped; then the result's screen opens. */
export function showDuelResult(
  playsType: number,
  { win, skip, bonus }: DuelResult,
  data: object,
  closed?: () => void,
): void {
  const rewards = bonus ?? [];
  const show = (): void =>
    void fightModel.showResult(win, { rewards, playsType, data, isSkip: !!skip }).then(closed);
  if (skip) show();
  else void fightModel.setDropResult(rewards, !!win, show, playsType, 0);
}
