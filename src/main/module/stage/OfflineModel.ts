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

/** What the hero has earned without the player; a tip on the main screen tells of it. */
export class OfflineModel extends BaseModel {
  private report: OfflineVo = { time: 0 };

  n_1223({ time, rewards, equipCount }: Msg<1223>): void {
    this.report = { time, rewards, equipCount };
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
