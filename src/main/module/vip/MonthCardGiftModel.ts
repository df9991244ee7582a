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
/** Constants: the gift as "item,count", and the goddesses who are recommended beside it. */
const [REWARD, COMPANIONS] = [6053, 6054];

/** The month card's offer for new roles: who buys the card in a role's first days also gets a goddess. */
export class MonthCardGiftModel extends BaseModel {
  /** 1 once the goddess is claimed. */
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

  /** Milliseconds until the end of the last day on which the module is open for this role. */
  getLeftTm(): number {
    const lastDay = config.menu.get(Module.monthCardGift)?.openParam?.find(({ key }) => key === 'MAXROLEDAY');
    if (!lastDay) return 0;
    const end = DateUtil.getStartTime(userModel.createTime) + Number(lastDay.value) * DateUtil.PerDay_MS;
    return Math.max(0, end - svrTmModel.serverTime);
  }

  /** Id of the goddess in the gift; 0 without one. */
  getRwdShowId(): number {
    return config.goddessMaterial.get(common(REWARD).split(',')[0])?.goddessId ?? 0;
  }
  getRecommendSquadList(): string[] {
    return common(COMPANIONS).split(',');
  }
}

export const monthCardGiftModel = new MonthCardGiftModel();
