import { lanTxt } from '#pub';
import { GridType, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import { dressUpOf, titleOf } from '../../appearance/tables.ts';
import { tipFacts } from '../tipFacts.ts';
import { showHead } from './itemHead.ts';
import { ItemTips } from './ItemTips.ts';
import { contentsOf, levelOf, rowOf, type TipRow, usableAtOnce, useOf } from './itemTexts.ts';
import { limitChoice } from './useRow.ts';

/** `useType` of items that can always be sold for others. */
const CONVERTS = 8;

/**
 * What the button does. A new appearance is activated on its own screen, a timed head or frame at once. One that the
 * player has already is sold, or prolonged if it only lasts for some days.
 */
type Deed = 'sells' | 'opens' | 'activates' | 'prolongs' | 'uses';
function deedOf(row: TipRow, kind: number | undefined): Deed {
  if (kind === CONVERTS) return 'sells';
  const [title, dressUp] = [titleOf(row.id), dressUpOf(row.id)];
  if (!title && !dressUp) return 'uses';
  const isActive = title ? tipFacts.isTitleActive(title.id) : tipFacts.isDressUpActive(row.id);
  if (isActive) return (title ?? dressUp)?.duration ? 'prolongs' : 'sells';
  return dressUp?.duration ? 'activates' : 'opens';
}

/** The tip of an appearance's item, and of items that can always be sold for others. */
export class ItemSellTipView extends View('ItemSellTipSkin', ItemTips) {
  override onOpen(vo: GridVo, choose = true): void {
    this._gridVo = vo;
    const row = rowOf(vo);
    const use = useOf(row);
    const owned = itemModel.getCountById(row.id);
    const deed = deedOf(row, use?.useType);
    showHead(this, vo, {
      count: usableAtOnce(row, owned),
      level: vo.type === GridType.title ? 1 : levelOf(row),
    });
    limitChoice(this.numChoose, row, owned);
    const [price] = contentsOf(row, true);
    this.lblSells.text = use?.useType === CONVERTS ? lanTxt.sellsFor : lanTxt.sellsDuplicates;
    this.lblOriginal.text = price?.value;
    this.img0.source = price ? ResNameUtil.getItemIconByIcon(price.key) : '';
    this.btnUse.label = {
      sells: lanTxt.k_2172,
      opens: lanTxt.k_284,
      activates: lanTxt.k_167,
      prolongs: lanTxt.prolongs,
      uses: lanTxt.k_874,
    }[deed];
    this.btnUse.clk(this.useChosen, this);
    this.sections.show(this.boxSell, ['sells', 'opens'].includes(deed) && !!price);
    this.sections.show(this.numChoose, choose && ['sells', 'uses'].includes(deed));
  }

  private useChosen(): void {
    this.use(this.numChoose.curVal || 1);
  }
}
