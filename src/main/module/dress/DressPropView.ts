/*
 * Joins the attributes of the player's fashions and wings into one list and passes it on with the
 * number of pieces.
 */
import { PropTotalView } from '#common/attributes/PropTotalView';
import { View } from '#core/views/View';
import { dressAsks } from './dressAsks.ts';
import { dressModel } from './DressModel.ts';
import { DressType } from './tables.ts';

/** The attributes of all fashions and wing skins of the player together. */
export class DressPropView extends View('DressPropSkin', PropTotalView) {
  override onOpen(): void {
    const wings = dressAsks.wingProps();
    const fashions = Object.values(DressType).flatMap((type) => dressModel.getTotalProp(type) ?? []);
    // `wings` holds one list for each piece, so its length is a count of pieces, not of
    // attributes.
    this.showTotal(dressModel.getMyFashionList().length + wings.length, [...fashions, ...wings.flat()]);
  }
}
