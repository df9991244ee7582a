import { ClientLog, observer } from '#pub';
import { config } from '../tables/config.ts';
import { CONDITIONS_CHANGED, NEXT_HOUR } from '../events.ts';
import type { ItemRow } from '../tables/rows.ts';

/**
 * The held items that can be used now and so have a red dot. The answers are cached: a change of one item only updates
 * its own, and all are dropped when conditions or the hour change.
 */
export class ItemReds {
  /** Item types and items that are never marked. */
  readonly ignoredTypes = new Set<number>();
  readonly ignoredIds = new Set<number>();
  /** Always marked while the player has them. */
  private always: ReadonlySet<number> = new Set();
  private red: Set<number> | null = null;

  constructor(
    private readonly held: ReadonlyMap<number, unknown>,
    private readonly canUse: (row: ItemRow) => boolean,
  ) {
    observer.on(CONDITIONS_CHANGED, this.forget, this);
    observer.on(NEXT_HOUR, this.forget, this);
  }

  /** Drops all answers: they are worked out again when somebody asks. */
  forget(): void {
    this.red = null;
  }
  setAlways(ids: readonly number[]): void {
    this.always = new Set(ids);
    this.forget();
  }

  /** The count of this item has changed. */
  update(id: number): void {
    const { red } = this;
    if (!red) return;
    if (this.held.has(id) && this.isRed(id)) red.add(id);
    else red.delete(id);
  }

  has(id?: number): boolean {
    this.red ??= new Set([...this.held.keys()].filter((held) => this.isRed(held)));
    return id === undefined ? this.red.size > 0 : this.red.has(id);
  }

  private isRed(id: number): boolean {
    if (this.always.has(id)) return true;
    const row = config.item.get(id);
    if (!row) {
      ClientLog.sendError(`itemCfg undefined by Id--${id}-- error`);
      return false;
    }
    const counts = !!row.useType && !this.ignoredTypes.has(row.itemType) && !this.ignoredIds.has(id);
    return counts && this.canUse(row);
  }
}
