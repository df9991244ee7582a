import { View } from '#core/views/View';
import { Ring, RING_STEP } from './Ring.ts';

/** The ring that fills while the statue of a goddess is purified. */
export class GodStatueView extends View('GodStatueSkin') {
  static readonly CircleTime = 42;
  static readonly CircleStepAddAngle = RING_STEP;
  static readonly TotalShowTime = (360 * this.CircleTime) / this.CircleStepAddAngle;
  private readonly ring = new Ring(this.img_line);

  override onOpen(): void {
    this.grpjinhua.visible = true;
    this.ring.start(GodStatueView.CircleTime, () => this.close());
  }
  override destroy(): void {
    this.grpjinhua.visible = false;
    this.ring.stop();
  }
}
