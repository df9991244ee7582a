import type { Group } from '#engine';
import { Component } from '#core/views/Component';
import type { GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { Sections } from '../Sections.ts';

/** The base of the tips of items, which differ in the sections below their head. */
export class ItemTips extends Component {
  /** The item that is described. */
  protected _gridVo!: GridVo;
  private parked: Sections | null = null;

  protected get sections(): Sections {
    return (this.parked ??= new Sections(this.part<Group>('boxBg')));
  }

  protected use(count: number): void {
    itemModel.checkUserCommonItem(this._gridVo, count);
    this.close();
  }
}
