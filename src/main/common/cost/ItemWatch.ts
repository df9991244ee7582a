import type { Component } from '../../core/Component.ts';
import { itemModel } from '../../core/ItemModel.ts';

/**
 * Tells a view when the player has more or less of the items that it shows, and only then. What a view listens to ends
 * when it leaves the stage, so it calls `start` each time it opens.
 */
export class ItemWatch {
  private ids: readonly number[] = [];

  constructor(
    private readonly view: Component,
    private readonly changed: () => void,
  ) {}

  watch(...ids: readonly number[]): void {
    for (const id of this.ids) itemModel.off(id, this.changed, this.view);
    this.ids = ids;
    if (this.view.stage) this.start();
  }
  start(): void {
    for (const id of this.ids) itemModel.on(id, this.changed, this.view);
  }
  stop(): void {
    for (const id of this.ids) itemModel.off(id, this.changed, this.view);
  }
}
