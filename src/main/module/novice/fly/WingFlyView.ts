/*
 * Shows the gift wing with its name and a line of text, then flies it, much smaller, to a control.
 * popUp() gets doTask, so closing the view moves the quest on, and hidesTarget, so the control
 * appears as the wing lands.
 */
import { type DisplayObject, type Point, Tween } from '#engine';
import type { EndFun } from '#pub';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { showGiftWing } from '../parts.ts';
import { FlyingView, POP, showFlying } from './FlyingView.ts';

const LOWER = 30;
const SMALL = 0.2;

/** The first wing with its name. The main quest goes on when it has landed. */
export class WingFlyView extends View('WingFlySkin', FlyingView) {
  static show(nameImage: string, path: string, text = '', endFun?: EndFun): void {
    showFlying(WingFlyView, [nameImage, path, text, endFun]);
  }

  override onOpen(nameImage: string, path: string, text = '', endFun?: EndFun): void {
    this.img_name.source = nameImage;
    this.lbl_des.text = text;
    showGiftWing(this.group_wing);
    // An earlier flight may have hidden the texts in takeOff(), so they are made visible again.
    Tween.get(Object.assign(this.group_txt, { visible: true, alpha: 0 })).to({ alpha: 1 }, POP);
    this.popUp({ path, endFun, doTask: true, hidesTarget: true });
  }

  protected override landing(target: DisplayObject): Point & { scale: number } {
    const from = this.localToGlobal(this.width / 2, this.height / 2);
    const to = target.localToGlobal(target.width / 2, target.height / 2);
    // Centre to centre: from (360, 640) to a tab at (100, 1200), x is -260 and y is 590.
    return { x: to.x - from.x, y: to.y + LOWER - from.y, scale: SMALL };
  }
  protected override takeOff(): void {
    this.group_txt.visible = false;
  }

  override destroy(): void {
    Tween.removeTweens(this.group_txt);
    uiAvatarMgr.rmv(this.group_wing);
    super.destroy();
  }
}
