import { type DisplayObject, type PartsOf, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import type { Component } from '#core/views/Component';
import type { RuneItemView } from './RuneItemView.ts';

type Page = Component & PartsOf<'RuneSkin'>;

/** Milliseconds for two turns of the star. */
const SPIN = { slow: 12_000, fast: 3000 };
const MIDDLE_SLOT = 5;
const SLOT_STEP = 300;
const SELECTION_AFTER = 1500;
const RAISED = 1;

/** The animations of the rune page. Their timers belong to the page. */
export class RuneDisc {
  constructor(private readonly page: Page) {}

  /** The disc swings into place, and the slots appear from the top down both sides. */
  open(slots: readonly RuneItemView[]): void {
    const { page } = this;
    this.stop();
    for (const spot of [page.dianMc0, page.dianMc1, page.dianMc2, page.dianMc3]) {
      MovieClip.addDisplayMc(spot, { url: 'fw_bs' }, true);
    }
    this.spin(SPIN.slow);
    page.boxMc.scale = 0.1;
    Tween.get(page.boxMc).wait(200).to({ scale: 1 }, 200);
    page.imgQuan.rotation = 0;
    Tween.get(page.imgQuan).to({ rotation: 90 }, 400);
    [page.imgArr0, page.imgArr1].forEach((arrow, i) => swung(arrow, i).to({ rotation: 0 }, 500, 'backOut'));
    this.arcs.forEach((arc, i) =>
      swung(arc, i)
        .wait(i < 2 ? 0 : 400)
        .to({ rotation: 0 }, 400),
    );
    for (const slot of slots) slot.appear(Math.abs(slot.tag - MIDDLE_SLOT) * SLOT_STEP);
    page.imgSelect.alpha = 0;
    loopMgr.once(() => (page.imgSelect.alpha = 1), page, SELECTION_AFTER);
  }

  celebrate(): void {
    const { page } = this;
    this.spin(SPIN.fast);
    MovieClip.playViewMc({ contianer: page.boxMc1, playTp: 'fw_wjsg' });
    MovieClip.playViewMc({ contianer: page, playTp: RAISED, mcCount: 2 });
    loopMgr.once(this.slowDown, page, 1000);
  }
  private readonly slowDown = (): void => this.spin(SPIN.slow);

  stop(): void {
    const { imgStar, boxMc, imgQuan, imgArr0, imgArr1 } = this.page;
    for (const part of [imgStar, boxMc, imgQuan, imgArr0, imgArr1, ...this.arcs]) Tween.removeTweens(part);
  }

  private get arcs(): DisplayObject[] {
    const { imgHu0, imgHu1, imgHu2, imgHu3 } = this.page;
    return [imgHu0, imgHu1, imgHu2, imgHu3];
  }
  private spin(ms: number): void {
    const { imgStar } = this.page;
    Tween.removeTweens(imgStar);
    imgStar.rotation %= 360;
    Tween.get(imgStar, { loop: true }).to({ rotation: imgStar.rotation + 720 }, ms);
  }
}

/** Turns a part away, and gives the tween that brings it back. The two parts of a pair come from opposite sides. */
function swung(part: DisplayObject, index: number) {
  part.rotation = index % 2 ? 60 : 300;
  return Tween.get(part);
}
