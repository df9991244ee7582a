import type { DisplayObject, EventType, List } from '#engine';
import { observer } from '#pub';
import { Component } from '#core/views/Component';
import { TAB_CHANGED, type TabBar } from '../controls/tabs/TabBar.ts';

const Tab = { worn: 0, spare: 1 } as const;

/**
 * Offers pieces for one slot of a goddess: on one tab those that other goddesses wear, on the other those of the bag.
 * Its layout is made of `wearPopup`, or of `wearFrame` for one list without tabs.
 */
export abstract class WearPopup extends Component {
  declare tabBtn?: TabBar;
  protected godId = 0;
  protected pos = 0;

  /** Events after which the list is drawn again. */
  protected abstract readonly changes: readonly EventType[];
  protected abstract readonly list: List<unknown>;
  protected abstract readonly emptyMark: DisplayObject;
  /** The rows of both tabs, in the order in which they are shown. */
  protected abstract wornRows(): readonly unknown[];
  protected abstract spareRows(): readonly unknown[];

  override onOpen(godId = 0, pos = 1): void {
    this.godId = godId;
    this.pos = pos;
    const onlyWorn = !this.spareRows().length && this.wornRows().length > 0;
    this.tabBtn?.init(null, null, onlyWorn ? Tab.worn : Tab.spare);
    this.tabBtn?.on(TAB_CHANGED, this.showRows, this);
    for (const event of this.changes) observer.on(event, () => this.drawRows(), this);
    this.showRows();
  }

  protected shownRows(): readonly unknown[] {
    if (!this.tabBtn) return [...this.wornRows(), ...this.spareRows()];
    return this.tabBtn.selectIndex === Tab.worn ? this.wornRows() : this.spareRows();
  }
  /** Shows the rows of the selected tab from the first one on. */
  protected showRows(): void {
    this.drawRows();
    this.list.scrollToIndex(0, 0);
  }
  protected drawRows(): void {
    const rows = this.shownRows();
    this.list.setDataArr(rows);
    this.emptyMark.visible = !rows.length;
  }
}
