/*
 * Plays the animation that follows a forging and closes the view when it ends. Opening resets the
 * moving parts, grows the two plates and fades the item in; the hammer's swing then starts two
 * timers, one for the burst and one for the celebration. The burst sets the timer for the exit,
 * whose last tween closes the view.
 */
import { type DisplayObject, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import type { GridKey } from '#core/items/gridSource';
import { View } from '#core/views/View';

const FORGED = 10;
/** Milliseconds: `hit` and `effect` after the swing has begun, `burst` from the burst to the end. */
const After = { hit: 360, effect: 520, burst: 750 };

/** A hammer strikes the piece that was just forged. `kind` 0 is orange, any other red. */
export class LegendSuccView extends View('LegendSuccSkin') {
  private get moving(): DisplayObject[] {
    return [this.boxView0, this.boxView1, this.itemView, this.imgBg2];
  }

  override onOpen(kind: number, item: GridKey): void {
    const { boxView0, boxView1, itemView } = this;
    const colour = kind ? 'h' : 'c';
    const clip = (name: string) => ({ url: `cshc_${colour}${name}`, loopCnt: 0, pos: { x: 0, y: 0 } });
    for (const box of [this.boxEff0, this.boxEff1]) MovieClip.addDisplayMc(box, clip('liuguang'), true);
    MovieClip.addDisplayMc(this.boxEff2, clip('dipan'), true);
    itemView.setData(item);
    itemView.setEnabled(false);
    // Tweens left from an earlier run have to go before the parts are hidden and the new tweens
    // are made, because this call removes whatever is running on them.
    this.destroy();
    for (const part of this.moving) part.alpha = 0;
    [boxView0, boxView1].forEach((plate, i) => {
      plate.scale = 0;
      Tween.get(plate)
        .wait(100 * i)
        .to({ scale: 1, alpha: 1 }, 600, 'bounceOut');
    });
    // The item is fully visible after 400 + 200 = 600 ms, and only then does the hammer swing.
    Tween.get(itemView).wait(400).to({ alpha: 1 }, 200).call(this.swing, this);
  }
  override destroy(): void {
    for (const part of this.moving) Tween.removeTweens(part);
  }

  private swing(): void {
    this.imgBg2.rotation = 0;
    Tween.get(this.imgBg2)
      .to({ alpha: 0.5 }, 100)
      .to({ alpha: 1, rotation: 10 }, 100)
      .to({ rotation: 80 }, 150)
      .to({ rotation: -25 }, 80)
      .to({ rotation: 0 }, 80)
      .wait(100)
      .to({ alpha: 0 }, 300);
    // The hammer is down at 80 degrees after 100 + 100 + 150 = 350 ms, so the burst at 360 falls
    // just behind the blow.
    loopMgr.once(this.burst, this, After.hit);
    loopMgr.once(this.celebrate, this, After.effect);
  }
  private burst(): void {
    this.itemView.setEnabled(true);
    MovieClip.playViewMc({ contianer: this.itemView, playTp: 'cshc_baodian' });
    loopMgr.once(this.leave, this, After.burst);
  }
  private celebrate(): void {
    MovieClip.playViewMc({ contianer: this, playTp: FORGED, pos: { x: 200, y: -100 } });
  }

  private leave(): void {
    Tween.get(this.boxView1).to({ scale: 1.2 }, 100).to({ scale: 0.8, alpha: 0 }, 100);
    Tween.get(this.itemView).wait(100).to({ alpha: 0 }, 200);
    Tween.get(this.boxView0)
      .wait(100)
      .to({ scale: 1.1 }, 100)
      .to({ scale: 0.5, alpha: 0.5 }, 100)
      .call(() => this.close());
  }
}
