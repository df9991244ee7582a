import { BaseRender } from '../../core/BaseRender.ts';
import type { GridKey } from '../../core/gridSource.ts';
import type { GridItemView } from './GridItemView.ts';

/** The base of rows that stand around an item cell, their part `itemView`. */
export class GridBase<T extends GridKey = GridKey> extends BaseRender<T> {
  declare itemView: GridItemView;

  protected override dataChanged(): void {
    this.itemView.setData(this.data);
  }
}
