import { type Group, type Point, Tween } from '#engine';
import { app } from '#pub';
import { Component } from '#core/views/Component';

const FALL_MS = 1750;
const SWING = { angle: 10, ms: 150 };

/** Something small that falls onto the main screen, wobbles there and waits for a tap. Its layout's part `grp` swings. */
export abstract class FallingTip extends Component {
  declare grp: Group;
  override anima = 0;
  /** After so many swings it hangs still; endless unless set. */
  protected readonly swings: number = Infinity;
  private falling = false;

  /** Where it comes to rest on the present stage. */
  protected abstract get landing(): Readonly<Point>;
  protected abstract tapped(): void;

  /** A tip may open with what it is about. */
  override onOpen(..._params: never[]): void {
    const { grp, landing } = this;
    grp.clk(() => !this.falling && this.tapped(), this);
    Tween.removeTweens(grp);
    grp.rotation = 0;
    this.falling = true;
    this.x = landing.x;
    this.y = -app.stageHeight;
    Tween.get(this as FallingTip)
      .to({ y: landing.y }, FALL_MS)
      .call(() => this.land());
  }
  override destroy(): void {
    Tween.removeTweens(this.grp);
  }
  override onStageResize(): void {
    if (!this.falling) Object.assign(this, this.landing);
  }

  private land(): void {
    const { grp, swings } = this;
    this.falling = false;
    // The stage may have changed under way.
    this.onStageResize();
    const left = { rotation: -SWING.angle };
    const right = { rotation: SWING.angle };
    const tween = Tween.get(grp).to(left, SWING.ms);
    if (swings === Infinity) {
      // A loop returns to where it began, so it begins on the left.
      tween.call(() => Tween.get(grp, { loop: true }).to(right, SWING.ms).to(left, SWING.ms));
      return;
    }
    for (let i = 1; i < swings; i++) tween.to(i % 2 ? right : left, SWING.ms);
    tween.to({ rotation: 0 }, SWING.ms);
  }
}
