import type { Group } from '#engine';
import { Component } from '../../../core/Component.ts';
import type { GridVo } from '../../../core/GridModel.ts';
import { itemModel } from '../../../core/ItemModel.ts';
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
