import { Module } from '#core/jumps/modules';
import type { Point } from '#engine';
import { app, loopMgr, MovieClip, observer } from '#pub';
import { FallingTip } from '#common/notices/FallingTip';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TIPS_CHANGED } from '#module/main/events';

const ABOVE_BOTTOM = 450;
/** The main screen has buttons up to here. */
const BUTTONS_AT_LEFT = 84;

/** A round of red packets is on: one falls onto the main screen and leads there. */
export class RedPacketTipView extends View('RedPacketTipSkin', FallingTip) {
  protected override readonly swings = 7;

  override onOpen(): void {
    super.onOpen();
    MovieClip.addDisplayMc(this.grpEff, { url: 'welfare_hongbao' }, true);
    // The row has to draw itself first.
    observer.on(TIPS_CHANGED, () => loopMgr.doNextFrame(this.onStageResize, this), this);
  }

  /** In the middle, or beside the row of tips, so that together they don't cover the field below the hero. */
  protected get landing(): Point {
    const { width, height } = this;
    const tips = ui.getViewByName('MainCenterLittleView');
    const beside = tips?.stage && tips.visible ? tips.x - width : 0;
    if (beside >= BUTTONS_AT_LEFT) return { x: beside, y: tips!.y + tips!.height - height };
    return { x: Math.floor((app.stageWidth - width) / 2), y: app.stageHeight - ABOVE_BOTTOM };
  }
  /** The page takes the packet off the screen. */
  protected tapped(): void {
    linkModel.doLinkTo(Module.redPacket);
  }
}
