import { Module } from '#core/jumps/modules';
import type { Point } from '#engine';
import { app, loopMgr, MovieClip, observer } from '#pub';
import { FallingTip } from '#common/notices/FallingTip';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TIPS_CHANGED } from '#module/main/events';

const ABOVE_BOTTOM = 450;
/** The width of the main screen's buttons at the left edge. */
const LEFT_BUTTONS = 84;

/** A red packet that falls onto the main screen. A tap opens the page of the red packets. */
export class RedPacketTipView extends View('RedPacketTipSkin', FallingTip) {
  protected override readonly swings = 7;

  override onOpen(): void {
    super.onOpen();
    MovieClip.addDisplayMc(this.grpEff, { url: 'welfare_hongbao' }, true);
    // The row of tips only has its new size in the next frame.
    observer.on(TIPS_CHANGED, () => loopMgr.doNextFrame(this.onStageResize, this), this);
  }

  /** Lands in the middle, or beside the row of small tips, so that the hero stays visible. */
  protected get landing(): Point {
    const { width, height } = this;
    const tips = ui.getViewByName('MainCenterLittleView');
    const beside = tips?.stage && tips.visible ? tips.x - width : 0;
    if (beside >= LEFT_BUTTONS) return { x: beside, y: tips!.y + tips!.height - height };
    return { x: Math.floor((app.stageWidth - width) / 2), y: app.stageHeight - ABOVE_BOTTOM };
  }
  /** The page removes the packet when it opens. */
  protected tapped(): void {
    linkModel.doLinkTo(Module.redPacket);
  }
}
