/*
 * Draws one button of the overflow list with its icon, name, countdown and red dot, and opens its
 * target when tapped. The button's data may bring its own handlers for a tap and for the end of
 * its time.
 */
import { Module } from '#core/jumps/modules';
import { CDUtil } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { buttonTraits, type MainButton } from '#core/mainScreen/buttons';
import { showCountdown } from './countdown.ts';

/** A button that found no room in the top area. */
export class MainMoreBtnRender extends Row('MainMoreBtnRenderSkin')<MainButton> {
  override onToStage(): void {
    this.clk(this.open, this);
  }

  protected override dataChanged(): void {
    const { data, imgIcon, lblName, lblTm } = this;
    const { moduleId, cfg } = data;
    lblName.text = cfg.name;
    // The button's own icon comes first, then the configured one, then one named after the
    // module's id.
    imgIcon.source = buttonTraits.get(moduleId)?.icon?.() || ResNameUtil.getBtnIcon(cfg.resIcon || moduleId);
    showCountdown(lblTm, data, this.timeOver, this);
    const { key, params = [] } = linkModel.bindMainButtonRed(moduleId);
    this.bindRedCtrl(key, { ctrl: this, pos: { right: 9, top: 4 } }, ...params);
  }
  private timeOver(): void {
    const { moduleId, tmInfo } = this.data;
    // The end of the wing task's time opens a popup, which would cover what the player is looking at.
    if (moduleId !== Module.wingTask || ui.isAllPnlClose()) tmInfo?.callBack?.exec();
    // Draws the countdown again with an empty handler, so the end of the time can't run the
    // callback a second time from here.
    showCountdown(this.lblTm, this.data, () => {}, this);
  }
  override destroy(): void {
    CDUtil.ins.remove(this.lblTm);
  }

  private open(): void {
    const { moduleId, tmInfo } = this.data;
    // The list closes first, so that it doesn't lie over what the button opens.
    ui.closeByName('MainMoreBtnView');
    if (tmInfo?.clkCallBack) tmInfo.clkCallBack.exec();
    else linkModel.linkModuleByRed(moduleId);
  }
}
