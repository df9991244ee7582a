import type { HouseBossInfo } from '#protocol/houseBoss';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { HOUSE_BOSS_CHANGED, HOUSE_BOSS_HURT } from './events.ts';

/** The boss of the house that is shown. */
export class WedBossModel extends BaseModel {
  /** Whose house it is. */
  basePlayerId = 0;
  isBossOpen = false;
  bossHp = 0;
  /** Server time from which a fallen one may return. */
  bossAliveTime = 0;

  show(ownerId: number, { isBossOpen, bossHp, bossAliveTime }: HouseBossInfo): void {
    this.basePlayerId = ownerId;
    this.isBossOpen = isBossOpen === 1;
    Object.assign(this, { bossHp, bossAliveTime });
    observer.post(HOUSE_BOSS_CHANGED);
  }
  hurt({ bossHp, bossAliveTime }: HouseBossInfo): void {
    Object.assign(this, { bossHp, bossAliveTime });
    observer.post(HOUSE_BOSS_HURT);
  }
}

export const wedBossModel = new WedBossModel();
