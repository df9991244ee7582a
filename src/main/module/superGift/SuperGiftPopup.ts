/*
 * Takes a module number, finds the bag behind it in `superGiftModel` and leads the player through
 * its states: pay while it is on sale, claim once it is bought, then see the stamp. The popup
 * holds on to the entry it found, and the model writes new states into that same object, so a
 * `SUPER_GIFTS_CHANGED` only needs a redraw. Paying closes the popup, while claiming leaves it
 * open.
 */
import type { Group, Img, Label, List } from '#engine';
import { fill, lanTxt, markup, MovieClip, observer, request } from '#pub';
import { PaySource } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { ScaleButton } from '#common/controls/ScaleButton';
import type { RewardFigure } from '#common/rewards/RewardFigure';
import { costs } from '#core/items/costs';
import { BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { priceText } from '#core/pay/offers';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { SUPER_GIFTS_CHANGED } from './events.ts';
import { BagState, type SuperGiftEntry, superGiftModel } from './SuperGiftModel.ts';

/** Sells a gift bag and claims it after the payment, in any layout with these parts. */
export class SuperGiftPopup extends Component {
  /**
   * The layout supplies these parts. `declare` makes them types only, so no field initialiser
   * overwrites them with undefined.
   */
  declare grp_dt: Group;
  declare grp_sw: Group;
  declare figure: RewardFigure;
  declare lblDes: Label;
  declare listRwd: List;
  declare btnBuy: ScaleButton;
  declare imgHas: Img;
  /** Kept after the model has removed the bag, so that a claimed bag still shows its stamp. */
  protected entry: SuperGiftEntry | undefined;

  override onOpen(moduleId = 0): void {
    superGiftModel.clickAlert = false;
    this.btnBuy.clk(this.buy, this);
    observer.on(SUPER_GIFTS_CHANGED, this.updateView, this);
    this.drawContent(moduleId);
  }

  protected drawContent(moduleId: number): void {
    if (moduleId <= 0) return;
    const entry = (this.entry = superGiftModel.getDataByModule(moduleId));
    if (!entry) {
      // A button without a bag behind it would only lead here again, so it is taken off the main
      // screen.
      observer.post(BUTTON_REMOVE, moduleId);
      return this.refuse();
    }
    superGiftModel.hideTips(entry.typeGroup);
    this.updateView();
    const { showRes, addEff = '', reward } = entry.cfg;
    this.figure.show(costs(reward)[0]);
    // `addEff` shows only together with `showRes`; without the latter neither clip appears.
    MovieClip.addDisplayMc(this.grp_dt, { url: addEff }, !!showRes && !!addEff);
    MovieClip.addDisplayMc(this.grp_sw, { url: showRes ?? '' }, !!showRes);
  }
  protected refuse(): void {
    ui.showMsg(lanTxt.k_204);
    this.close();
  }

  protected updateView(): void {
    const { entry } = this;
    if (!entry) {
      console.error('没有找到开启中的超级特惠礼包');
      return this.close();
    }
    const { state } = entry.info;
    const { msg, reward, rechargeId = 0 } = entry.cfg;
    this.lblDes.textFlow = markup(msg);
    this.listRwd.setDataArr(costs(reward));
    this.imgHas.visible = state === BagState.claimed;
    this.btnBuy.visible = this.btnBuy.showEffect = !this.imgHas.visible;
    this.btnBuy.label =
      state === BagState.bought ? lanTxt.k_197 : `${fill(lanTxt.k_126, priceText(rechargeId))}`;
  }

  /** Looks the bag up again, because it may have ended in the meantime. */
  private buy(): void {
    superGiftModel.clickAlert = true;
    const entry = superGiftModel.getDataById(this.entry?.cfg.id ?? 0);
    if (!entry) return this.refuse();
    const { info, cfg, isTime } = entry;
    if (info.state === BagState.bought) {
      // The 0 goes with a claim by hand, unlike the 1 that the model sends when a bought bag ends.
      // The popup stays open to show the stamp.
      request(6901).c_6902(cfg.id, 0);
      return;
    }
    if (info.state !== BagState.onSale) return;
    // An endless bag carries -1 as its time, which is no moment to pass on, so the payment gets no
    // end.
    const end = isTime ? undefined : info.time;
    ActivityUtils.callRechargePay(cfg.rechargeId ?? 0, PaySource.superGift, cfg.id, end);
    this.close();
  }

  override destroy(): void {
    this.entry = undefined;
    MovieClip.addDisplayMc(this.grp_dt, null, false);
    MovieClip.addDisplayMc(this.grp_sw, null, false);
  }
}
