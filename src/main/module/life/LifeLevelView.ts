/*
 * Shows how the hero can gain job points, and sends the request for the way that is tapped.
 * Numbers come from `lifeTreeModel`; the view itself remembers just the pressed button. When the
 * model reports a gain, sparks fly from that button into the bar, and the new numbers are drawn
 * once they land. Other changes are drawn at once.
 */
import { Module } from '#core/jumps/modules';
import type { DisplayObject, Point } from '#engine';
import { ColorUtil, fill, lanTxt, type Markup, observer, purchase } from '#pub';
import { FlyEffect } from '#core/effect/FlyEffect';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { superGiftModel } from '#module/superGift/SuperGiftModel';
import { LIFE_CHANGED, LIFE_POINTS_GAINED } from './events.ts';
import { LIFE_GIFT, lifeTreeModel, type PointItem } from './LifeTreeModel.ts';
import { LifetTreeQuickView } from './LifetTreeQuickView.ts';
import { progressShare, progressText } from './stageFacts.ts';

const BAR_WIDTH = 418;
/** The layout names the parts of the two items `low` and `high`. `sparks` fly into the bar when an item is used. */
const ITEMS = [
  { part: 'low', sparks: 32 },
  { part: 'high', sparks: 42 },
] as const;
const TRADE_SPARKS = 22;
const LANDING = { width: 50, height: 50 };
/** The page about levels in the module `Module.stronger`. */
const LEVELS_PAGE = 1;
/**
 * Colours for the text about today's remaining uses, passed to `fill` as its last value.
 */
const Left = { some: '#6fb74a', none: '#ff0c0c' };

/**
 * With a limit of 5 and 2 uses made, `left` is 3 and the green colour is passed; at 0 it is the
 * red one.
 */
const leftToday = (left: number, limit: number): Markup =>
  fill(lanTxt.k_1131 + lanTxt.k_77, left, limit, left > 0 ? Left.some : Left.none);

/** The three ways to job points: two items, and giving up a level of the hero. */
export class LifeLevelView extends View('LifeLevelSkin') {
  /** The button that was pressed last. */
  private source: { readonly button: DisplayObject; readonly sparks: number } | null = null;

  override onOpen(): void {
    // Forgets a button from an earlier opening, so that a gain without a press here is drawn
    // directly instead of sending sparks from the wrong place.
    this.source = null;
    ITEMS.forEach(({ part }, i) => this[`btn_${part}`].clk(() => this.useItem(i), this));
    this.btn_lowlvl.clk(this.trade, this);
    this.imgBanner.clk(this.openGift, this);
    // For one gain the model posts `LIFE_CHANGED` with true and then `LIFE_POINTS_GAINED`. The
    // first is ignored below, or the bar would jump before the sparks start.
    observer.on(LIFE_POINTS_GAINED, this.gained, this);
    // After a new day or a reconnect all numbers may differ. A gain is drawn when its sparks have landed.
    observer.on(LIFE_CHANGED, (isGain: boolean) => isGain || this.draw(), this);
    this.draw();
    const hasGift = lifeTreeModel.checkIsShowBanner();
    this.imgBanner.source = hasGift ? 'zs_banner_bg_png' : '';
    this.currentState = hasGift ? 'gift' : 'plain';
  }

  private draw(): void {
    const { pointItems, reinPoint, needPoint } = lifeTreeModel;
    ITEMS.forEach(({ part }, i) => this.showItem(part, pointItems[i]!));
    this.showTrade();
    this.imgBar.width = BAR_WIDTH * progressShare(reinPoint, needPoint);
    this.lblCount.textFlow = progressText(reinPoint, needPoint);
  }

  private showItem(part: 'low' | 'high', item: PointItem): void {
    const { itemId, limit, used, points } = item;
    const canUse = lifeTreeModel.canUse(item);
    this[`item_${part}`].data = itemId;
    this[`item_${part}`].lblName.visible = false;
    this[`lbl_${part}Name`].text = config.item.get(itemId)?.name;
    this[`lbl_${part}Des`].textFlow = fill(lanTxt.k_377, points);
    // The number in the bag appears just while the item can be used. With an empty bag or no uses
    // left, the label tells the uses left today instead.
    this[`lbl_${part}Daily`].textFlow = canUse
      ? fill(lanTxt.k_1414, itemModel.getCountById(itemId))
      : leftToday(limit - used, limit);
    this[`btn_${part}`].showEffect = canUse;
  }

