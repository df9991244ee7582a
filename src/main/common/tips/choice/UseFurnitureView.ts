import type { GridVo } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { ChoiceTips } from './ChoiceTips.ts';

/** Opens a chest from which the player chooses furniture. */
export class UseFurnitureView extends View('UseFurnitureSkin', ChoiceTips) {
  override onOpen(vo: GridVo): void {
    this.offer(vo, this.lstItem, this);
  }
}
