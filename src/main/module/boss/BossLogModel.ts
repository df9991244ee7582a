import { observer } from '#pub';
import type { BossDamage, BossDrop, BossKill, BossLoot } from '#protocol/boss';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { BOSS_LOGS_CHANGED } from './events.ts';

/** The last answers to the screens that list what has happened at the bosses. */
export class BossLogModel extends BaseModel {
  /** These two are about the boss that was last asked for. */
  kills: readonly BossKill[] = [];
  contestants: readonly BossDamage[] = [];
  drops: readonly BossDrop[] = [];
  loots: readonly BossLoot[] = [];

  n_2427({ kills }: Msg<2427>): void {
    this.kills = kills ?? [];
    observer.post(BOSS_LOGS_CHANGED);
  }
  n_2431({ drops }: Msg<2431>): void {
    this.drops = drops ?? [];
    observer.post(BOSS_LOGS_CHANGED);
  }
  n_2436({ loots }: Msg<2436>): void {
    this.loots = loots ?? [];
    observer.post(BOSS_LOGS_CHANGED);
  }
  n_2441({ ranks }: Msg<2441>): void {
    this.contestants = ranks ?? [];
    observer.post(BOSS_LOGS_CHANGED);
  }

  /** Another boss is looked at. */
  forgetBoss(): void {
    this.kills = this.contestants = [];
  }
}

export const bossLogModel = new BossLogModel();
