import type { PartsOf } from '#engine';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { Component } from '#core/views/Component';

export interface PropTotalView extends PartsOf<'PropTotalSkin'> {}
/** The base of the popups that add up what all fashions, wings or titles give. Their layout is a `propTotal`. */
export class PropTotalView extends Component {
  protected showTotal(count: number, props: PropSource): void {
    this.grpNo.visible = !count;
    this.lblNum.text = count;
    this.listProp.setDataArr(PropUtil.getPropVos(props));
  }
}
