import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil } from '#pub';
import { fitText } from '#common/controls/texts/fitText';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    LotteryTenOutView: KindOf<LotteryTenOutView, ComponentProps>;
  }
}

const NAME = { room: 140, sizes: [16, 14] };

/**
 * The guaranteed reward of the next ten hunts. After the player has closed the tag, it stays away until that reward
 * changes.
 */
export class LotteryTenOutView extends View('LotteryTenOutSkin') {
  private itemId = 0;
  private closedItemId = 0;

  override onOpen(): void {
    this.img_close.clk(() => {
      this.closedItemId = this.itemId;
      this.visible = false;
    }, this);
  }

  setData(itemId: number): void {
    const { item, lbl_name } = this;
    this.itemId = itemId;
    this.visible = itemId > 0 && itemId !== this.closedItemId;
    if (!this.visible) return;
    item.setData(itemId);
    item.lblName.visible = false;
    const { name = '', quality = 1 } = item.info?.cfg ?? {};
    lbl_name.textColor = ColorUtil.COLOR_NUM[quality]!;
    fitText(lbl_name, name, NAME.room, NAME.sizes);
  }
}
