import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { conditionValues } from '#core/conditions/conditionValues';
import { TOWER_FLOOR_CHANGED } from './events.ts';

/** The rune tower. */
export class TowerModel extends BaseModel {
  /** The highest floor cleared; 0 before the first one. */
  curLvl = 0;

  n_2706({ curLvl }: Msg<2706>): void {
    this.curLvl = curLvl;
    observer.post(TOWER_FLOOR_CHANGED);
  }
}

export const towerModel = new TowerModel();
conditionValues.add('TOWER', () => towerModel.curLvl);
