import type { GridVo } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { contentsOf, describe, rowOf } from './itemTexts.ts';

/** Up to this number, the cells are in a single line. More cells fill a list with several lines. */
const IN_LINE = 4;
const LINE = 118;
const AROUND = 190 + 30 + 10;
const SEEN = 4;

/** Shows all cards that a bag of cards can give. */
export class ItemCardBagTipView extends View('ItemCardBagTipSkin') {
  override onOpen(vo: GridVo): void {
    const row = rowOf(vo);
    const contents = contentsOf(row, true);
    const isOneLine = contents.length <= IN_LINE;
    this.txtDes.textFlow = describe(row);
    this.rwdAloneList.setDataArr(isOneLine ? contents : []);
    this.rwdList.setDataArr(isOneLine ? [] : contents);
    this.hScroller.visible = isOneLine;
    this.vScroller.visible = !isOneLine;
    this.height = AROUND + LINE * Math.min(SEEN, Math.max(1, Math.ceil(contents.length / IN_LINE)));
  }
}
