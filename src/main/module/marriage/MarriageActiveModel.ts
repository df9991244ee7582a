/*
 * Keeps a couple's progress per achievement type and the ids of claimed rows, and derives from
 * them what the list shows and whether its red dot is on. Message 8560 replaces both, 8561 updates
 * one type's progress and 8563 replaces the claimed ids. Each handler stores its data before it
 * posts an event, because the listeners read the model again.
 */
import { observer } from '#pub';
import type { WedRate } from '#protocol/marriage';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ACHIEVEMENT_CLAIMED, ACHIEVEMENTS_CHANGED } from './events.ts';
import { CoupleGiftRed } from './MarriageRechargeModel.ts';
import type { CoupleAchievementRow } from './tables.ts';

export const ActiveRed = { achievements: 364, life: 368 } as const;

export interface CoupleAchievement {
  readonly cfg: CoupleAchievementRow;
  /** 1 once the goal is reached, else 0. */
  readonly status: number;
  readonly value: number;
  readonly type: number;
}

/** The achievements of a couple. Each type shows one achievement at a time. */
export class MarriageActiveModel extends BaseModel {
  rates: WedRate[] = [];
  /** The rows of claimed achievements. */
  recList: readonly number[] = [];

  override bindRedCheck(): void {
    redMgr.bindCheck(ActiveRed.life, [CoupleGiftRed.any]);
    // Both events matter: progress can complete a goal, and a claim can turn the dot off or bring
    // up the next row.
    redMgr.bindCheck(ActiveRed.achievements, [ACHIEVEMENTS_CHANGED, ACHIEVEMENT_CLAIMED], () =>
      this.totalMarriageActiveTaskRed(),
    );
  }

  /** The first achievement of the type that isn't claimed yet; after all were claimed, the last one. */
  findCfgByType(type: number): CoupleAchievementRow | undefined {
    // The order of the table decides which row comes next: with rows 1, 2, 3 and 1 claimed, the
    // result is 2. A type without rows gives undefined.
    const rows = config.marriageActive.getCfgListByProp('type', type);
    return rows?.find(({ id }) => !this.recList.includes(id)) ?? rows?.at(-1);
  }
  getAchieveInfoByType(type: number): WedRate | undefined {
    return this.rates.find(({ key }) => key === type);
  }
  getAchieveList(): CoupleAchievement[] {
    // A type that has no row in the table is left out of the list.
    return this.rates.flatMap(({ key, value }) => {
      const cfg = this.findCfgByType(key);
      return cfg ? [{ cfg, status: Number(value >= cfg.need), value, type: key }] : [];
    });
  }
  checkAllGet(): boolean {
    return config.marriageActive.list.every(({ id }) => this.recList.includes(id));
  }
  totalMarriageActiveTaskRed(): boolean {
    // Once a type is fully claimed, its last row stays in the list with status 1, so the claimed
    // ids must be checked too.
    return this.getAchieveList().some(({ cfg, status }) => status === 1 && !this.recList.includes(cfg.id));
  }

  n_8560({ rates, recList }: Msg<8560>): void {
    this.rates = rates ?? [];
    this.recList = recList ?? [];
    observer.post(ACHIEVEMENTS_CHANGED);
  }
  n_8561({ rate }: Msg<8561>): void {
    // The entry is changed in place; a type that 8560 didn't bring is ignored.
    const known = rate && this.getAchieveInfoByType(rate.key);
    if (known) known.value = rate.value;
    observer.post(ACHIEVEMENTS_CHANGED);
  }
  n_8563({ recList }: Msg<8563>): void {
    this.recList = recList ?? [];
    observer.post(ACHIEVEMENT_CLAIMED);
  }
}

export const marriageActiveModel = new MarriageActiveModel();
