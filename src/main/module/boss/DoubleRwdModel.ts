import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { DOUBLE_REWARD_CHANGED } from './events.ts';

/** Whether the player spends two challenges on one fight, for double rewards. */
export class DoubleRwdModel extends BaseModel {
  world = false;

  n_2443({ world }: Msg<2443>): void {
    this.world = !!world;
    observer.post(DOUBLE_REWARD_CHANGED);
  }
}

export const doubleRwdModel = new DoubleRwdModel();
