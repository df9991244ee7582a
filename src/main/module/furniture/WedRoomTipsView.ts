import { lanTxt } from '#pub';
import { showHead } from '#common/tips/item/itemHead';
import { GridType, type GridVo } from '#core/items/GridModel';
import { tipsOfItems, tipsOfType } from '#core/items/itemTips';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { HOUSE_MONEY, wedRoom } from '#module/house/WedRoomModel';

/** The type of items that give a piece of furniture. */
const VOUCHER = 18;

/** The tip of a piece of furniture, or of the item that gives one. */
export class WedRoomTipsView extends View('WedRoomTipsSkin') {
  override onOpen(vo: GridVo): void {
    showHead(this, vo);
    this.itemView.boxCount.visible = false;
    const id = vo.type === VOUCHER ? config.marriageHome.getCfgByProp('itemId', vo.id)?.id : vo.id;
    const props = id ? wedRoom.getDecorateProp(id) : [];
    this.listProp.setDataArr(props);
    this.grpProp.visible = this.grpProp.inLayout = props.length > 0;
  }
}

/** The tip of an item for the house. */
export class WedItemTipsView extends View('WedItemTipsSkin') {
  override onOpen(vo: GridVo): void {
    showHead(this, vo);
    this.lblType.text = lanTxt.k_2048;
  }
}

tipsOfType.add(GridType.furniture, 'WedRoomTipsView');
// From the bag, such an item opens the usual tip with the button to use it.
tipsOfType.add(VOUCHER, (_, canUse) => (canUse ? undefined : 'WedRoomTipsView'));
const isForHouse = (id: number): boolean =>
  id === HOUSE_MONEY || config.housekeeperLevel.list.some(({ item }) => item === id);
tipsOfItems.add('house', ({ id }) => (isForHouse(id) ? 'WedItemTipsView' : undefined));
