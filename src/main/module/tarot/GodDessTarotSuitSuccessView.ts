import { Tween } from '#engine';
import { MovieClip } from '#pub';
import { View } from '#core/views/View';
import { showSpread } from './GodDessTarotCardItemView.ts';
import { showSet } from './GodDessTarotSuitView.ts';
import type { TarotSetRow } from './GodTarotModel.ts';

/** The cards float between two `y`. */
const FLOAT = { low: 162, high: 145, ms: 800 };
/** The clip stands this much above the middle of its group. */
const CLIP_LIFT = 10;

/** Celebrates a new set that the four cards of a goddess form. */
export class GodDessTarotSuitSuccessView extends View('GodDessTarotSuitSuccessSkin') {
  private clips: MovieClip[] = [];

  override onOpen(godId: number, set: TarotSetRow): void {
    const { group_card, grpEff } = this;
    this.destroy();
    showSet(set, this.img_tarotSet, this.lbl_tarotName, this.lbl_tarotActive);
    showSpread(this, godId);
    group_card.y = FLOAT.low;
    Tween.get(group_card, { loop: true }).to({ y: FLOAT.high }, FLOAT.ms).to({ y: FLOAT.low }, FLOAT.ms);
    const middle = [grpEff.width / 2, grpEff.height / 2 - CLIP_LIFT] as const;
    this.clips = [1, -1].map((scaleX) =>
      Object.assign(MovieClip.get(true).playAndAdd('god_tptxt', 0, null, grpEff, middle), { scaleX }),
    );
  }

  override destroy(): void {
    Tween.removeTweens(this.group_card);
    for (const clip of this.clips.splice(0)) clip.recoverMc();
  }
}
