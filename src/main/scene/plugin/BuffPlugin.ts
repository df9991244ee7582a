import { RolePlugin } from './RolePlugin.ts';

/** Below the figure; any other number is above it. */
const BELOW = 0;

/** Shows which buffs a unit has. */
export class BuffPlugin extends RolePlugin {
  private readonly shown = new Map<number, number>();

  /** Keeps the display of a buff on the unit; `layer` 0 lies under the figure. */
  addShow(showId: number, layer = 1): void {
    if (this.shown.has(showId)) return;
    this.shown.set(showId, layer);
    this.toggle(showId, layer, true);
  }
  removeShow(showId: number): void {
    const layer = this.shown.get(showId);
    if (layer === undefined) return;
    this.shown.delete(showId);
    this.toggle(showId, layer, false);
  }
  private toggle(showId: number, layer: number, on: boolean): void {
    const { downLayer, upLayer } = this.owner;
    const key = `buff_${showId}`;
    (layer === BELOW ? downLayer : upLayer).loop(key, key, on);
  }

  override destroy(): void {
    for (const showId of this.shown.keys()) this.removeShow(showId);
    super.destroy();
  }
}
