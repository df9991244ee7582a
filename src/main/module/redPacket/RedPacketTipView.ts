import { Module } from '#core/jumps/modules';
import type { Point } from '#engine';
import { app, MovieClip } from '#pub';
import { FallingTip } from '#common/notices/FallingTip';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

const ABOVE_BOTTOM = 450;

/** A round of red packets is on: one falls onto the main screen and leads there. */
export class RedPacketTipView extends View('RedPacketTipSkin', FallingTip) {
  protected override readonly swings = 7;

  override onOpen(): void {
    super.onOpen();
    MovieClip.addDisplayMc(this.grpEff, { url: 'welfare_hongbao' }, true);
  }

  protected get landing(): Point {
    return { x: Math.floor((app.stageWidth - this.width) / 2), y: app.stageHeight - ABOVE_BOTTOM };
  }
  /** The page takes the packet off the screen. */
  protected tapped(): void {
    linkModel.doLinkTo(Module.redPacket);
  }
}
