import { Module } from '#core/jumps/modules';
import { DateUtil, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { common, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { CARDS_CHANGED, MONTH_GIFT_CHANGED } from './events.ts';
import { monthCardModel } from './MonthCardModel.ts';

export const MONTH_GIFT_RED = 406;
/** Constants: the gift as "item,count", and the goddesses who go well with it. */
const [REWARD, COMPANIONS] = [6053, 6054];

/** In a role's first days the month card comes with a goddess. */
export class MonthCardGiftModel extends BaseModel {
  /** 1 once she is claimed. */
  isRec = 0;

  override bindRedCheck(): void {
    redMgr.bindCheck(MONTH_GIFT_RED, [MONTH_GIFT_CHANGED, CARDS_CHANGED], () => this.canClaim);
  }

  n_3930({ isRec }: Msg<3930>): void {
    this.isRec = isRec ?? 0;
    observer.post(MONTH_GIFT_CHANGED);
  }

  get canClaim(): boolean {
    return !this.isRec && monthCardModel.isMonthCard;
  }

  /** Milliseconds until the offer ends, which is with the role's last day in which the module is open. */
  getLeftTm(): number {
    const lastDay = config.menu.get(Module.monthCardGift)?.openParam?.find(({ key }) => key === 'MAXROLEDAY');
    if (!lastDay) return 0;
    const end = DateUtil.getStartTime(userModel.createTime) + Number(lastDay.value) * DateUtil.PerDay_MS;
    return Math.max(0, end - svrTmModel.serverTime);
  }

  /** The goddess of the gift; 0 where it is none. */
  getRwdShowId(): number {
    return config.goddessMaterial.get(common(REWARD).split(',')[0])?.goddessId ?? 0;
  }
  getRecommendSquadList(): string[] {
    return common(COMPANIONS).split(',');
  }
}

export const monthCardGiftModel = new MonthCardGiftModel();
