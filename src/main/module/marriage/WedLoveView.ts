/*
 * Builds the couple's page from `wedModel` and opens the popups that belong to it. Opening wires
 * the buttons, draws both partners, ties red dots to the buttons and then listens for changes.
 * Only the gift button and the count of days are refreshed while the page is open; names, levels
 * and the wedding date are drawn once.
 */
import { NEXT_DAY } from '#core/events';
import { Module } from '#core/jumps/modules';
import { DateUtil, lanTxt, observer } from '#pub';
import { showInLine } from '#common/players/playerMarks';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { Celebration } from './Celebration.ts';
import { COUPLE_RECHARGE_CHANGED } from './events.ts';
import { ActiveRed } from './MarriageActiveModel.ts';
import { MarriageActiveView } from './MarriageActiveView.ts';
import { MarriageGiftView } from './MarriageGiftView.ts';
import { MarriageLoveInfoView } from './MarriageLoveInfoView.ts';
import { CoupleGiftRed, marriageRechargeModel } from './MarriageRechargeModel.ts';
import { MarriageRegardView } from './MarriageRegardView.ts';
import { REGARD_RED } from './MarriageXYModel.ts';
import { showSelf, showTarget } from './partner.ts';
import { WedBreakView } from './WedBreakView.ts';
import { wedModel, WedRed } from './WedModel.ts';
import { WedShowZfView } from './WedShowZfView.ts';

/** The page of a married couple: both partners, their days together, and the ways to gifts and achievements. */
export class WedLoveView extends View('WedLoveSkin') {
  private readonly petals = new Celebration('love_huaban');

  override onCreate(): void {
    this.btnCause.data = { name: lanTxt.k_84, img: 'la_hj_btn_yj_png' };
    this.btnGift.data = { name: lanTxt.k_149, img: 'hycj_icn_lalh_png' };
  }

  override onOpen(): void {
    this.lblInfo.textFlow = lanTxt.k_2384;
    // Without a partner the tap does nothing, as there would be nobody to part from.
    this.btnCause.clk(() => wedModel.target && ui.popup(WedBreakView), this);
    this.btnXinYi.clk(() => ui.popup(MarriageRegardView), this);
    this.btnAchieve.clk(() => ui.popup(MarriageActiveView), this);
    this.btnGift.clk(() => ui.popup(MarriageGiftView), this);
    this.btnZf.clk(this.showBlessings, this);
    this.lblInfo.clk(() => ui.popup(MarriageLoveInfoView), this);
    this.showCouple();
    showInLine(this.btnAchieve, false);
    // The petals fall only once the wedding has been held; for an engaged player `holdWedding` is
    // 0.
    if (wedModel.holdWedding) this.petals.play(this.boxMc);
    this.bindRedCtrl(CoupleGiftRed.any, this.btnGift);
    this.bindRedCtrl(ActiveRed.achievements, this.btnAchieve);
    this.bindRedCtrl(REGARD_RED, this.btnXinYi);
    this.bindRedCtrl(WedRed.blessings, this.btnZf);
    observer.on(COUPLE_RECHARGE_CHANGED, this.showGift, this);
    // The count of days depends on the server's time, so a page left open over the change of day
    // needs a new count.
    observer.on(NEXT_DAY, this.showDays, this);
    // The event reports only later changes, so the first state has to be drawn here.
    this.showGift();
  }
  override destroy(): void {
    this.petals.end();
  }

  private showCouple(): void {
    const { myRole, lblMyName, lblMyLvl, imgMySex, otherRole, lblOtherName, lblOtherLvl, imgOtherSex } = this;
    showSelf({ figure: myRole, name: lblMyName, level: lblMyLvl, sex: imgMySex });
    showTarget({ figure: otherRole, name: lblOtherName, level: lblOtherLvl, sex: imgOtherSex });
    this.lblTime.textFlow = DateUtil.getTimeStrByYMD(wedModel.marryTime, lanTxt.k_2350);
    this.showDays();
  }
  private showDays(): void {
    this.lblDays.text = DateUtil.passDay(wedModel.marryTime, svrTmModel.serverTime) + lanTxt.k_258;
  }
  /**
   * The button stays while a gift is unclaimed, even one whose recharge isn't reached yet. With
   * gifts 1, 2 and 3 and a `recList` of 1 and 3, gift 2 keeps it shown; claiming that one removes
   * it.
   */
  private showGift(): void {
    showInLine(this.btnGift, marriageRechargeModel.checkIsShow());
  }
  /**
   * Opening the blessings counts as seeing them, so the red dot is cleared first. A later message
   * 8525 with `isNew` sets it again.
   */
  private showBlessings(): void {
    wedModel.clearBlessingRed();
    ui.popup(WedShowZfView);
  }
}

// Runs when this module is loaded, so it must be imported before anything links to the page.
linkModel.register(Module.marriedLife, { openView: WedLoveView });
