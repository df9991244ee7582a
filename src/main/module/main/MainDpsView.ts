/*
 * Turns the two damage sums into two bars and two percentages, at opening and whenever
 * `updateHurtView` gets newer sums.
 */
import { View } from '#core/views/View';
import type { Damage } from './DpsMeter.ts';

/** How the damage is shared between the hero and his goddesses. */
export class MainDpsView extends View('MainDpsSkin') {
  override onOpen(damage?: Damage): void {
    if (damage) this.updateHurtView(damage);
  }

  updateHurtView({ myHurt, myGodHurt }: Damage): void {
    const total = myHurt + myGodHurt;
    const share = total ? myHurt / total : 0;
    const percent = Math.round(share * 100);
    this.fill(this.imgHurt, share);
    this.fill(this.imgGodHurt, total ? 1 - share : 0);
    this.lblHurt.text = `${percent}%`;
    // Taken from the rounded figure, so both add up to 100: damage of 1 and 2 gives 33% and 67%.
    // Without damage both show 0%.
    this.lblGodHurt.text = `${total ? 100 - percent : 0}%`;
  }
  private fill(bar: MainDpsView['imgHurt'], share: number): void {
    bar.mask = { x: 0, y: 0, width: bar.width * share, height: bar.height };
  }
}
