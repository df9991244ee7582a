import { Container, Tween } from '#engine';
import { MovieClip } from '#pub';

export const starClip = (quality = 3): string => `zh_star_color${quality}`;

/** A clip beside its mirrored copy. The groups are pooled: take one with `get`, give it back with `destroy`. */
export class McGroup extends Container {
  private static readonly pool: McGroup[] = [];
  private clips: MovieClip[] = [];

  static get(): McGroup {
    return this.pool.pop() ?? new McGroup();
  }

  play(key: string, times = 0): this {
    this.clips = [1, -1].map((scaleX) =>
      Object.assign(MovieClip.get(true).playAndAdd(key, times, null, this), { scaleX }),
    );
    return this;
  }

  destroy(): void {
    Tween.removeTweens(this);
    for (const clip of this.clips.splice(0)) clip.recoverMc();
    Object.assign(this, { x: 0, y: 0, alpha: 1, visible: true, scale: 1 });
    this.removeSelf();
    if (!McGroup.pool.includes(this)) McGroup.pool.push(this);
  }
}
