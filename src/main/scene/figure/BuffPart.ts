import { Container, type DisplayObject } from '#engine';
import { MovieClip } from '#pub';

/** Effects over or under a figure; they go with it. */
export class BuffPart extends Container {
  protected override laidOut = false;

  /** Frees the effects. The layer itself stays with its figure. */
  destroy(): void {
    for (const effect of this.children.slice()) this.drop(effect);
  }
  private drop(effect: DisplayObject): void {
    effect.removeSelf();
    if (effect instanceof MovieClip) effect.recoverMc();
  }

  /** Ends all effects with this name. Callers keep the name and not the clip, as the pool may have reused the clip. */
  end(name: string): void {
    for (const effect of this.children.filter((child) => child.name === name)) this.drop(effect);
  }

  /** Keeps one looping effect under a name, or ends it. */
  loop(name: string, url: string, on: boolean, x = 0, y = 0): void {
    if (!on) return this.end(name);
    if (this.getChildByName(name)) return;
    const clip = MovieClip.get(true);
    Object.assign(clip, { name, x, y });
    this.addChild(clip.play(url, 0));
  }
}
