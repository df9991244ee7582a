import { Module } from '#core/jumps/modules';
import { AppConfig, observer } from '#pub';
import { battleAsks } from '#battle/asks';
import { BaseModel } from '#core/BaseModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { lcenterBtnModel } from '#module/main/LittleCenterBtnModel';
import { LOST_CLOSED } from '#battle/events';
import { guideAsks } from '../guideAsks.ts';
import type { StrongerGuildRow } from '../tables.ts';

const STRONGER_TIP = 2;
const MOST = 4;
/** By module: the red keys that tell whether there is something to do in it. */
const RED_KEYS: Readonly<Record<number, readonly number[]>> = {
  [Module.forge]: [85],
  [Module.blessing]: [89],
  [Module.skill]: [13],
  [Module.wing]: [23],
  [Module.goddesses]: [26],
  [Module.gem]: [49],
  [Module.ring]: [62],
  [Module.constellation]: [180],
  [Module.newRoleRecharge]: [304],
};

/** Suggests modules in which a player who has just lost a fight can become stronger. */
export class StrongerGuildModel extends BaseModel {
  constructor() {
    super();
    observer.on(LOST_CLOSED, this.checkBtns, this);
  }

  /** The modules to suggest, by priority. A running recharge offer comes first. */
  strongerGuildArr(): StrongerGuildRow[] {
    const rows: StrongerGuildRow[] = [];
    for (const row of config.strongerGuild.list.toSorted((a, b) => a.priority - b.priority)) {
      if (row.menuId === Module.newRoleRecharge && battleAsks.rechargeOffered()) rows.unshift(row);
      else if (this.checkModuleRed(row.menuId)) rows.push(row);
      if (rows.length === MOST) break;
    }
    return rows;
  }
  checkModuleRed(menuId: number): boolean {
    return !!RED_KEYS[menuId]?.some((key) => redMgr.getKeyState(key));
  }

  checkBtns(): void {
    if (AppConfig.iosHide || guideAsks.hasRecharged()) {
      observer.off(LOST_CLOSED, this.checkBtns, this);
      if (!AppConfig.iosHide) ui.closeByName('StrongerGuildView');
    } else if (this.strongerGuildArr().length) lcenterBtnModel.checkBtns(STRONGER_TIP);
  }
}

export const sGuildModel = new StrongerGuildModel();
