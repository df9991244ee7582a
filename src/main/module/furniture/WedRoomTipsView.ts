import { lanTxt } from '#pub';
import { showHead } from '#common/tips/item/itemHead';
import { GridType, type GridVo } from '#core/items/GridModel';
import { tipsOfItems, tipsOfType } from '#core/items/itemTips';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { HOUSE_MONEY, wedRoom } from '#module/house/WedRoomModel';

/** Type of the items that stand for a piece of furniture in the bag. */
const VOUCHER = 18;

/** Describes a piece of furniture, or the item that stands for one. */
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

/** Describes something that is of use in the house. */
export class WedItemTipsView extends View('WedItemTipsSkin') {
  override onOpen(vo: GridVo): void {
    showHead(this, vo);
    this.lblType.text = lanTxt.k_2048;
  }
}

tipsOfType.add(GridType.furniture, 'WedRoomTipsView');
// In the bag it is used from its tip, as all chests are.
tipsOfType.add(VOUCHER, (_, canUse) => (canUse ? undefined : 'WedRoomTipsView'));
const isForHouse = (id: number): boolean =>
  id === HOUSE_MONEY || config.housekeeperLevel.list.some(({ item }) => item === id);
tipsOfItems.add('house', ({ id }) => (isForHouse(id) ? 'WedItemTipsView' : undefined));
