/*
 * Plays a chain of tweens in which each step starts the next from its callback: grow, shake, fly
 * the cover off, show the content. `shaken` and `flown` hold the place in the chain, and
 * `playTween` resets them. Removing the tweens of the moving parts therefore stops the whole
 * chain.
 */
import { type DisplayObject, type Group, type Img, Tween } from '#engine';
import { MovieClip } from '#pub';
import { Component } from '#core/views/Component';
import type { GridTipsItemView } from '#common/cells/GridTipsItemView';

/** The flight of the cover: x, y and rotation. */
const _flyPoint = [
  [155, -47, 0],
  [163, -98, 45],
  [214, -162, 90],
  [289, -189, 150],
  [366, -167, 200],
  [410, -109, -110],
] as const;
const _ros = [5, -5, 5, -5, 5, -5, 5, -5, 0] as const;
/**
 * Index of the last entry in `_ros`, not its length. Change both together.
 */
const _count = 8;
/**
 * Must equal the number of points in `_flyPoint`, or the flight reads past its end or stops early.
 */
const _flyCount = 6;
/** Milliseconds of one step of shaking. */
const SHAKE_MS = 40;
/** Milliseconds of one step in the flight of the cover. */
const FLIGHT_MS = 60;

/** A gift box that grows, shakes and opens, and then shows its content. For any layout with these parts. */
export class GiftBoxAlert extends Component {
  declare group_box: Group;
  declare group_bg: Group;
  declare img_xian: Img;
  declare img_cover: Img;
  declare img_flycover: Img;
  declare itemView: GridTipsItemView;
  private shaken = 0;
  private flown = 0;

  override destroy(): void {
    for (const part of this.moving) Tween.removeTweens(part);
  }
  /**
   * Each part that gets a tween belongs here, or its callbacks could still run after `destroy` or
   * a restart. `img_cover` is only shown and hidden.
   */
  private get moving(): readonly DisplayObject[] {
    return [this.group_box, this.group_bg, this.img_xian, this.img_flycover, this.itemView];
  }

  playTween(): void {
    const { group_box, group_bg, img_xian } = this;
    this.shaken = this.flown = 0;
    for (const part of this.moving) Tween.removeTweens(part);
    this.img_cover.visible = true;
    this.img_flycover.visible = this.itemView.visible = false;
    group_bg.alpha = img_xian.alpha = 0;
    Object.assign(group_box, { scaleX: 0.3, scaleY: 0.3, alpha: 0.5, rotation: 0 });
    Tween.get(group_box).wait(150).call(this.grow, this);
  }
  private grow(): void {
    Tween.get(this.group_box).to({ scaleX: 1, scaleY: 1, alpha: 1 }, 200, 'backOut').call(this.shake, this);
  }
  /**
   * Runs nine times, 360 ms in all. With `shaken` at 0 to 7 it calls itself again; at 8 it turns
   * the box back to 0 degrees and goes on to `openCover`.
   */
  private shake(): void {
    const rotation = _ros[this.shaken]!;
    const next = this.shaken++ < _count ? this.shake : this.openCover;
    Tween.get(this.group_box).to({ rotation }, SHAKE_MS).call(next, this);
  }
  private openCover(): void {
    this.img_cover.visible = false;
    this.img_flycover.visible = true;
    this.img_flycover.alpha = 1;
    this.fly();
  }
  private fly(): void {
    const [x, y, rotation] = _flyPoint[this.flown]!;
    // The counter moves on after the point is read: at 5 the sixth point is used, the count
    // becomes 6, and the cover fades out on this last step.
    const isLast = ++this.flown >= _flyCount;
    // The rotation jumps at once, while position and alpha glide.
    Object.assign(this.img_flycover, { rotation });
    Tween.get(this.img_flycover)
      .to({ x, y, alpha: isLast ? 0 : 1 }, FLIGHT_MS)
      .call(isLast ? this.playTween7 : this.fly, this);
  }
  /** Shows the content of the open box. */
  playTween7(): void {
    const { group_box, group_bg, img_xian, itemView } = this;
    Tween.removeTweens(group_box);
    Tween.removeTweens(group_bg);
    group_box.scaleY = 0.7;
    Tween.get(group_box).to({ scaleY: 1 }, 200);
    Tween.get(group_bg).to({ alpha: 1 }, 300);
    Tween.get(img_xian).to({ alpha: 1 }, 300);
    // The item waits until the background and `img_xian` have faded in, which also takes 300 ms.
    Tween.get(itemView)
      .wait(300)
      .call(() => {
        itemView.visible = true;
        itemView.playOutMc('us_item_color5');
      }, this);
  }

  /** Plays the title's animation, and fireworks over the box. */
  protected celebrate(title: Group, fireworks: Group): void {
    MovieClip.addDisplayMc(title, { url: 'us_title_gxhd', loopCnt: 1 }, true);
    MovieClip.addDisplayMc(fireworks, { url: 'us_yanhua', loopCnt: 1, scale: 2 }, true);
  }
}
