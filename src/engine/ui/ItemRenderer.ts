import { Press } from './Press.ts';
import { selectedState } from './selected.ts';
import { UIComponent } from './UIComponent.ts';

/**
 * A row of a list. The list sets its item, its index and whether it is selected, and does so again whenever it reuses
 * the row.
 */
export class ItemRenderer<T = unknown> extends UIComponent {
  protected readonly press = new Press(this, () => this.invalidateState());
  /** Not called `item`, as many layouts have a part of that name. */
  private ownItem!: T;
  private position = -1;
  private isSelected = false;

  get data(): T {
    return this.ownItem;
  }
  set data(v: T) {
    this.ownItem = v;
    this.dataChanged();
  }
  /** The list calls it before it adds the row, so that `data` can already be read. `dataChanged` runs after that. */
  expect(item: T): void {
    this.ownItem = item;
  }

  get itemIndex(): number {
    return this.position;
  }
  set itemIndex(v: number) {
    this.position = v;
  }

  get selected(): boolean {
    return this.isSelected;
  }
  set selected(v: boolean) {
    if (!v === !this.isSelected) return;
    this.isSelected = !!v;
    this.invalidateState();
  }

  /** Runs each time the list assigns an item. */
  protected dataChanged(): void {}

  /** A state that was set by code counts more than being pressed or selected. */
  override getCurrentState(): string {
    const own = super.getCurrentState();
    if (own) return own;
    const state = this.press?.down ? 'down' : this.enabled ? 'up' : 'disabled';
    return selectedState(this, state, this.isSelected);
  }
}
