/*
 * Names the enemy on the page of a won revenge; a result without a name fills in an empty text.
 */
import { fill, lanTxt } from '#pub';
import { fieldsOf, type ResultVo } from '#battle/result/ResultVo';
import { WinSubView } from '#battle/result/WinSubView';
import { View } from '#core/views/View';

export class WinRevergeView extends View('WinRevergeSkin', WinSubView) {
  override setData(result: ResultVo): void {
    this.txtReverge.textFlow = fill(lanTxt.pvpAvenged, fieldsOf<{ name: string }>(result).name ?? '');
  }
}
