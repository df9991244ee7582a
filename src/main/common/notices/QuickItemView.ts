import { Tween } from '#engine';
import { ColorUtil, loopMgr, observer } from '#pub';
import type { ItemDataInfo } from '#protocol/item';
import { config } from '#core/tables/config';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { View } from '#core/views/View';
import { ui } from '#core/views/UIMgr';
import { QUICK_POPUP_GONE, VIEW_OPENED } from '#core/events';
import { fitText } from '../controls/texts/fitText.ts';

const SLIDE_MS = 500;
const STAY_MS = 5000;
const NAME = { room: 112 };

/** Offers to use what the player has just gained. It slides to the edge and leaves by itself. */
export class QuickItemView extends View('QuickItemSkin') {
  override isSingle = false;
  private vo: GridVo | undefined;
  private _count = 0;

  override onOpen(item?: Pick<ItemDataInfo, 'itemId' | 'lastUseTime'>, count = 1): void {
    this._count = count;
    this.vo = item && gridModel.getGridVo({ key: item.itemId, value: count });
    if (this.vo) this.vo.lastUseTime = item!.lastUseTime;
    this.showItem();
    this.btnSure.showEffect = true;
    this.btnSure.clk(this.useItem, this);
    this.btnClose.clk(() => this.close(), this);
    if (this.vo) itemModel.on(this.vo.id, this.countChanged, this);
    observer.on(VIEW_OPENED, this.makeWay, this);
    Tween.get<QuickItemView>(this).to({ right: 0 }, SLIDE_MS, 'quadOut');
    loopMgr.once(this.close, this, STAY_MS);
  }

  /** The player may have used some of the items elsewhere. */
  private countChanged(): void {
    this._count = itemModel.countToOffer(this.vo!.id, this._count);
    if (!this._count) this.close();
  }

  /** The offer would lie over the buttons of a popup, such as a fight's result. So it leaves, and returns after it. */
  private makeWay(): void {
    const { vo, _count: count } = this;
    if (!vo || ui.isAllPnlClose()) return;
    this.close();
    itemModel.showQuickUse({ item: { itemId: vo.id, lastUseTime: vo.lastUseTime ?? 0 }, count });
  }

  private showItem(): void {
    const { gridItem, lblName, vo } = this;
    gridItem.setData(vo);
    gridItem.lblName.visible = gridItem.boxCount.visible = false;
    lblName.textColor = ColorUtil.COLOR_NUM[vo?.cfg.quality ?? 1]!;
    fitText(lblName, vo?.cfg.name ?? '', NAME.room);
  }

  private useItem(): void {
    const { vo, _count } = this;
    this.close();
    // Where the player may choose what he gets, he is asked first.
    if (vo && config.useItem?.get(config.item?.get(vo.id)?.useType))
      itemModel.checkUserCommonItem(vo, _count);
  }

  override destroy(): void {
    this.btnSure.showEffect = false;
    observer.post(QUICK_POPUP_GONE);
  }
}
