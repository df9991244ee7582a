import type { GridKey } from '#core/items/gridSource';
import { Row } from '#core/views/Row';

/** An item in a list from which the player chooses one. */
export class ActivitySelectItemRender extends Row('ActivitySelectItemRenderSkin')<GridKey> {
  protected override dataChanged(): void {
    this.baseItem.setData(this.data);
  }
  protected override updateSelected(): void {
    this.checkBox.selected = this.selected;
  }
}
