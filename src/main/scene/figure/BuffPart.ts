import { Container, type DisplayObject } from '#engine';
import { MovieClip } from '#pub';

/** Effects over or under a figure; they go with it. */
export class BuffPart extends Container {
  override inLayout = false;

  /** Frees the effects. The layer itself stays with its figure. */
  destroy(): void {
    for (const effect of this.children.slice()) this.drop(effect);
  }
  private drop(effect: DisplayObject): void {
    effect.removeSelf();
    if (effect instanceof MovieClip) effect.recoverMc();
  }

  /** Keeps one looping effect under a name, or ends it. */
  loop(name: string, url: string, on: boolean, x = 0, y = 0): void {
    const found = this.getChildByName(name);
    if (!on) {
      if (found) this.drop(found);
      return;
    }
    if (found) return;
    const clip = MovieClip.get(true);
    Object.assign(clip, { name, x, y });
    this.addChild(clip.play(url, 0));
  }
}
