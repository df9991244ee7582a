import { lanTxt, StringUtil } from '#pub';
import { conditionValue } from '#core/conditions/conditionValues';
import type { GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { View } from '#core/views/View';
import { showContents } from './contents.ts';
import { showHead } from './itemHead.ts';
import { ItemTips } from './ItemTips.ts';
import { contentsOf, levelOf, rowOf, usableAtOnce, useOf } from './itemTexts.ts';
import { limitChoice, nameUse } from './useRow.ts';

/** `useType` of items that can only be used after a number of days online. */
const ONLINE_DAYS = 11;
/** Item type of the daily boxes, which share one description. */
const DAILY_BOX = 20;

/** A box that is opened from its tip, as many at once as the player chooses. */
export class ItemAllRwdTipsView extends View('ItemAllRwdTipsSkin', ItemTips) {
  override onOpen(vo: GridVo, choose = true): void {
    this._gridVo = vo;
    const row = rowOf(vo);
    const use = useOf(row);
    const owned = itemModel.getCountById(row.id);
    showHead(this, vo, {
      count: usableAtOnce(row, owned),
      level: levelOf(row),
      text: row.itemType === DAILY_BOX ? lanTxt.k_2256 : row.describe,
    });
    const contents = contentsOf(row);
    showContents(this, contents);
    limitChoice(this.numChoose, row, owned);
    nameUse(this.btnUse, row);
    this.btnUse.clk(this.useChosen, this);

    const days = (use?.useType === ONLINE_DAYS && use.useParam) || 0;
    const locked = conditionValue('ONLINEDAY') < days;
    this.lblLimt.text = StringUtil.substitute(lanTxt.k_2516, days);
    this.sections.show(this.boxRwd, contents.length > 0);
    this.sections.show(this.numChoose, choose);
    this.sections.show(this.useBox, !locked);
    this.sections.show(this.boxLimit, locked);
  }

  private useChosen(): void {
    this.use(this.numChoose.curVal);
  }
}
