import { lanTxt, observer, StringUtil } from '#pub';
import { equipModel } from '#core/items/EquipModel';
import { CURRENCY_CHANGED, EQUIP_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { openByName } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BagAddView } from './BagAddView.ts';
import { BagOption, bagSources } from './bagAsks.ts';
import { BagUtils } from './BagUtils.ts';

/** The currency whose amount is the number of cells. */
const CELLS = 4;
const SMELTING = 'SmeltView';

/** The bar of the chosen option: the number of items or cells, and a button that smelts or resolves the items. */
export class BagOptionView extends View('BagOptionSkin') {
  /** The name of the popup that the button opens. */
  private operation = '';

  override onOpen(): void {
    this.btnAdd.clk(() => ui.popup(BagAddView), this);
    this.btnOperate.clk(() => openByName(this.operation), this);
    for (const event of [EQUIP_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showCells, this);
    this.showCells();
  }

  /** Hidden while the option is empty, except for the equipment, which shows how many cells there are. */
  showOption(option: number, count: number): void {
    const isRole = option === BagOption.Equip_Role;
    this.visible = isRole || count > 0;
    this.grpAdd.visible = isRole;
    this.operation = isRole ? SMELTING : (bagSources.get(option)?.resolveView ?? '');
    this.btnOperate.visible = !!this.operation;
    this.btnOperate.label = isRole ? lanTxt.bagSmelt : lanTxt.bagResolve;
    this.grpInfo.visible = !isRole;
    this.lblInfo.text = `${BagUtils.nameOf(option)}：${count}`;
  }

  private showCells(): void {
    const [used, all] = [equipModel.getEquipsCount(), itemModel.getCountById(CELLS)];
    this.lblCount.text = StringUtil.substitute(lanTxt.k_4, used, all);
  }
}
