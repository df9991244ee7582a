/*
 * Shows the wing skins as a wardrobe page, with power, attributes, look and next step of the
 * selected one. Opening binds the buttons and events before `begin` fills the page. WING_CHANGED
 * redraws the whole selection, while changes to items or recharges redraw only the step. Buttons
 * send requests and change nothing here; the view follows when the model posts its event.
 */
import { Module } from '#core/jumps/modules';
import { CDUtil, lanTxt, observer, purchase } from '#pub';
import { COMBAT_DETAIL } from '#common/attributes/CombatModuleView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { WardrobePage } from '#common/appearance/WardrobePage';
import { ITEMS_CHANGED, RECHARGE_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { WING_CHANGED } from './events.ts';
import { waitEndOf } from './giftWing.ts';
import { WingRed } from './tables.ts';
import type { TypeWing } from './TypeWing.ts';
import { isWorn, lookOfWing, toggleWear, WEAR_ICONS } from './wearing.ts';
import { wingModel } from './WingModel.ts';
import { WingPropView } from './WingPropView.ts';

/** The wing skins. The player can activate, raise and wear them. */
export class DressWingView extends View('DressWingSkin', WardrobePage) {
  override onOpen(): void {
    this.btnWear.clk(this.wear, this);
    this.btnUp.clk(this.raise, this);
    this.btnVip.clk(() => linkModel.doLinkTo(Module.vip), this);
    this.combatView.on(COMBAT_DETAIL, () => ui.popup(WingPropView), this);
    observer.on(WING_CHANGED, () => this.showChosen(true), this);
    // Items and recharges affect only the cost and the waiting, so the look and attributes needn't
    // be drawn again.
    for (const event of [ITEMS_CHANGED, RECHARGE_CHANGED]) observer.on(event, this.showStep, this);
    this.begin(wingModel.wingCfgList);
  }

  /** The selected skin. */
  private get wing(): TypeWing | undefined {
    return this.chosen as TypeWing | undefined;
  }

  protected override showChosen(isChange: boolean): void {
    const { wing } = this;
    if (!wing) return;
    const { id, cfg, hasActive, myStar } = wing;
    // At star 3 this compares stars 3 and 4. Before activation both sides are star 1, so no gain
    // is shown.
    const props = PropUtil.getPropVos(wing.propsAt(myStar || 1), wing.propsAt(myStar + 1));
    this.showHead(cfg, myStar || undefined, wingModel.getWingPower(id));
    // Activation brings star 1 and so doesn't count as a raise.
    this.showProps(props, isChange && myStar > 1, hasActive ? undefined : wingModel.getNoWingPower(id));
    this.showWear(hasActive, isWorn(id), WEAR_ICONS);
    this.grpRole.showLook(lookOfWing(id));
    this.showStep();
  }

  /**
   * Shows the cost of activation or next star. While the player can't pay, the button leads to what he lacks. While he
   * has to wait for a free skin, a countdown takes the place of the button.
   */
  private showStep(): void {
    const { wing, btnUp, cost, lbl_time } = this;
    if (!wing) return;
    const { id, hasActive, canPay, nextCost } = wing;
    const waitEnd = hasActive ? undefined : waitEndOf(id);
    const isWaiting = waitEnd !== undefined;
    this.grpMax.visible = hasActive && wing.isMax;
    this.grpVip.visible = lbl_time.visible = isWaiting;
    btnUp.visible = !isWaiting && !this.grpMax.visible;
    btnUp.showEffect = btnUp.visible && canPay;
    if (canPay) btnUp.label = hasActive ? lanTxt.k_1053 : lanTxt.k_167;
    else btnUp.label = lanTxt.k_1124;
    cost.setData(nextCost);
    // The cost is hidden while the player can't pay, and also for a step whose first item costs
    // nothing.
    cost.visible = btnUp.showEffect && !!nextCost[0]?.value;
    if (isWaiting) countDownTo(lbl_time, waitEnd, lanTxt.wingGiftWait, () => this.waitEnded());
    else CDUtil.ins.remove(lbl_time);
  }
  private waitEnded(): void {
    // The end of a wait is none of the events to which these red points are bound, so they are
    // reset by hand.
    for (const key of [WingRed.skin, WingRed.skins]) redMgr.resetRed(key);
    this.showStep();
  }

  private wear(): void {
    if (this.wing?.hasActive) toggleWear(this.wing.id);
  }
  private raise(): void {
    const { wing } = this;
    if (!wing || !ComUtil.checkItemIsEnough(wing.nextCost)) return;
    // Activation and a further star are separate requests, told apart by whether the skin is
    // owned.
    if (wing.hasActive) purchase(1802).c_1804(wing.id);
    else purchase(1802).c_1803(wing.id);
  }
}

linkModel.register(Module.wingSkin, { openView: DressWingView });
