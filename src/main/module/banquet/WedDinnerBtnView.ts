/*
 * Switches the house screen between a button for preparing a banquet and a group that shows the
 * running one. What is visible follows wedDinnerModel, read anew on opening and on each
 * BANQUET_CHANGED. Both parts share one click handler, which decides by the model's state at that
 * moment. When the countdown runs out, the model ends the banquet locally.
 */
import { observer } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HouseRed } from '#module/house/WedRoomModel';
import { iconOf, nameOf } from './banquetLook.ts';
import { BANQUET_CHANGED } from './events.ts';
import { WedDinnerLookingView } from './WedDinnerLookingView.ts';
import { wedDinnerModel } from './WedDinnerModel.ts';
import { WedNewDinnerOpenView } from './WedNewDinnerOpenView.ts';

const LIGHT = 'xw_icon';

/** The banquet's button on the screen of the house. It shows the present banquet, or opens the preparation of one. */
export class WedDinnerBtnView extends View('WedDinnerBtnSkin') {
  override onOpen(): void {
    this.btnOpen.clk(this.go, this);
    this.grpIng.clk(this.go, this);
    this.bindRedCtrl(HouseRed.banquet, this.btnOpen);
    for (const ctrl of [this.grpEff, this.grpIngEff])
      this.bindRedCtrl(HouseRed.banquet, { ctrl, eff: LIGHT });
    observer.on(BANQUET_CHANGED, this.setDataInfo, this);
    this.setDataInfo();
  }

  setDataInfo(): void {
    const { isInBanquet, banquetLv, endTime } = wedDinnerModel;
    const isRunning = isInBanquet === 1;
    this.grpIng.visible = isRunning;
    this.btnOpen.visible = this.grpEff.visible = !isRunning;
    if (!isRunning) return;
    this.imgName.source = nameOf(banquetLv);
    this.imgIcon.source = iconOf(banquetLv);
    // The callback keeps the end time that this countdown was started for, so that timeIsUp can
    // tell it from that of a later banquet.
    countDownTo(this.lblTime, endTime, '', () => this.timeIsUp(endTime));
  }
  private timeIsUp(endTime: number): void {
    // The server may have ended this banquet already, and another one may have begun.
    if (!wedDinnerModel.isInBanquet || wedDinnerModel.endTime !== endTime) return;
    wedDinnerModel.end();
    // end() posts BANQUET_ENDED, not the BANQUET_CHANGED heard here, so the view has to refresh
    // itself.
    this.setDataInfo();
  }

  private go(): void {
    if (wedDinnerModel.isInBanquet) ui.popup(WedDinnerLookingView);
    else if (wedDinnerModel.checkDinnerOpen()) ui.popup(WedNewDinnerOpenView);
  }
}
