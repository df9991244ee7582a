import { MovieClip } from '#pub';
import { DirUtil } from '../move/DirUtil.ts';
import { RolePlugin } from './RolePlugin.ts';

/** Clips are found by a name: the unit's layer frees them when the unit dies. */
const nameOf = (key: string | number): string => `turning_${key}`;

/** Looping effects over a unit that turn with it. */
export class DirEffectPlugin extends RolePlugin {
  /** Keys of their animations, with {0} for the sheet of the direction. */
  private readonly effects = new Map<string | number, string>();

  add(key: string | number, urlKey = 'Speedup_stand_{0}'): void {
    const { upLayer } = this.owner;
    if (upLayer.getChildByName(nameOf(key))) return;
    this.effects.set(key, urlKey);
    upLayer.addChild(MovieClip.get(true)).name = nameOf(key);
    this.play(key, urlKey);
  }
  remove(key: string | number): void {
    this.owner.upLayer.end(nameOf(key));
    this.effects.delete(key);
  }
  changeDir(): void {
    for (const [key, urlKey] of this.effects) this.play(key, urlKey);
  }
  private play(key: string | number, urlKey: string): void {
    const clip = this.owner.upLayer.getChildByName(nameOf(key));
    if (!(clip instanceof MovieClip)) return;
    clip.play(urlKey.replace('{0}', String(DirUtil.getFiveDir(this.owner.curDir, clip))), 0);
  }

  override destroy(): void {
    super.destroy();
    for (const key of this.effects.keys()) this.remove(key);
  }
}
