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

/** A wish: its item, and below it the recharge or price. */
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
  /** Shows the stage of the wish and the recharge that it requires, in yuan. */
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

/** The length of the line to the wish before, which stands beside this one or above it. */
const Line = { none: 20, across: 330, down: 150 } as const;
/** The line is drawn a little longer, so that it ends below the other wish. */
const DRAWN_LINE = { [Line.none]: 20, [Line.across]: 341, [Line.down]: 153 } as const;

/** One of the wishes of the full moon festival. Lines join them to a chain. */
export class ActivityMidWishItemView extends View('ActivityMidWishItemSkin', WishItem) {
  protected override readonly priceIcon = 28;
  protected override readonly blink = 400;

  protected override get tapArea(): DisplayObject {
    return this.grpChange;
  }

  /** `position` counts from 0 along the chain, which has two wishes in each row and turns at its end. */
  override setData(wish: Wish, position = 0): void {
    super.setData(wish);
    const length = !position ? Line.none : position % 2 ? Line.across : Line.down;
    this.imgLine.width = length;
    this.imgRealLine.width = DRAWN_LINE[length];
    // Towards the wish before: up, to the left, or to the right.
    this.imgRealLine.rotation = length === Line.down ? 270 : position % 4 === 1 ? 180 : 0;
  }
  protected override showStage(stage: number, yuan: number): void {
    this.img_change.visible = stage !== WishStage.over;
    this.img_tip.visible = stage === WishStage.ready;
    this.currencyView.text = ActivityUtils.getRealCashExtStr(yuan);
  }
}
