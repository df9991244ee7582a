import { BaseRender } from '#core/views/BaseRender';
import type { GridKey } from '#core/items/gridSource';
import type { GridItemView } from './GridItemView.ts';

/** The base of rows that stand around an item cell, their part `itemView`. */
export class GridBase<T extends GridKey = GridKey> extends BaseRender<T> {
  declare itemView: GridItemView;

  protected override dataChanged(): void {
    this.itemView.setData(this.data);
  }
}
