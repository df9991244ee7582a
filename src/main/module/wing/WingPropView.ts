import { PropTotalView } from '#common/attributes/PropTotalView';
import { View } from '#core/views/View';
import { wingModel } from './WingModel.ts';

/** The attributes of all wing skins of the player together. */
export class WingPropView extends View('WingPropSkin', PropTotalView) {
  override onOpen(): void {
    const { skinProps } = wingModel;
    this.showTotal(skinProps.length, skinProps.flat());
  }
}
