/*
 * Shows how many items the wing has devoured, what they give and how many the player still owns.
 * The item's name and icon are set once, while the numbers follow two events: a changed wing
 * redraws everything, and changed items redraw just the owned count and the button's effect. The
 * button sends a request and leaves the display to those events.
 */
import { ColorUtil, observer, purchase } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { WING_CHANGED } from './events.ts';
import type { WingUpRow } from './tables.ts';
import { wingModel } from './WingModel.ts';

/** The row of `sysMSG` with the text for a wing that can't devour more. */
const AT_LIMIT = 606;

/** Here the wing devours items for attributes. Its level limits their number. */
export class WingTunShiView extends View('WingTunShiSkin') {
  override onCreate(): void {
    const key = wingModel.devourItemId;
    const { name = '', quality = 1 } = gridModel.getIdCfg(key) ?? {};
    this.itemView.setData(gridModel.getGridVo({ key, value: 0 }, false, false));
    this.lbl_name.text = name;
    this.lbl_name.textColor = ColorUtil.COLOR_NUM[quality]!;
  }

  override onOpen(stage?: WingUpRow): void {
    // The row serves merely as a sign that a look exists; without it nothing is subscribed or
    // drawn.
    if (!stage) return;
    observer.on(ITEMS_CHANGED, this.showItems, this);
    observer.on(WING_CHANGED, this.showWing, this);
    this.btn_oper.clk(this.devour, this);
    this.showWing();
  }

  private showWing(): void {
    const { num, tunShiTotal, tunShiDes, devouredProps } = wingModel;
    this.lbl_state.textFlow = tunShiDes.trimEnd();
    this.lbl_tunShiNum.text = `${num}/${tunShiTotal}`;
    this.listProp.setDataArr(PropUtil.getPropVos(devouredProps));
    this.showItems();
  }
  private showItems(): void {
    this.lbl_hasNum.text = itemModel.getCountById(wingModel.devourItemId);
    this.btn_oper.showEffect = wingModel.checkSwallow();
  }

  private devour(): void {
    const { num, tunShiTotal, devourItemId } = wingModel;
    // The limit comes before the items, so a wing at 11/11 gets this message whether or not the
    // player has more to feed.
    if (num >= tunShiTotal) ui.showMsg(config.sysMSG.get(AT_LIMIT)?.des ?? '');
    else if (ComUtil.checkItemIsEnough(devourItemId, 1)) purchase(1810).c_1809();
  }
}
