/*
 * Offers the player the first wing and claims it, or leads to the recharge while the wing still
 * has to be waited for. mustWait() is asked afresh at opening, after a recharge, at a tap and
 * after closing, so the countdown on the button is mere display and a tap goes by the time at
 * which it happens. Once the window has closed during the wing's quest, a WingFlyView shows on
 * which tab the wing is found.
 */
import { Module } from '#core/jumps/modules';
import { callPlt, CDUtil, DateUtil, lanTxt, loopMgr, netSender, observer, StringUtil } from '#pub';
import { RECHARGE_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { rechargeModel } from '#core/pay/RechargeModel';
import { commonNum, type Pair, tableOf } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { sendSurely } from '#core/util/sendSurely';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { taskModel } from '#module/quest/TaskModel';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { WingFlyView } from '../fly/WingFlyView.ts';
import { giftWingId, ROLE_TAB, showGiftWing } from '../parts.ts';
import { AutoChoice, IDLE } from './AutoChoice.ts';

/**
 * A key into the common table, whose entry holds seconds: an entry of 600 would free the wing
 * 600,000 ms after relicTime.
 */
const FREE_AFTER = 2008;
/** Channels that don't let a recharge be advertised here. */
const NO_HINT: readonly number[] = [7, 8, 9, 27];

/** Milliseconds until the wing is free. */
const timeLeft = (): number => taskModel.relicTime + 1000 * commonNum(FREE_AFTER) - svrTmModel.serverTime;
const mustWait = (): boolean => !rechargeModel.firstTime && timeLeft() >= 0;

/** The first wing. It is free after some time, or at once for players who have recharged. */
export class WingActPalView extends View('WingActPalSkin') {
  private readonly auto = new AutoChoice();

  override onOpen(): void {
    const { btnGet, lbl_des } = this;
    btnGet.clk(this.btnClick, this);
    this.lbl_lookProp.textFlow = lanTxt.k_2285;
    this.lbl_lookProp.clk(this.showProps, this);
    showGiftWing(this.grp_wing);
    observer.on(RECHARGE_CHANGED, () => mustWait() || this.showFree(), this);
    // The free state comes first, as showFree() removes the countdown and hides the hint that the
    // waiting branch below sets up.
    this.showFree();
    if (mustWait()) {
      lbl_des.visible = !NO_HINT.includes(Number(callPlt('pid')));
      CDUtil.ins.addTxt(btnGet.labelDisplay, Math.floor(timeLeft() / 1000), this.showFree, this);
    } else if (!rechargeModel.firstTime) {
      // Time has run out without a recharge, so the button presses itself after a while. Players
      // who have recharged get no such countdown and tap themselves.
      const choose = (): void => this.btnClick();
      this.auto.start({ ...IDLE, text: lanTxt.k_302, show: (text) => (btnGet.label = text), choose });
    }
  }
  private showFree(): void {
    CDUtil.ins.remove(this.btnGet.labelDisplay!);
    this.btnGet.label = lanTxt.k_197;
    this.lbl_des.visible = false;
  }

  private btnClick(): void {
    if (mustWait()) return void linkModel.doLinkTo(Module.firstPurchase);
    sendSurely(() => netSender.c_1803(giftWingId()));
    this.close();
  }

  private showProps(): void {
    const row = tableOf('wingStar')?.getCfgByProp('wingId', giftWingId());
    const [cost] = (row?.['cost'] ?? []) as readonly Pair[];
    if (cost) openNamed('ActivityDressShowView', { params: [String(cost.key)] });
  }

  override onClose(): void {
    // By the next frame this window has closed, so it doesn't itself count as an open screen in
    // showWhereItWaits().
    if (taskModel.row?.menuId === Module.firstWing) loopMgr.doNextFrame(showWhereItWaits, null);
  }
  override destroy(): void {
    this.auto.stop();
    uiAvatarMgr.rmv(this.grp_wing);
    CDUtil.ins.remove(this.btnGet.labelDisplay!);
  }
}

/** During the quest the wing flies to the tab where the player will find it, unless another screen is open. */
function showWhereItWaits(): void {
  if (!ui.isAllPnlClose()) return;
  const text = mustWait()
    ? StringUtil.substitute(lanTxt.noviceWingLater, DateUtil.getTmStr(timeLeft() / 1000))
    : '';
  WingFlyView.show('xshy_txt_shzy_png', ROLE_TAB, text);
}
