/*
 * Shows experience gains as labels that float up and fade, then go back to a pool for the next
 * gain.
 */
import { type Group, Label, Tween } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';

const RISE_MS = 800;

/** Lets a text such as "+100" rise in a box whenever the experience has grown. */
export class GainTips {
  private readonly spare: Label[] = [];
  private last = 0;

  constructor(private readonly box: Group) {}

  show(exp: number): void {
    const { box } = this;
    // Totals come in, differences go out: 500 then 560 shows 60. A drop shows nothing but still
    // becomes the new base. After `clear` the base is 0, so the next total shows in full.
    const gain = exp - this.last;
    this.last = exp;
    if (gain <= 0) return;
    const label = box.addChild(this.spare.pop() ?? this.newLabel());
    Object.assign(label, { y: box.height, alpha: 1 });
    label.textFlow = fill(lanTxt.k_1626, gain);
    Tween.get(label)
      .to({ y: 0, alpha: 0.1 }, RISE_MS)
      .call(() => this.takeBack(label));
  }

  clear(): void {
    // Loops over a copy, because removing a label changes the box's own list of children.
    for (const label of this.box.children.slice()) {
      Tween.removeTweens(label);
      label.removeSelf();
    }
    this.last = this.spare.length = 0;
  }

  private newLabel(): Label {
    const look = {
      size: 20,
      stroke: 1,
      textColor: ColorUtil.GREEN,
      textAlign: 'center',
      width: this.box.width,
    };
    return Object.assign(new Label(), look);
  }
  private takeBack(label: Label): void {
    label.text = '';
    label.removeSelf();
    this.spare.push(label);
  }
}
