import { MovieClip } from '#pub';
import { DirUtil } from '../move/DirUtil.ts';
import { RolePlugin } from './RolePlugin.ts';

interface DirEffect {
  /** Key with {0} for the sheet of the direction. */
  readonly urlKey: string;
  readonly mc: MovieClip;
}

/** Looping effects over a unit that turn with it. */
export class DirEffectPlugin extends RolePlugin {
  private readonly effects = new Map<string | number, DirEffect>();

  add(key: string | number, urlKey = 'Speedup_stand_{0}'): void {
    if (this.effects.has(key)) return;
    const effect = { urlKey, mc: MovieClip.get(true) };
    this.effects.set(key, effect);
    this.play(effect);
    this.owner.upLayer.addChild(effect.mc);
  }
  remove(key: string | number): void {
    this.effects.get(key)?.mc.recoverMc();
    this.effects.delete(key);
  }
  changeDir(): void {
    for (const effect of this.effects.values()) this.play(effect);
  }
  private play({ urlKey, mc }: DirEffect): void {
    mc.play(urlKey.replace('{0}', String(DirUtil.getFiveDir(this.owner.curDir, mc))), 0);
  }

  override destroy(): void {
    super.destroy();
    for (const key of this.effects.keys()) this.remove(key);
  }
}
