/*
 * Draws one card of the pack carousel: price, limit, contents and a large floating picture or
 * figure. The view's owner hands in a pack through setGiftData, which stores it for a later tap on
 * the button and redraws the whole card. The card doesn't listen for changes itself, so fresh data
 * has to be handed in again after each change.
 */
import { Tween } from '#engine';
import { fill, lanTxt, purchase } from '#pub';
import { appearances } from '#common/appearance/appearances';
import { gridModel, GridType, type GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import type { VipGift } from './VipModel.ts';

/** The large picture floats up and down between these heights. */
const FLOAT = { low: 110, high: 102, ms: 1000 };
const WING_SCALE = 0.6;

/** The card with the pack of one VIP level. */
export class VipGiftPacRderView extends View('VipGiftPacRderSkin') {
  /** The position of the card's pack in the list. */
  idx = 0;
  private gift: VipGift | undefined;

  override onOpen(): void {
    const { imgBig } = this;
    this.btnBuy.clk(this.buy, this);
    // Clears a loop that may still be running, so that two never move the picture at once. One
    // round, from 110 to 102 and back, takes two seconds.
    Tween.removeTweens(imgBig);
    imgBig.y = FLOAT.low;
    Tween.get(imgBig, { loop: true }).to({ y: FLOAT.high }, FLOAT.ms).to({ y: FLOAT.low }, FLOAT.ms);
  }
  override destroy(): void {
    Tween.removeTweens(this.imgBig);
    uiAvatarMgr.rmv(this.grpAvatar);
  }

  /** Cards at the sides are dimmed, and their buttons can't be tapped. */
  get dimmed(): boolean {
    return this.imgDim.visible;
  }
  /**
   * Blocks the children alone, since VipTeGiftView still needs taps on a side card itself to turn
   * to it.
   */
  set dimmed(v: boolean) {
    this.imgDim.visible = v;
    this.touchChildren = !v;
  }

  setGiftData(gift: VipGift): void {
    const { cfg, isGet, isBo } = (this.gift = gift);
    // Only the first pair of each price counts. An empty list gives icon id 0 and an empty text.
    const [[original], [price]] = [cfg.original, cfg.price];
    this.imgOriginal.source = ResNameUtil.getItemIconById(original?.key ?? 0);
    this.txtOriginal.text = original?.value ?? '';
    this.imgPrice.source = ResNameUtil.getItemIconById(price?.key ?? 0);
    this.txtPrice.text = price?.value ?? '';
    this.imgVip.source = `main_txt_gg${cfg.id}_png`;
    this.txtVip.text = cfg.id;
    this.txtLimit.textFlow = fill(lanTxt.k_1193, cfg.times);
    this.imgRed.visible = isGet && !isBo && ComUtil.checkItemIsEnough(price, false);
    this.btnBuy.label = isGet ? lanTxt.k_878 : lanTxt.k_198;
    this.btnBuy.visible = this.grpPrice.visible = !isBo;
    this.imgGet.visible = isBo;
    const contents = gridModel.getGridVoList(cfg.item) ?? [];
    this.listItem.setDataArr(contents);
    this.showLarge(contents[0]);
  }

  /** Wings are shown as a figure without a body, any other item by its large picture. */
  private showLarge(vo: GridVo | undefined): void {
    // The card is refilled with other packs, so the previous figure has to go first.
    uiAvatarMgr.rmv(this.grpAvatar);
    const wings = vo?.type === GridType.wing ? appearances.get(vo.type)?.(vo)?.preview : undefined;
    // Wings for which no preview is found fall back to the large picture; without any item the
    // picture is emptied.
    this.imgBig.source = vo && !wings ? `bigIcon_${vo.id}_png` : null;
    if (wings?.is === 'figure')
      uiAvatarMgr.show({ ...wings.look }, this.grpAvatar, false, userModel.sex, WING_SCALE);
  }

  /**
   * Tests the stored pack in order: sold out, level too low, then the price. A pack with `times` 1
   * and `count` 1 reports k_1194 even if the level is too low as well.
   */
  private buy(): void {
    if (!this.gift) return;
    const { cfg, count, isGet } = this.gift;
    if (count >= cfg.times) ui.showMsg(lanTxt.k_1194);
    else if (!isGet) ui.showMsg(lanTxt.k_559);
    else if (ComUtil.checkItemIsEnough(cfg.price[0])) purchase(3607).c_3606(cfg.id);
  }
}
