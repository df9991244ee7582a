/*
 * Shows the totals that it is opened with: combined attributes, one line of special text per relic
 * and the number of relics, with a separate notice for each list that is empty.
 */
import { markup } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { RelicTotals } from './RelicModel.ts';

export class RelicPropTxtRender extends Row('RelicPropTxtRenderSkin')<string> {
  protected override dataChanged(): void {
    this.lblProStr.textFlow = markup(this.data);
  }
}

/** What all relics give together. */
export class RelicPropView extends View('RelicPropSkin') {
  override onOpen(title: string, { num, allPros, specialStr }: RelicTotals): void {
    this.bgView.title = title;
    this.listProp.setDataArr(PropUtil.getPropVos(allPros));
    this.listSpecial.setDataArr(specialStr);
    this.lblNum.text = num;
    // Asks the list for its count, so it has to come after `setDataArr`.
    this.grpNo.visible = !this.listProp.itemCount;
    this.grpNoSp.visible = !specialStr.length;
  }
}
