import { type Group, type Point, Tween } from '#engine';
import { app, observer } from '#pub';
import { Component } from '#core/views/Component';
import { FALLING_TIPS_CHANGED } from '../events.ts';

const FALL_MS = 1750;
const SWING = { angle: 10, ms: 150 };

/**
 * A small button that falls onto the main screen, wobbles there and waits for a tap. Its layout's part `grp` swings.
 */
export abstract class FallingTip extends Component {
  declare grp: Group;
  override anima = 0;
  /** How often it swings before it hangs still; endless by default. */
  protected readonly swings: number = Infinity;
  isFalling = false;

  /** Where the fall ends, for the current size of the stage. */
  protected abstract get landing(): Readonly<Point>;
  protected abstract tapped(): void;

  /** Subclasses can take parameters. */
  override onOpen(..._params: never[]): void {
    const { grp, landing } = this;
    grp.clk(() => !this.isFalling && this.tapped(), this);
    Tween.removeTweens(grp);
    grp.rotation = 0;
    this.isFalling = true;
    this.x = landing.x;
    this.y = -app.stageHeight;
    Tween.get(this as FallingTip)
      .to({ y: landing.y }, FALL_MS)
      .call(() => this.land());
  }
  override destroy(): void {
    Tween.removeTweens(this.grp);
    observer.post(FALLING_TIPS_CHANGED);
  }
  override onStageResize(): void {
    if (!this.isFalling) Object.assign(this, this.landing);
  }

  private land(): void {
    const { grp, swings } = this;
    this.isFalling = false;
    // The stage may have been resized during the fall.
    this.onStageResize();
    observer.post(FALLING_TIPS_CHANGED);
    const left = { rotation: -SWING.angle };
    const right = { rotation: SWING.angle };
    const tween = Tween.get(grp).to(left, SWING.ms);
    if (swings === Infinity) {
      // A looped tween jumps back to its first values, so it starts at the left end of the swing.
      tween.call(() => Tween.get(grp, { loop: true }).to(right, SWING.ms).to(left, SWING.ms));
      return;
    }
    for (let i = 1; i < swings; i++) tween.to(i % 2 ? right : left, SWING.ms);
    tween.to({ rotation: 0 }, SWING.ms);
  }
}
