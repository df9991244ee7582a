import { ColorRect, Tween, type PartsOf } from '#engine';
import { loopMgr } from '#pub';
import { JQSceneView } from './JQSceneView.ts';

const OPEN_MS = 2700;

/**
 * The player opens his eyes: the black screen fades, comes back for a moment, and fades again while the eyelids open.
 */
export interface JQEyeOpenView extends PartsOf<'JQEyeOpenSkin'> {}
export class JQEyeOpenView extends JQSceneView {
  private readonly black = new ColorRect(0);

  constructor() {
    super();
    this.skinName = 'JQEyeOpenSkin';
  }

  override onOpen(done: () => void): void {
    this.done = done;
    const { black, img_eyeTop, img_eyeBottom, group_eyes } = this;
    this.addChild(black);
    black.alpha = 1;
    Tween.get(black).to({ alpha: 0 }, 1000).to({ alpha: 1 }, 700).to({ alpha: 0 }, 1000);
    for (const lid of [img_eyeTop, img_eyeBottom]) Tween.get(lid).wait(1700).to({ alpha: 0 }, 1000);
    // The lids part a little while the black is gone for the first time, and wide the second time.
    Tween.get(group_eyes)
      .to({ scaleY: 1.12 }, 900, 'sineOut')
      .to({ scaleY: 1 }, 700)
      .to({ scaleY: 1.7 }, 1000);
    loopMgr.once(this.end, this, OPEN_MS);
  }

  override onStageResize(): void {
    this.fillStage();
    this.black.width = this.width;
    this.black.height = this.height;
  }

  override destroy(): void {
    for (const part of [this.black, this.img_eyeTop, this.img_eyeBottom, this.group_eyes])
      Tween.removeTweens(part);
  }
}
