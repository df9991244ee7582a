import { Module } from '#core/jumps/modules';
import { AppConfig, observer } from '#pub';
import type { RoseRecord } from '#protocol/marriage';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { COUPLE_RECHARGE_CHANGED } from './events.ts';
import { type CoupleGiftRow } from './tables.ts';
import { wedModel } from './WedModel.ts';

/** Red dots: `any` for all gifts together, `one` for a single gift, whose id is the parameter. */
export const CoupleGiftRed = { any: 365, one: 370 } as const;

/** The recharges of a couple with the gifts for them, and the log of roses. */
export class MarriageRechargeModel extends BaseModel {
  recharge = 0;
  /** The rows of claimed gifts. */
  recList: readonly number[] = [];
  records: readonly RoseRecord[] = [];

  override bindRedCheck(): void {
    redMgr.bindCheck(CoupleGiftRed.any, [COUPLE_RECHARGE_CHANGED], () => this.totalMarriageRechargeRed());
    redMgr.bindCheck(CoupleGiftRed.one, [COUPLE_RECHARGE_CHANGED], (id?: number) =>
      this.getSinglerRechargeRed(id),
    );
  }

  isClaimed(id: number): boolean {
    return this.recList.includes(id);
  }
  private canClaim(row: CoupleGiftRow | undefined): boolean {
    return !!row && !this.isClaimed(row.id) && row.needNumber <= this.recharge;
  }
  /** Whether a gift is left. Where payments are hidden, there are no gifts. */
  checkIsShow(): boolean {
    return !AppConfig.iosHide && config.marriageRechargeAcc.list.some(({ id }) => !this.isClaimed(id));
  }
  totalMarriageRechargeRed(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.marriage) || !wedModel.target) return false;
    return config.marriageRechargeAcc.list.some((row) => this.canClaim(row));
  }
  getSinglerRechargeRed(id?: number): boolean {
    return !!id && this.canClaim(config.marriageRechargeAcc.get(id));
  }

  n_8568({ recharge, recList }: Msg<8568>): void {
    this.recharge = recharge || 0;
    this.recList = recList ?? [];
    observer.post(COUPLE_RECHARGE_CHANGED);
  }
  n_8578({ records }: Msg<8578>): void {
    this.records = records ?? [];
  }
}

export const marriageRechargeModel = new MarriageRechargeModel();
