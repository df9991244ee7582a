/*
 * Shows gained experience as a label that rises from the bottom of a group to its top, fades on
 * the way, and is then kept for reuse.
 */
import { type Group, Label, Tween } from '#engine';
import { lanTxt } from '#pub';

const RISE_MS = 800;
const MAX_SPARE = 5;
const LOOK = { size: 20, textColor: 0x2dfc00, stroke: 2, horizontalCenter: 0, touchEnabled: false };

/** Lets a text with gained experience rise through a group and fade. */
export class FloatingExp {
  private readonly spare: Label[] = [];

  constructor(private readonly place: Group) {}

  show(gain: number): void {
    const label = this.place.addChild(this.spare.pop() ?? Object.assign(new Label(), LOOK));
    // A reused label comes back at `y` 0 and alpha 0.1, so both are set again for each run.
    Object.assign(label, { text: `${lanTxt.k_1761} +${gain}`, y: this.place.height, alpha: 1 });
    Tween.get(label)
      .to({ y: 0, alpha: 0.1 }, RISE_MS)
      .call(() => this.takeBack(label));
  }
  private takeBack(label: Label): void {
    label.removeSelf();
    if (this.spare.length < MAX_SPARE) this.spare.push(label);
  }
}
