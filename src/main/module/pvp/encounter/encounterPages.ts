/*
 * Fills the page of a won encounter from the fields of the result message, with 0 for missing
 * points, while a lost encounter gets the default page unchanged.
 */
import { lanTxt } from '#pub';
import type { Msg } from '#protocol/wire';
import { FailDefaultView } from '#battle/result/FailDefaultView';
import { fieldsOf, type ResultVo } from '#battle/result/ResultVo';
import { WinSubView } from '#battle/result/WinSubView';
import { View } from '#core/views/View';

/** The result of a won encounter: how the player's points and his place have changed. */
export class WinWildView extends View('WinWildSkin', WinSubView) {
  override setData(result: ResultVo): void {
    const { oldPk = 0, newPk = 0, oldRank, newRank, dbl } = fieldsOf<Msg<3405>>(result);
    this.lblOldPk.text = oldPk;
    this.lblNewPk.text = newPk;
    this.lblOldRank.text = oldRank || lanTxt.k_100;
    this.lblNewRank.text = newRank || lanTxt.k_100;
    // A place that stays at 12 is shown once, without the arrow; from 12 to 9 both places appear.
    this.imgArrow.visible = this.lblNewRank.visible = newRank !== oldRank;
    this.txtDouble.visible = !!dbl;
  }
}

export class FailXsView extends FailDefaultView {}
