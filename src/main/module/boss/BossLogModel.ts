import { observer } from '#pub';
import type { BossDamage, BossDrop, BossKill, BossLoot } from '#protocol/boss';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { BOSS_LOGS_CHANGED } from './events.ts';

/** The server's latest lists of kills, contestants, rare drops and bosses that were taken from the player. */
export class BossLogModel extends BaseModel {
  /** Kills and contestants of the boss that was last asked for. */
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

  /** Call this before requesting the log of another boss, so that the old log doesn't show until the answer comes. */
  forgetBoss(): void {
    this.kills = this.contestants = [];
  }
}

export const bossLogModel = new BossLogModel();
