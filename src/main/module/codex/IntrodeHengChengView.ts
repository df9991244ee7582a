/*
 * Turns chips into a chosen number of card items. draw shows the chips held and needed and sets
 * the upper limit of numChoose, and synthesize sends the number picked. If the limit is 0, the
 * same button opens the ways to get chips, or shows a message when the table row has no access
 * entry.
 */
import { fill, lanTxt, observer, purchase } from '#pub';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { cardItemOf, cardModel } from './CardModel.ts';
import { HELD_CARDS_CHANGED } from './events.ts';
import { type CardRow, CHIP_OFFSET } from './tables.ts';

const [ENOUGH, SHORT] = ['#FEF3D3', '#FF0C0C'];

/** Here the player makes card items of chips. */
export class IntrodeHengChengView extends View('IntrodeHengChengSkin') {
  private row!: CardRow;

  override onOpen(row: CardRow): void {
    this.row = row;
    this.bgView.title = lanTxt.k_21;
    this.btnHc.clk(this.synthesize, this);
    observer.on(HELD_CARDS_CHANGED, this.draw, this);
    this.draw();
    // Comes after draw, which has set maxVal by then. Later draws change the limit but don't reset
    // the number to 1.
    this.numChoose.curVal = 1;
  }

  private get chipId(): number {
    return cardItemOf(this.row) + CHIP_OFFSET;
  }

  private draw(): void {
    const [held, need] = [itemModel.getCountById(this.chipId), cardModel.chipsNeeded(this.row)];
    // With 2 held and 5 needed the text is 2/5 in the colour SHORT. Equal numbers count as enough.
    this.lblCount.textFlow = fill(lanTxt.k_77, held, need, held >= need ? ENOUGH : SHORT);
    this.numChoose.maxVal = cardModel.mostSynthesized(this.row);
    this.itemView.setData(this.chipId);
  }

  private synthesize(): void {
    const itemId = cardItemOf(this.row);
    const item = config.cardChip.get(itemId);
    if (this.numChoose.maxVal > 0) purchase(7205).c_7204(itemId, this.numChoose.curVal);
    else if (item?.access) ui.popup(ItemRoadTipsView, { params: [gridModel.getGridVo(this.chipId)] });
    else ui.showMsg(lanTxt.k_59, item?.name ?? '');
  }
}
