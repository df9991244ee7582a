import { observer } from '#pub';
import type { Component } from '#core/views/Component';
import { tableOf } from '#core/tables/config';
import { itemModel } from '#core/items/ItemModel';
import { THUNDER_CHANGED } from '../events.ts';

/**
 * Calls back when the player has more or less of the watched items. Listeners of a view end when it leaves the stage,
 * so the view calls `start` each time it opens.
 */
export class ItemWatch {
  private ids: readonly number[] = [];

  constructor(
    private readonly view: Component,
    private readonly changed: () => void,
  ) {}

  watch(...ids: readonly number[]): void {
    this.stop();
    this.ids = ids;
    if (this.view.stage) this.start();
  }
  start(): void {
    for (const id of this.ids) itemModel.on(id, this.changed, this.view);
    if (this.ids.some((id) => tableOf('thunderEquip')?.get(id)))
      observer.on(THUNDER_CHANGED, this.changed, this.view);
  }
  stop(): void {
    for (const id of this.ids) itemModel.off(id, this.changed, this.view);
    observer.off(THUNDER_CHANGED, this.changed, this.view);
  }
}
