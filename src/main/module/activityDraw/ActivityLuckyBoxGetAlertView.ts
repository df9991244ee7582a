import { type List, Tween } from '#engine';
import { loopMgr } from '#pub';
import { GiftBoxAlert } from '#activity/parts/GiftBoxAlert';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { LuckyBoxCtrl, type LuckyTurn } from './LuckyBoxCtrl.ts';

const DIGITS = 10;
/** The height of a digit. */
const itemH = 68;
/** The digits on a reel: all digits twice, so that it can turn once before it stops. */
const num: readonly number[] = Array.from({ length: 2 * DIGITS }, (_, i) => i % DIGITS);
const REEL_MS = { start: 100, step: 300 };
/** The largest number of three digits. */
const MOST = 999;

/** The digits that the reels stop at. */
export const digitsOf = (multi: number): number[] =>
  [...String(Math.min(MOST, Math.max(0, Math.trunc(multi)))).padStart(3, '0')].map(Number);

/** The duration of each reel in steps. Higher digits take longer, and the first reel stops first. */
const stepsOf = (digits: readonly number[]): number[] =>
  digits.map((digit, i) => Math.ceil((DIGITS + digit) / 3) - (i ? 0 : 1));

/** Milliseconds from the tap until the new count appears, and until the popup closes. */
export function reelTimes(steps: readonly number[]): { count: number; collect: number } {
  const longest = REEL_MS.step * Math.max(...steps);
  return { count: longest - 500, collect: longest + 1000 };
}

export class LuckyDigitRender extends Row('LuckyDigitRenderSkin')<number> {
  protected override dataChanged(): void {
    this.fntDigit.text = String(this.data);
  }
}

/** A lucky box opens. A tap on the button then turns three reels, which show the percentage of the reward. */
export class ActivityLuckyBoxGetAlertView extends View('ActivityLuckyBoxGetAlertSkin', GiftBoxAlert) {
  private _id = 0;

  override onOpen(id = 0): void {
    this._id = id;
    const { lists } = this;
    for (const list of lists) {
      Tween.removeTweens(list);
      list.setDataArr(num);
      list.y = 0;
    }
    this.itemView.setData(this.turn?.reward ?? null);
    this.itemView.boxCount.visible = this.itemView.lblName.visible = false;
    this.txtNum.text = String(this.turn?.reward?.count ?? 0);
    this.btnDouble.clk(this.clkDouble, this);
    this.playTween();
  }
  override destroy(): void {
    super.destroy();
    for (const list of this.lists) Tween.removeTweens(list);
  }

  private get turn(): LuckyTurn | undefined {
    return LuckyBoxCtrl.ins.turnIdMap[this._id];
  }
  private get lists(): readonly List[] {
    return [this.list1, this.list2, this.list3];
  }

  // ---- the box opens ----

  override playTween(): void {
    super.playTween();
    this.btnDouble.visible = false;
    for (const part of [this.txtNum, this.txtPercent, ...this.lists]) part.alpha = 0;
  }
  override playTween7(): void {
    this.celebrate(this.boxTitle, this.boxFireworks);
    super.playTween7();
    this.btnDouble.visible = !!this.turn;
    this.placeParts();
  }
  /** The percentage is invisible until the reels turn. */
  private placeParts(): void {
    this.txtNum.alpha = 1;
    const alpha = this.btnDouble.visible || !this.turn ? 0 : 1;
    for (const part of [this.txtPercent, ...this.lists]) part.alpha = alpha;
  }

  // ---- the reels ----

  clkDouble(): void {
    const { turn, lists } = this;
    this.btnDouble.visible = false;
    this.placeParts();
    if (!turn) return;
    const digits = digitsOf(turn.multi);
    const steps = stepsOf(digits);
    for (const [i, list] of lists.entries()) this.spin(list, digits[i]!, steps[i]!);
    const { count, collect } = reelTimes(steps);
    loopMgr.once(this.updateCount, this, count);
    loopMgr.once(this.collect, this, collect);
  }
  private spin(list: List, digit: number, steps: number): void {
    list.y = 0;
    const turning = reelTimes([steps]).count - REEL_MS.start;
    Tween.get(list)
      .wait(REEL_MS.start)
      .to({ y: -(DIGITS + digit) * itemH }, turning, 'quadOut');
  }
  private updateCount(): void {
    this.txtNum.text = String(LuckyBoxCtrl.ins.gainOf(this._id)[0]?.value ?? 0);
  }
  /** Only an animation: the player already has the reward. */
  private collect(): void {
    ItemFlyTo.play([this.itemView]);
    this.close();
  }
}
