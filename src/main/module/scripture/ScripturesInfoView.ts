/*
 * Lists the books of both groups and describes the one whose row is selected, starting with the
 * first row of the first list.
 */
import type { List } from '#engine';
import { config } from '#core/tables/config';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { View } from '#core/views/View';
import { describeBook } from './books.ts';

/** The codex: all books, in two groups. */
export class ScripturesInfoView extends View('ScripturesInfoSkin') {
  override onOpen(): void {
    this.fillGroup(1, this.lstItem1, this.lstItem2);
    this.fillGroup(2, this.lstItem2, this.lstItem1);
    this.lstItem1.selectedIndex = 0;
  }

  private fillGroup(group: number, list: List, other: List): void {
    const select = (): void => {
      // Clears the selection in the other list, so the description belongs to the one row that
      // stays marked.
      other.selectedIndex = -1;
      describeBook(this, list.selectedItem);
    };
    list.setDataArr(config.passive.getCfgListByProp('array', group));
    list.on(ROW_SELECTED, select, this);
  }
}
