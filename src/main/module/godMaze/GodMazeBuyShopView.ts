/*
 * Shows a merchant's goods as selectable cards and sends the purchase. `onOpen` gives `deal` the
 * cards, the goods ids of the event and the buttons; `deal` fills the cards through
 * `updateShopInfo` and calls `choose` on confirmation. There the price is checked before the
 * request goes out, and the popup closes if the request call returns a truthy value.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, request } from '#pub';
import type { GodMazeEvent } from '#protocol/godMaze';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { CardPicker } from './CardPicker.ts';

declare module '#engine' {
  interface Kinds {
    GodMazeBuyShopRender: KindOf<GodMazeBuyShopRender, ComponentProps>;
  }
}

const NAME = { room: 214, sizes: [24, 22, 20, 18] };

/** A card with one of a merchant's goods. */
export class GodMazeBuyShopRender extends View('GodMazeBuyShopRenderSkin') {
  itemIndex = 0;
  selected = false;

  updateShopInfo(goodsId: number): void {
    const row = config.godnessMazeGoods.get(goodsId);
    if (!row) return;
    const { itemView, lblName } = this;
    itemView.setData(row.item);
    itemView.lblName.visible = false;
    const { name = '', quality = 0 } = itemView.info?.cfg ?? {};
    lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    fitText(lblName, name, NAME.room, NAME.sizes);
    // Quality 0, which also stands in when the item has no info, uses the picture of quality 1.
    this.imgquality.source = `ns_bq_${quality || 1}_png`;
    this.boxZK.visible = row.discount > 0;
    this.fntZK.text = row.discount || '';
    this.imgIcon.source = ResNameUtil.getItemIconById(row.cost.key);
    this.lblCost.text = row.cost.value;
  }
}

/** A merchant in the maze sells one of three goods. */
export class GodMazeBuyShopView extends View('GodMazeBuyShopSkin', CardPicker) {
  override onOpen(record?: GodMazeEvent): void {
    const event = this.eventOf(record);
    if (!event) return;
    this.deal({
      cards: [this.shop0, this.shop1, this.shop2],
      offers: event.configId,
      fill: (card, id) => card.updateShopInfo(id),
      confirm: this.btnBuy,
      cancel: this.btnCancel,
      choose: (choice) => {
        // `choice` counts from 1 but `configId` from 0: the middle card gives choice 2 and is
        // looked up as `configId[1]`. The request sends the number that counts from 1.
        const cost = config.godnessMazeGoods.get(event.configId[choice - 1])?.cost;
        if (!cost || !ComUtil.checkItemIsEnough(cost)) return;
        if (request(11023).c_11033(event.eventId, choice)) this.close();
      },
    });
  }
}
