import { Img } from '#engine';
import { MovieClip } from '#pub';
import { RolePlugin } from './RolePlugin.ts';

/** The shadow's middle lies under the unit. */
const OFFSET = { x: -72, y: -30 };

/** A unit's shadow, and an effect at its feet. Both lie on the map's shadow layer and follow the unit. */
export class ShadowPlugin extends RolePlugin {
  readonly shadow = new Img('yingzi_png');
  private effect: MovieClip | null = null;

  hasEffect(): boolean {
    return !!this.effect;
  }
  get shadowEffect(): MovieClip {
    if (!this.effect) {
      this.effect = MovieClip.get(true);
      this.effect.x = this.owner.x;
      this.effect.y = this.owner.y;
    }
    return this.effect;
  }
  destroyEffect(): void {
    this.effect?.recoverMc();
    this.effect = null;
  }

  set x(v: number) {
    this.shadow.x = v + OFFSET.x;
    if (this.effect) this.effect.x = v;
  }
  set y(v: number) {
    this.shadow.y = v + OFFSET.y;
    if (this.effect) this.effect.y = v;
  }

  override destroy(): void {
    this.destroyEffect();
    super.destroy();
  }
}
