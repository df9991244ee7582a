import { type Container, Ev } from '#engine';
import { MovieClip } from '#pub';
import type { Spot } from '#scene/move/DirUtil';

/** An endless animation on the map. A change of the map returns the clip to the pool, where others may take it. */
export class MapMark {
  private clip: MovieClip | null = null;

  constructor(private readonly effect: string) {}

  show(layer: Container, { x, y }: Spot): void {
    this.remove();
    this.clip = MovieClip.get().playAndAdd(this.effect, -1, null, layer, { x, y });
    this.clip.once(Ev.REMOVED, () => (this.clip = null), this);
  }

  remove(): void {
    this.clip?.recoverMc();
    this.clip = null;
  }
}
