/*
 * Draws the step from the peerage below `level` to `level` itself, with the attributes gained and
 * the merits that will be deducted each day.
 */
import { fill, lanTxt } from '#pub';
import { View } from '#core/views/View';
import { nobilityModel } from './NobilityModel.ts';
import { gainsOf, showStep } from './peerageParts.ts';

/** Announces a new peerage. */
export class NobilityLevelUpView extends View('NobilityLevelUpSkin') {
  override onOpen(level = nobilityModel.peerage): void {
    const [before, after] = [nobilityModel.rowOf(level - 1), nobilityModel.rowOf(level)];
    // Without a lower row the new peerage stands on both sides; without either row the badges are
    // left alone.
    const left = before ?? after;
    if (left) showStep(this, left, after);
    this.lstProps.setDataArr(gainsOf(before, after));
    this.txtQuota.visible = !!after?.income;
    this.txtQuota.textFlow = fill(lanTxt.k_1090, after?.income ?? 0);
  }
}
