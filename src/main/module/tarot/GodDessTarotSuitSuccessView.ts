import { Tween } from '#engine';
import { MovieClip } from '#pub';
import { View } from '#core/views/View';
import { showSpread } from './GodDessTarotCardItemView.ts';
import { showSet } from './GodDessTarotSuitView.ts';
import type { TarotSetRow } from './GodTarotModel.ts';

const BOB = { low: 162, high: 145, ms: 800 };
const LIFT = 10;

/** Four cards of a goddess have formed a set that she didn't have. */
export class GodDessTarotSuitSuccessView extends View('GodDessTarotSuitSuccessSkin') {
  private clips: MovieClip[] = [];

  override onOpen(godId: number, set: TarotSetRow): void {
    const { group_card, grpEff } = this;
    this.destroy();
    showSet(set, this.img_tarotSet, this.lbl_tarotName, this.lbl_tarotActive);
    showSpread(this, godId);
    group_card.y = BOB.low;
    Tween.get(group_card, { loop: true }).to({ y: BOB.high }, BOB.ms).to({ y: BOB.low }, BOB.ms);
    const middle = [grpEff.width / 2, grpEff.height / 2 - LIFT] as const;
    this.clips = [1, -1].map((scaleX) =>
      Object.assign(MovieClip.get(true).playAndAdd('god_tptxt', 0, null, grpEff, middle), { scaleX }),
    );
  }

  override destroy(): void {
    Tween.removeTweens(this.group_card);
    for (const clip of this.clips.splice(0)) clip.recoverMc();
  }
}
