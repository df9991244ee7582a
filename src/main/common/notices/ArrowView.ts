import { type DisplayObject, Tween } from '#engine';
import { app, loopMgr } from '#pub';
import { LAYER, ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

/** The side of the control on which the text stands. */
export const ArrowSide = { above: 0, right: 2, below: 4, left: 6 } as const;

export interface ArrowOptions {
  /** One of `ArrowSide`. Where the screen has no room at the left or right, the text stands above or below. */
  readonly dir: number;
  readonly text: string;
  /** Seconds until the arrow goes by itself; without them it stays. */
  readonly time?: number;
  readonly offsetX?: number;
  readonly offsetY?: number;
}

const FOLLOW_MS = 200;
/** Distance from the middle of the control to the arrow's tip. */
const GAP = 36;
/** Least distance of the text from the screen's edge. */
const MARGIN = 4;
const PULSE_MS = 400;

/** Points at a control and says what it is for. It follows the control, and hides while something covers it. */
export class ArrowView extends View('ArrowSkin') {
  override isSingle = false;
  private aim: (ArrowOptions & { readonly target: DisplayObject }) | null = null;

  override onCreate(): void {
    this.touchEnabled = this.touchChildren = false;
  }

  pointAt(target: DisplayObject, options: ArrowOptions): void {
    this.removeSelf();
    this.aim = { ...options, target };
    ui.addChild(this, LAYER.tip);
  }

  override onOpen(): void {
    const { aim, img_circle } = this;
    if (!aim) return;
    this.lbl_txt.textFlow = aim.text;
    this.group_time.visible = !!aim.time;
    if (aim.time) this.countDown(aim.time);
    img_circle.scale = 1;
    Tween.get(img_circle, { loop: true }).to({ scale: 1.3 }, PULSE_MS).to({ scale: 1 }, PULSE_MS);
    loopMgr.loop(this.follow, this, FOLLOW_MS, true);
  }

  private countDown(seconds: number): void {
    this.lbl_time.text = seconds;
    if (seconds > 0) loopMgr.once(this.countDown, this, 1000, true, seconds - 1);
    else loopMgr.doNextFrame(this.close, this);
  }

  private follow(): void {
    const { target, dir, offsetX = 0, offsetY = 0 } = this.aim!;
    const { x, y } = target.localToGlobal(target.width / 2, target.height / 2);
    this.visible = target.isShown && isReachable(target, x, y);
    const at = this.parent!.globalToLocal(x, y);
    this.x = at.x + offsetX;
    this.y = at.y + offsetY;
    this.turn(dir);
  }

  private turn(dir: number): void {
    const { grp_arrow: box, arrow } = this;
    const [halfWidth, halfHeight] = [box.width / 2, box.height / 2];
    const [least, most] = [halfWidth + MARGIN - this.x, app.stageWidth - halfWidth - MARGIN - this.x];
    const reach = GAP + arrow.height;
    const across = dir === ArrowSide.right ? 1 : dir === ArrowSide.left ? -1 : 0;
    const beside = across * (reach + halfWidth);
    if (across && beside >= least && beside <= most) {
      Object.assign(box, { x: beside, y: 0 });
      Object.assign(arrow, { x: halfWidth * (1 - across), y: halfHeight, rotation: -90 * across });
      return;
    }
    const down = dir === ArrowSide.below || this.y < reach + box.height ? 1 : -1;
    Object.assign(box, { x: Math.min(Math.max(0, least), most), y: down * (reach + halfHeight) });
    Object.assign(arrow, { x: halfWidth - box.x, y: halfHeight * (1 - down), rotation: down > 0 ? 0 : 180 });
  }

  override destroy(): void {
    Tween.removeTweens(this.img_circle);
    this.aim = null;
  }
}

/** Whether a finger at this point of the stage would touch the control. */
function isReachable(control: DisplayObject, x: number, y: number): boolean {
  let touched = app.stage.hit(x, y);
  while (touched && touched !== control) touched = touched.parent;
  return !!touched;
}
