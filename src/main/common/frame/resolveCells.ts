import type { GridKey } from '#core/items/gridSource';
import { Row } from '#core/views/Row';

/** What a popup lists for resolving. The popup owns the mark; its cell only shows it. */
export interface Selectable {
  select: boolean;
}

/** An item with a check mark. */
export class SelectResolveRender<T = object> extends Row('SelectResolveRenderSkin')<T & Partial<Selectable>> {
  protected get item(): GridKey {
    return this.data;
  }
  protected override dataChanged(): void {
    this.gridItem.setData(this.data && this.item);
    this.checkBox.selected = !!this.data?.select;
  }
}

/** The cell of a candidate, or of a bare rune. */
export class RuneRender extends SelectResolveRender<{ rune?: object }> {
  protected override get item(): GridKey {
    return this.data.rune ?? this.data;
  }
}
export class GodTarotResolveRender extends SelectResolveRender<{ data: object }> {
  protected override get item(): GridKey {
    return this.data.data;
  }
}
export class ThunderResolveRender extends SelectResolveRender<{ equip: object }> {
  protected override get item(): GridKey {
    return this.data.equip;
  }
}
export class MingWenResolveRender extends SelectResolveRender {
  constructor() {
    super();
    this.width = this.height = 95;
  }
}
