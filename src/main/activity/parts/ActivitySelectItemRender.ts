import type { GridKey } from '#core/items/gridSource';
import { Row } from '#core/views/Row';

/** One of several items of which the player picks one. */
export class ActivitySelectItemRender extends Row('ActivitySelectItemRenderSkin')<GridKey> {
  protected override dataChanged(): void {
    this.baseItem.setData(this.data);
  }
  protected override updateSelected(): void {
    this.checkBox.selected = this.selected;
  }
}
