import { lanTxt } from '#pub';
import { GridType, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { ItemRow } from '#core/tables/rows';
import { View } from '#core/views/View';
import { dressUpOf, titleOf } from '../../appearance/tables.ts';
import { tipFacts } from '../tipFacts.ts';
import { showHead } from './itemHead.ts';
import { ItemTips } from './ItemTips.ts';
import { contentsOf, levelOf, rowOf, type TipRow, usableAtOnce, useOf } from './itemTexts.ts';
import { limitChoice } from './useRow.ts';

/** `useType` of what can always be turned into something else. */
const CONVERTS = 8;

/** Whether an appearance is sold, as it is where the player has it already; undefined for other items. */
function isSold(row: TipRow, kind: number | undefined): boolean | undefined {
  if (kind === CONVERTS) return true;
  const title = titleOf(row.id);
  if (title) return tipFacts.isTitleActive(title.id);
  return dressUpOf(row.id) && !!itemModel.useChecks.get('dressUp')?.(row as ItemRow, false);
}

/** An appearance: the first one is activated on its screen, every further one is sold here. */
export class ItemSellTipView extends View('ItemSellTipSkin', ItemTips) {
  override onOpen(vo: GridVo, choose = true): void {
    this._gridVo = vo;
    const row = rowOf(vo);
    const use = useOf(row);
    const owned = itemModel.getCountById(row.id);
    const sold = isSold(row, use?.useType);
    showHead(this, vo, {
      count: usableAtOnce(row, owned),
      level: vo.type === GridType.title ? 1 : levelOf(row),
    });
    limitChoice(this.numChoose, row, owned);
    const [price] = contentsOf(row, true);
    this.lblOriginal.text = price?.value;
    this.img0.source = price ? ResNameUtil.getItemIconByIcon(price.key) : '';
    if (sold === undefined) this.btnUse.label = lanTxt.k_874;
    else this.btnUse.label = sold ? lanTxt.k_2172 : lanTxt.k_284;
    this.btnUse.clk(this.useChosen, this);
    this.sections.show(this.boxSell, sold !== undefined && !!price);
    this.sections.show(this.numChoose, choose && sold !== false);
  }

  /** An appearance that isn't active opens its screen instead. */
  private useChosen(): void {
    this.use(this.numChoose.curVal || 1);
  }
}
