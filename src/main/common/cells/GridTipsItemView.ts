import type { ComponentProps, KindOf } from '#engine';
import type { GridKey } from '#core/items/gridSource';
import { linkModel } from '#core/jumps/LinkModel';
import { LAYER } from '#core/views/UIMgr';
import { GridItemView } from './GridItemView.ts';

declare module '#engine' {
  interface Kinds {
    GridTipsItemView: KindOf<GridTipsItemView, ComponentProps>;
  }
}

/** An item cell that describes its item when it is tapped: the usual row of reward lists. */
export class GridTipsItemView extends GridItemView {
  /** Switched off where a tap does something else, such as claiming a reward. */
  enabledTip = true;
  override autoHideBackground = false;

  override setData(key: GridKey): void {
    super.setData(key);
    this.listen();
  }
  override onOpen(): void {
    super.onOpen();
    this.listen();
  }
  private listen(): void {
    if (this._info) this.clk(this.showTips, this);
    else this.offclk(this.showTips, this);
  }

  showTips(): void {
    if (this.enabledTip && this._info?.cfg) linkModel.linkItemTips(this._info, false, LAYER.tip);
  }
}
