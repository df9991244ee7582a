import { type ComponentProps, type DisplayObject, type Img, type KindOf, type Label, Tween } from '#engine';
import { coloured, ColorUtil, lanTxt } from '#pub';
import { ActivityUtils } from '#activity/ActivityUtils';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Component } from '#core/views/Component';
import { View } from '#core/views/View';
import { lookOfWish, openWish, type Wish, WishStage } from './HolidayWishModel.ts';

declare module '#engine' {
  interface Kinds {
    ActivityMidWishItemView: KindOf<ActivityMidWishItemView, ComponentProps>;
  }
}

/** One wish: its item, and below it what the player has to do for it. */
abstract class WishItem extends Component {
  declare img_itemIcon: Img;
  declare img_hasGetAllMask: DisplayObject;
  declare img_hasGetaAll: DisplayObject;
  declare img_selected: DisplayObject;
  declare group_goldShow: DisplayObject;
  declare group_moneyShow: DisplayObject;
  declare img_icon: Img;
  declare lbl_recharge: Label;

  override isSingle = false;
  protected readonly priceIcon: number = 20;
  protected readonly blink: number = 200;
  protected wish: Wish = [];

  override onOpen(): void {
    this.tapArea.clk(() => openWish(this.wish), this);
  }
  override destroy(): void {
    Tween.removeTweens(this.img_selected);
    this.wish = [];
  }

  protected get tapArea(): DisplayObject {
    return this;
  }
  /** What the recharge of this wish is, in yuan, and how far it is. */
  protected abstract showStage(stage: number, yuan: number): void;

  setData(wish: Wish): void {
    this.wish = wish;
    const { stage, shown, open } = lookOfWish(wish);
    const { img_selected, img_icon, lbl_recharge } = this;
    this.img_itemIcon.source = ResNameUtil.getItemIconByIcon(
      gridModel.getGridVo(firstCost(shown?.cfg.itemKVData))?.cfg.icon,
    );
    Tween.removeTweens(img_selected);

    const [isOver, isSale, isReady] = [WishStage.over, WishStage.sale, WishStage.ready].map(
      (one) => one === stage,
    );
    this.img_hasGetAllMask.visible = this.img_hasGetaAll.visible = isOver!;
    this.group_goldShow.visible = isOver! || isSale!;
    img_icon.visible = isSale!;
    img_icon.width = isSale ? this.priceIcon : 0;
    img_icon.height = this.priceIcon;
    img_selected.visible = isReady!;
    this.group_moneyShow.visible = stage === WishStage.short;

    if (isOver) lbl_recharge.textFlow = coloured(lanTxt.k_196, ColorUtil.GREEN_S);
    else lbl_recharge.text = '';
    if (isSale) {
      const price = open!.parent.priceOf(open!);
      img_icon.source = price ? ResNameUtil.getItemIconById(price.key) : null;
      lbl_recharge.text = String(price?.value ?? '');
    }
    if (isReady) {
      img_selected.alpha = 1;
      Tween.get(img_selected, { loop: true }).to({ alpha: 0 }, this.blink).to({ alpha: 1 }, this.blink);
    }
    this.showStage(stage, Number(wish[0]?.cfg.rechargeId ?? 0) / 100);
  }
}

export class HolidayWishItemView extends View('HolidayWishItemSkin', WishItem) {
  protected override showStage(stage: number, yuan: number): void {
    this.img_getGift.visible = stage === WishStage.ready;
    this.currencyView.setRecharge(yuan);
  }
}

/** Between two wishes across the picture, and between two below each other; `shown` ends under the other wish. */
const Line = { none: 20, across: 330, down: 150 } as const;
const SHOWN_LINE = { [Line.none]: 20, [Line.across]: 341, [Line.down]: 153 } as const;

/** One of the full moon's wishes, which are joined by lines. */
export class ActivityMidWishItemView extends View('ActivityMidWishItemSkin', WishItem) {
  protected override readonly priceIcon = 28;
  protected override readonly blink = 400;

  protected override get tapArea(): DisplayObject {
    return this.grpChange;
  }

  /** `position` counts from 0 along the line, which winds from side to side. */
  override setData(wish: Wish, position = 0): void {
    super.setData(wish);
    const length = !position ? Line.none : position % 2 ? Line.across : Line.down;
    this.imgLine.width = length;
    this.imgRealLine.width = SHOWN_LINE[length];
    // Back to the wish before: to its side, or up.
    this.imgRealLine.rotation = length === Line.down ? 270 : position % 4 === 1 ? 180 : 0;
  }
  protected override showStage(stage: number, yuan: number): void {
    this.img_change.visible = stage !== WishStage.over;
    this.img_tip.visible = stage === WishStage.ready;
    this.currencyView.text = ActivityUtils.getRealCashExtStr(yuan);
  }
}
