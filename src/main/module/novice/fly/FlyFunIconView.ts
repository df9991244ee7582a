/*
 * Flies an icon from the middle of the screen to a control of the main screen, using the flight of
 * FlyingView. The static show() passes its arguments as an array, which must keep the order of
 * onOpen()'s parameters. onOpen() fills in the skin and calls popUp(), and landing() is asked
 * later for the way to go.
 */
import type { DisplayObject, Point } from '#engine';
import type { EndFun } from '#pub';
import { View } from '#core/views/View';
import { FlyingView, showFlying } from './FlyingView.ts';

/** The icon's corner comes to lie on the control's. */
function cornerToCorner(icon: DisplayObject, target: DisplayObject): Point & { scale: number } {
  // The content is centred at offset 0, so the difference of the corners is the offset to fly to:
  // from (300, 400) to (40, 900) gives x -260 and y 500.
  const [from, to] = [icon.localToGlobal(), target.localToGlobal()];
  return { x: to.x - from.x, y: to.y - from.y, scale: 1 };
}

/** An icon with a line of text, for a button that is new. */
export class FlyFunIconView extends View('FlyFunIconSkin', FlyingView) {
  static show(icon: string, path: string, text = '', endFun?: EndFun, doTask = false): void {
    showFlying(FlyFunIconView, [icon, path, text, endFun, doTask]);
  }

  override onOpen(icon: string, path: string, text = '', endFun?: EndFun, doTask = false): void {
    this.img_icon.source = icon;
    this.lbl_des.text = text;
    this.lbl_des.visible = true;
    this.popUp({ path, endFun, doTask, hidesTarget: true });
  }
  protected override landing(target: DisplayObject): Point & { scale: number } {
    return cornerToCorner(this.img_icon, target);
  }
  protected override takeOff(): void {
    this.lbl_des.visible = false;
  }
}

/** An icon alone, for a control that is there already. */
export class FlyFunIcon1View extends View('FlyFunIcon1Skin', FlyingView) {
  static show(icon: string, path: string, endFun?: EndFun): void {
    showFlying(FlyFunIcon1View, [icon, path, endFun]);
  }

  override onOpen(icon: string, path: string, endFun?: EndFun): void {
    this.img_icon.source = icon;
    this.popUp({ path, endFun });
  }
  protected override landing(target: DisplayObject): Point & { scale: number } {
    return cornerToCorner(this.img_icon, target);
  }
}