  private showTrade(): void {
    const { tradeLimit, times, lowLevel, canTrade } = lifeTreeModel;
    const { level } = userModel;
    const points = config.upgrade?.get(level)?.Adexp;
    // The level must stay at or above `lowLevel`, so a hero exactly at it is too low: with
    // `lowLevel` 80, level 81 can be given up and level 80 can't. `canTrade` draws the same
    // border.
    const isTooLow = level <= lowLevel;
    this.lbl_lvlDaily.textFlow = leftToday(tradeLimit - times, tradeLimit);
    this.lbl_lvlDes.textFlow = fill(lanTxt.k_377, points ?? 0);
    this.lbl_lvlDes.visible = !isTooLow;
    this.lbl_lvlTip.visible = isTooLow;
    this.lbl_lvlCur.textFlow = fill(lanTxt.k_380, level, isTooLow ? ColorUtil.RED_S : ColorUtil.NORMAL_S);
    this.img_jiantou.source = isTooLow ? '' : 'jw_icn_jt02_png';
    this.lbl_lvlNxt.text = isTooLow ? '' : level - 1;
    this.btn_lowlvl.showEffect = canTrade;
  }

  /**
   * The daily limit is checked first, then the bag, then whether the item has a price. So a player
   * who has used up the day is not offered a purchase.
   */
  private useItem(index: number): void {
    const { part, sparks } = ITEMS[index]!;
    const { itemId, limit, used } = lifeTreeModel.pointItems[index]!;
    const price = firstCost(config.item.get(itemId)?.price);
    // Set before the checks, so a gain that follows from the popup also starts its sparks at this
    // button.
    this.source = { button: this[`btn_${part}`], sparks };
    if (used >= limit) {
      ui.showMsg(lanTxt.k_1134);
    } else if (itemModel.getCountById(itemId) > 0) {
      // The permission lasts for one use, so it is given anew before each request.
      lifeTreeModel.hasLifeItem = true;
      purchase(5303).c_5307(itemId, 1);
    } else if (price) {
      ui.popup(LifetTreeQuickView, { params: [price, used, limit, itemId] });
    } else {
      ui.showMsg(lanTxt.k_165);
    }
  }

  private trade(): void {
    const { tradeLimit, times, lowLevel } = lifeTreeModel;
    if (userModel.level <= lowLevel) {
      // At the lowest level the button leads to the page about levels instead. This view stays
      // open if the link reports failure.
      if (linkModel.doLinkTo(Module.stronger, false, [LEVELS_PAGE])) this.close();
    } else if (times >= tradeLimit) {
      ui.showMsg(lanTxt.k_427);
    } else {
      // Unlike in `useItem`, the button is remembered only when a request is really sent.
      this.source = { button: this.btn_lowlvl, sparks: TRADE_SPARKS };
      purchase(5303).c_5310();
    }
  }

  private openGift(): void {
    this.close();
    ui.closeByName('RoleView');
    superGiftModel.openSuperView(LIFE_GIFT);
  }

  /** The points fly from the button into the bar, which then shows them. */
  private gained(isGain: unknown): void {
    if (isGain !== true) return;
    // A double tap must not cost two levels.
    this.btn_lowlvl.aim = userModel.level;
    // Without a remembered button there is no place for sparks to start, so the numbers are drawn
    // right away.
    if (!this.source) return this.draw();
    const { button, sparks } = this.source;
    const [from, to] = [middleOf(button, 20, 15), middleOf(this.grpBar)];
    // The view may be closed while the sparks still fly; it then has no stage, and nothing is
    // drawn.
    const landed = () => this.stage && this.draw();
    FlyEffect.play(
      { url: 'zsexpdian_png', layer: ui.tipLayer },
      from,
      to,
      sparks,
      10,
      10,
      250,
      200,
      landed,
      LANDING,
    );
  }
}

/** The middle of a part, moved by `dx` and `dy`, on the layer of the tips. */
function middleOf(part: DisplayObject, dx = 0, dy = 0): Point {
  // The button and the bar have different parents, so both points go through global coordinates to
  // the layer where the sparks fly. For a part 100 wide, a `dx` of 20 gives the local x 70.
  const { x, y } = part.localToGlobal(part.width / 2 + dx, part.height / 2 + dy);
  return ui.tipLayer.globalToLocal(x, y);
}
