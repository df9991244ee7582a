import type { GridVo } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { ChoiceTips } from './ChoiceTips.ts';

/** The height of a line of three rewards, and how many lines are seen at once. */
const LINE = 164;
const SEEN = 2;

/** Chests whose rewards the player chooses, any number of them at once. */
export class UserItemSelectView extends View('UserItemSelectSkin', ChoiceTips) {
  override onOpen(vo: GridVo): void {
    this.itemView.setData(vo);
    this.itemView.lblName.visible = false;
    this.offer(vo, this.lstRwd, this);
    this.scroller.height = LINE * Math.min(SEEN, Math.ceil(this.lstRwd.itemCount / 3));
  }
}
