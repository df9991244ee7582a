import { Module } from '#core/jumps/modules';
import type { Msg } from '#protocol/wire';
import { lanTxt, observer, StringUtil } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { HOUSE_CHANGED, HOUSE_LEVEL_APPLIED } from './events.ts';
import { type HomeLevelRow, HouseRed } from './tables.ts';
import { wedRoom } from './WedRoomModel.ts';

/** One privilege of a level. */
export interface PrivilegeLine {
  /** The privilege: 1 flowers to pick each day, 2 items each day, 3 minutes by which tasks are shorter. */
  readonly idx: number;
  readonly num: number;
  readonly cfgs: HomeLevelRow;
  /** The text, with markup. */
  readonly des: string;
}

/** The applied level of the house. The player raises it himself, up to the level that the decoration has reached. */
export class MarriageTeQuanModel extends BaseModel {
  wrapLevel = 0;

  override bindRedCheck(): void {
    redMgr.bindCheck(HouseRed.level, [HOUSE_LEVEL_APPLIED, HOUSE_CHANGED], () => this.checkWedTeQuanRed());
  }
  checkWedTeQuanRed(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.marriage) && this.wrapLevel < wedRoom.level;
  }

  getSingleArr(level = 0): PrivilegeLine[] {
    const row = config.marriageHomeLevel.get(level);
    if (!row) return [];
    const { rewardNumber, itemNumber, taskTime } = row;
    const minutes = Math.ceil(taskTime / 60);
    const all = [
      [rewardNumber, lanTxt.k_2452, StringUtil.substitute(lanTxt.k_547, rewardNumber)],
      [itemNumber, lanTxt.k_2453, itemNumber],
      [minutes, lanTxt.k_2454, minutes + lanTxt.k_1037],
    ] as const;
    return all.flatMap(([num, name, value], i) => {
      const des = StringUtil.substitute(lanTxt.k_2455, i + 1, name, value);
      return num ? [{ idx: i + 1, num, cfgs: row, des }] : [];
    });
  }
  /** Seconds by which the tasks of the house are shorter. */
  getTeQuanCdTime(): number {
    return config.marriageHomeLevel.get(this.wrapLevel)?.taskTime ?? 0;
  }

  n_9182({ wrapLevel }: Msg<9182>): void {
    this.wrapLevel = wrapLevel;
    observer.post(HOUSE_LEVEL_APPLIED);
  }
  n_9184({ wrapLevel }: Msg<9184>): void {
    this.wrapLevel = wrapLevel;
    openNamed('WedDessUpView');
    observer.post(HOUSE_LEVEL_APPLIED);
  }
}

export const marriageTeQuanModel = new MarriageTeQuanModel();
