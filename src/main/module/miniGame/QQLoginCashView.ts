/*
 * Shows the cash packet of `QQMiniModel`: a cell for each day, the money that is left and a
 * countdown to the end. Opening dresses the cells and starts the countdown once, while `draw` runs
 * at opening and again on each `CASH_PACKET_CHANGED`. Taps go to the model, whose answer comes
 * back through that event, so the view changes no amounts itself.
 */
import { Module } from '#core/jumps/modules';
import { DateUtil, fill, lanTxt, markup, observer } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CASH_PACKET_CHANGED } from './events.ts';
import { CASH_DAYS, QQMiniModel } from './QQMiniModel.ts';

/**
 * Seven days in milliseconds: 7 × 86,400,000.
 */
const PERIOD = 604_800_000;
const yuan = (cents: number): string => (cents / 100).toFixed(2);

/** One of the seven days. */
export class QQLoginItemView extends View('QQLoginItemSkin') {}

/** Money for the first seven days. */
export class QQLoginCashView extends View('QQLoginCashSkin') {
  /** The midnight before the last claim. */
  private lastClaimDay = 0;

  override onOpen(): void {
    this.txtRule.textFlow = markup(lanTxt.k_1568);
    this.txtRule.clk(() => openNamed('ExplainPlayView', { params: [Module.cashPacket] }), this);
    this.btnGet.clk(() => void QQMiniModel.ins?.getCash(), this);
    this.days.forEach((item, i) => this.dressDay(item, i + 1));
    this.countDown();
    observer.on(CASH_PACKET_CHANGED, this.draw, this, true);
  }

  private get days(): readonly QQLoginItemView[] {
    return [this.c1, this.c2, this.c3, this.c4, this.c5, this.c6, this.c7].slice(0, CASH_DAYS);
  }
  private get rewardDay(): number {
    return QQMiniModel.ins?.redPacketInfo?.rewardDay ?? 0;
  }

  private dressDay(item: QQLoginItemView, day: number): void {
    const { canCash, max = 0 } = config.cash?.get(day) ?? {};
    item.name = String(day);
    item.imgDay.source = `dlhb_txt_ld${day}t_png`;
    item.imgKtx.visible = !!canCash;
    item.txtMax.textFlow = fill(lanTxt.k_1570, max / 100);
    item.clk(() => this.claim(day), this);
  }

  private countDown(): void {
    const { txtRemainDay } = this;
    const startTime = QQMiniModel.ins?.redPacketInfo?.startTime ?? 0;
    const ended = (): void => void (txtRemainDay.text = lanTxt.k_1393);
    // Counted from the midnight of the first day, so a packet begun at 15:00 on the 1st ends as
    // the 8th begins.
    countDownTo(txtRemainDay, DateUtil.getStartTime(startTime) + PERIOD, lanTxt.k_1609, ended);
  }

  private draw(): void {
    const { lastRewardTime = 0, leftRMB = 0 } = QQMiniModel.ins?.redPacketInfo ?? {};
    const { rewardDay } = this;
    this.txtTotalDay.textFlow = fill(lanTxt.k_1613, rewardDay);
    this.txtRmb.textFlow = fill(lanTxt.k_506, yuan(leftRMB));
    this.btnGet.enabled = leftRMB > 0;
    this.days.forEach((item, i) => {
      // `i` starts at 0 and `rewardDay` counts claimed days. With `rewardDay` 1, the cell of day 2
      // is selected and that of day 1 is masked.
      item.imgSelected.visible = i === rewardDay;
      item.imgMask.visible = item.imgYgf.visible = i < rewardDay;
    });
    this.lastClaimDay = DateUtil.getStartTime(lastRewardTime);
  }

  /**
   * Days are claimed in order and one per calendar day. With `rewardDay` 1, day 1 gives the first
   * message and day 3 the second; day 2 is asked for unless the last claim was made today by the
   * server's clock.
   */
  private claim(day: number): void {
    const next = this.rewardDay + 1;
    if (day < next) return ui.showMsg(lanTxt.k_1607);
    const hasToday = this.lastClaimDay === DateUtil.getStartTime(svrTmModel.serverTime);
    if (day > next || hasToday) return ui.showMsg(lanTxt.k_1598);
    void QQMiniModel.ins?.getRedPacket(day);
  }
}

linkModel.register(Module.cashPacket, { openView: QQLoginCashView, openType: 1 });
