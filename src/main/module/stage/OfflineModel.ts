import { observer } from '#pub';
import type { BonusData } from '#protocol/item';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { MAIN_VIEW_READY } from '#core/events';
import { ui } from '#core/views/UIMgr';
import { lcenterBtnModel } from '#module/main/LittleCenterBtnModel';

const TIP = 0;

export interface OfflineVo {
  /** Seconds that the player was away. */
  readonly time: number;
  readonly rewards?: readonly BonusData[] | null;
  readonly equipCount?: number;
}

/** Adds up the counts of the same items. */
function sumOf(rewards: readonly BonusData[]): BonusData[] {
  const sums = new Map<string, BonusData>();
  for (const reward of rewards) {
    const key = `${reward.bType}:${reward.id}`;
    sums.set(key, { ...reward, count: reward.count + (sums.get(key)?.count ?? 0) });
  }
  return [...sums.values()];
}

/** What the hero has earned without the player; a tip on the main screen tells of it. */
export class OfflineModel extends BaseModel {
  private report: OfflineVo = { time: 0 };

  n_1223({ time, rewards, equipCount }: Msg<1223>): void {
    // The player hasn't read the last report yet, so this one continues it.
    const last = lcenterBtnModel.getIndexByType(TIP) < 0 ? undefined : this.report;
    this.report = {
      time: time + (last?.time ?? 0),
      rewards: sumOf([...(last?.rewards ?? []), ...(rewards ?? [])]),
      equipCount: equipCount + (last?.equipCount ?? 0),
    };
    if (ui.getViewByName('MainView')?.stage) this.showTip();
    else observer.once(MAIN_VIEW_READY, this.showTip, this);
  }
  private showTip(): void {
    lcenterBtnModel.checkBtns(TIP);
  }

  offlineVo(): OfflineVo {
    return this.report;
  }
}

export const offlineModel = new OfflineModel();
