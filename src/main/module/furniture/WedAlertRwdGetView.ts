import { type DisplayObject, type TouchEvent, Tween } from '#engine';
import { lanTxt, MovieClip, netSender } from '#pub';
import { GridType, gridModel } from '#core/items/GridModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { wedRoom } from '#module/house/WedRoomModel';

/** The steps of the opening animation: `at` is the start and `ms` the duration, in milliseconds. */
const Steps = {
  ground: { ms: 150 },
  glow: { at: 180 },
  cell: { at: 200, ms: 100 },
  close: { at: 240, ms: 300 },
} as const;
const [FLASH, GLOW] = ['us_yanhua', 'us_item_dk5'];

/** Shows a new piece of furniture, with a button to place it at once. */
export class WedAlertRwdGetView extends View('WedAlertRwdGetSkin') {
  /** No usual opening animation: the view has its own. */
  override anima = 0;

  private id = 0;

  override onOpen(id: number): void {
    this.id = id;
    const { imgBg, imgBg1, imgBg2, imgClose, scroller, mcGrp, rewardList } = this;
    const vo = gridModel.getGridVo(id, true, true, true, GridType.furniture);
    rewardList.setDataArr(vo ? [vo] : []);
    this.btnDress.clk(this.placeIt, this);
    rewardList.clk((tap: TouchEvent) => tap.stop(), this);
    // The layout has a "close" hint of its own, for popups without the usual one.
    imgClose.visible = !!this.showOpt.hideCloseImg;
    this.clk(() => this.close(), this);

    for (const ground of [imgBg, imgBg1, imgBg2]) {
      ground.scaleY = 0;
      Tween.get(ground).to({ scaleY: 1 }, Steps.ground.ms);
    }
    this.fadeIn(scroller, Steps.cell);
    this.fadeIn(imgClose, Steps.close);
    Tween.get(mcGrp)
      .wait(Steps.glow.at)
      .call(() => MovieClip.addDisplayMc(mcGrp, { url: GLOW, loopCnt: 0, pos: { x: 0, y: 0 } }, true))
      .wait(Steps.cell.at - Steps.glow.at)
      .call(() => MovieClip.get().playAndAdd(FLASH, 1, null, mcGrp));
  }
  private fadeIn(part: DisplayObject, { at, ms }: { readonly at: number; readonly ms: number }): void {
    part.alpha = 0;
    Tween.get(part).wait(at).to({ alpha: 1 }, ms);
  }

  /** The tap then also closes the popup, as any other one. */
  private placeIt(): void {
    netSender.c_9112(this.id, 0);
    ui.showMsg(lanTxt.k_294);
  }

  override destroy(): void {
    wedRoom.newBuyIds = 0;
    const { imgBg, imgBg1, imgBg2, imgClose, scroller, mcGrp } = this;
    for (const part of [imgBg, imgBg1, imgBg2, imgClose, scroller, mcGrp]) Tween.removeTweens(part);
    MovieClip.addDisplayMc(mcGrp, null, false);
  }
}
