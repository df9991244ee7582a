/*
 * Holds the background of the story and a separate loading picture, which other code changes,
 * fades and zooms. `changeLoadingBgImg` shows the loading picture, and the next `changeBgImg`
 * fades it out. Both stop the running tweens of a part before they give it a new picture, so an
 * old fade can't spoil it.
 */
import { Tween, type PartsOf } from '#engine';
import { coverScale } from '../frame/layers.ts';
import { QufuComponent } from '../frame/QufuComponent.ts';

/** The picture behind the story; the steps change it. */
export interface JQMainView extends PartsOf<'JQMainSkin'> {}
export class JQMainView extends QufuComponent {
  constructor() {
    super();
    this.skinName = 'JQMainSkin';
    this.verticalCenter = 0;
  }

  override onStageResize(): void {
    this.scale = coverScale();
  }

  /** Without a top picture the bottom one fills the whole scene. */
  changeBgImg(bottom: string, top = ''): void {
    const { img_top, img_bottom, img_loadingbg, group_bg } = this;
    Tween.removeTweens(group_bg);
    img_top.source = top;
    img_bottom.source = bottom;
    // The scene is 1280 high. Under a top picture the bottom one begins at 256 and ends at 256 +
    // 1024 = 1280.
    img_bottom.y = top ? 256 : 0;
    img_bottom.height = top ? 1024 : 1280;
    // Undoes what `tweenBgShowHide` and `tweenBgScale` have left behind.
    group_bg.scale = group_bg.alpha = 1;
    if (!img_loadingbg.source) return;
    Tween.removeTweens(img_loadingbg);
    // The source is emptied only after the fade, so the picture doesn't vanish at once.
    Tween.get(img_loadingbg).to({ alpha: 0 }, 400).set({ source: null });
  }

  changeLoadingBgImg(picture: string): void {
    Tween.removeTweens(this.img_loadingbg);
    this.img_loadingbg.source = picture;
    this.img_loadingbg.alpha = 1;
  }

  tweenBgShowHide(show: boolean, ms: number): void {
    this.group_bg.alpha = show ? 0.1 : 1;
    Tween.get(this.group_bg).to({ alpha: show ? 1 : 0 }, ms);
  }

  tweenBgScale(alpha: number, scale: number, ms: number): void {
    // The alpha jumps to its value; only the scale is animated.
    this.group_bg.alpha = alpha;
    Tween.get(this.group_bg).to({ scale }, ms, 'sineInOut');
  }

  override destroy(): void {
    for (const part of [this.group_bg, this.img_loadingbg]) Tween.removeTweens(part);
  }
}
