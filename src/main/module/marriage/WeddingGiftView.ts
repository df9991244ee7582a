/*
 * Offers the gifts for one couple, a row for each with its item and price. The view puts the
 * marriage id into `wedModel` and marks the moment of opening before it fills the list; a row
 * reads both when its button is tapped.
 */
import { lanTxt, request } from '#pub';
import { costs } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { common, config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MarriageConst } from './tables.ts';
import { wedModel } from './WedModel.ts';

/** The popup opens by itself after a blessing, so a tap in that moment must not buy a gift. */
const offer = new Surprise();

/** The choice of a wedding gift for a couple. */
export class WeddingGiftView extends View('WeddingGiftSkin') {
  override onOpen(man: string, woman: string, marriageId: number): void {
    this.lblMyName.text = man;
    this.lblOtherName.text = woman;
    wedModel.sendMarryId = marriageId;
    offer.happens();
    this.list.setDataArr(costs(common(MarriageConst.gifts)));
    this.btnClose.clk(() => this.close(), this);
  }
}

export class WeddingGiftRender extends Row('WeddingGiftRenderSkin')<Pair> {
  override onToStage(): void {
    this.btnSend.clk(this.send, this);
  }
  /**
   * Gifts and prices are parallel lists joined by the row's index, so both need the same order and
   * length.
   */
  private get price(): Pair | undefined {
    return costs(common(MarriageConst.giftPrices))[this.itemIndex];
  }

  protected override dataChanged(): void {
    const { price } = this;
    this.itemView.setData(gridModel.getGridVo(this.data));
    this.imgIcon.source = ResNameUtil.getItemIconByIcon(config.item.get(price?.key)?.icon ?? '');
    this.lblGold.text = price?.value ?? 0;
  }

  /**
   * A couple that already has its gift only brings a message. The server counts gifts from one:
   * the second row has index 1 and sends 2.
   */
  private send(): void {
    const { sendMarryId, marryIdSucc } = wedModel;
    if (!sendMarryId || offer.isFresh) return;
    if (marryIdSucc === sendMarryId) return ui.showMsg(lanTxt.k_1337);
    if (ComUtil.checkItemIsEnough(this.price)) request(8528).c_8527(sendMarryId, this.itemIndex + 1);
  }
}
