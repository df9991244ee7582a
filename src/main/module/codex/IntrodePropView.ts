/*
 * Lists the summed attributes from cardModel once, on opening, and shows grpNo when the sum yields
 * no rows.
 */
import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { cardModel } from './CardModel.ts';

/** All attributes that the codex gives. */
export class IntrodePropView extends View('IntrodePropSkin') {
  override onOpen(): void {
    const rows = PropUtil.getPropVos(cardModel.getTotalFightNun());
    this.listProp.setDataArr(rows);
    this.grpNo.visible = !rows.length;
  }
}
