import { Container, Img, Tween } from '#engine';
import { objPool } from '#pub';

export const BOSS_BAR = { width: 359, height: 23 } as const;
const LAG = { wait: 100, move: 300, alpha: 0.7 };

/**
 * Moves the fill inside its clipped box until only `share` of it is visible. The lighter copy `lagging` follows
 * later, and so shows the loss.
 */
export function slideFill(fill: Img, lagging: Img, share: number, atOnce: boolean): void {
  const x = (fill.x = 0 - Math.floor(BOSS_BAR.width * (1 - share)));
  Tween.removeTweens(lagging);
  if (atOnce) lagging.x = x;
  else Tween.getInfight(lagging).wait(LAG.wait).to({ x }, LAG.move);
}

/** A bar for a part of a boss's life: it is full at `max` and empty at `min`. */
export class BossBar extends Container {
  min = 0;
  max = 0;
  private value: number | null = null;
  private readonly _img = this.addChild(Object.assign(new Img(), BOSS_BAR));
  private readonly _tweenImg = this.addChild(Object.assign(new Img(), BOSS_BAR, { alpha: LAG.alpha }));

  static createBossHpBar(texture: string): BossBar {
    const bar = objPool.pop(BossBar);
    bar.initView(texture);
    return bar;
  }

  initView(texture: string): void {
    this.touchEnabled = this.touchChildren = false;
    this.mask = { x: 0, y: 0, ...BOSS_BAR };
    this._img.source = this._tweenImg.source = texture;
  }

  setHp(value: number): void {
    const { min, max, value: old } = this;
    if (value === old) return;
    this.value = value;
    const share = value >= max ? 1 : value > min ? (value - min) / (max - min) : 0;
    slideFill(this._img, this._tweenImg, share, old === null);
  }

  destroy(): void {
    this.value = null;
    this.min = this.max = 0;
    slideFill(this._img, this._tweenImg, 1, true);
    this.removeSelf();
    objPool.push(this);
  }
}
