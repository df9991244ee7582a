import { type DisplayObject, type List, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { LuckyBoxCtrl, type LuckyTurn } from './LuckyBoxCtrl.ts';

const DIGITS = 10;
/** The height of a digit. */
const itemH = 68;
/** What a reel has: all digits twice, so that it can turn once and stop anywhere. */
const num: readonly number[] = Array.from({ length: 2 * DIGITS }, (_, i) => i % DIGITS);
const REEL = { start: 100, step: 300 };
/** Three digits can't show more. */
const MOST = 999;

/** Where the box and its cover are in the flight, with the turn of the cover. */
const _flyPoint = [
  [155, -47, 0],
  [163, -98, 45],
  [214, -162, 90],
  [289, -189, 150],
  [366, -167, 200],
  [410, -109, -110],
] as const;
const _ros = [5, -5, 5, -5, 5, -5, 5, -5, 0] as const;
const _count = 8;
const _flyCount = 6;
const SHAKE = 40;
const FLIGHT = 60;

/** The digits that the reels stop at. */
export const digitsOf = (multi: number): number[] =>
  [...String(Math.min(MOST, Math.max(0, Math.trunc(multi)))).padStart(3, '0')].map(Number);

/** A higher digit takes longer. The first reel stops first. */
const stepsOf = (digits: readonly number[]): number[] =>
  digits.map((digit, i) => Math.ceil((DIGITS + digit) / 3) - (i ? 0 : 1));

/** Milliseconds from the tap to the new count, when all reels have stopped, and to the end. */
export function reelTimes(steps: readonly number[]): { count: number; collect: number } {
  const longest = REEL.step * Math.max(...steps);
  return { count: longest - 500, collect: longest + 1000 };
}

export class LuckyDigitRender extends Row('LuckyDigitRenderSkin')<number> {
  protected override dataChanged(): void {
    this.fntDigit.text = String(this.data);
  }
}

/** A lucky box springs open. A tap on the button turns the reels to what its reward is multiplied by. */
export class ActivityLuckyBoxGetAlertView extends View('ActivityLuckyBoxGetAlertSkin') {
  private _id = 0;
  private shaken = 0;
  private flown = 0;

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
    for (const part of [...this.lists, ...this.moving]) Tween.removeTweens(part);
  }

  private get turn(): LuckyTurn | undefined {
    return LuckyBoxCtrl.ins.turnIdMap[this._id];
  }
  private get lists(): readonly List[] {
    return [this.list1, this.list2, this.list3];
  }
  private get moving(): readonly DisplayObject[] {
    return [this.group_box, this.group_bg, this.img_xian, this.img_flycover, this.itemView];
  }

  // ---- the box opens ----

  playTween(): void {
    const { group_box, group_bg, img_xian, txtNum } = this;
    this.shaken = this.flown = 0;
    this.img_cover.visible = true;
    this.img_flycover.visible = this.itemView.visible = this.btnDouble.visible = false;
    for (const part of [group_bg, img_xian, txtNum, this.txtPercent, ...this.lists]) part.alpha = 0;
    Tween.removeTweens(group_box);
    Object.assign(group_box, { y: group_box.anchorY, scaleX: 0.3, scaleY: 0.3, alpha: 0.5, rotation: 0 });
    Tween.get(group_box).wait(150).call(this.grow, this);
  }
  private grow(): void {
    Tween.get(this.group_box).to({ scaleX: 1, scaleY: 1, alpha: 1 }, 200, 'backOut').call(this.shake, this);
  }
  private shake(): void {
    const rotation = _ros[this.shaken]!;
    const next = this.shaken++ < _count ? this.shake : this.openCover;
    Tween.get(this.group_box).to({ rotation }, SHAKE).call(next, this);
  }
  private openCover(): void {
    this.img_cover.visible = false;
    this.img_flycover.visible = true;
    this.img_flycover.alpha = 1;
    this.fly();
  }
  private fly(): void {
    const [x, y, rotation] = _flyPoint[this.flown]!;
    const isLast = ++this.flown >= _flyCount;
    Object.assign(this.img_flycover, { rotation });
    Tween.get(this.img_flycover)
      .to({ x, y, alpha: isLast ? 0 : 1 }, FLIGHT)
      .call(isLast ? this.playTween7 : this.fly, this);
  }
  playTween7(): void {
    const { group_box, group_bg, img_xian, itemView } = this;
    this.playUIGxhd();
    this.playUIYanhua();
    Tween.removeTweens(group_box);
    Tween.removeTweens(group_bg);
    group_box.scaleY = 0.7;
    Tween.get(group_box).to({ scaleY: 1 }, 200);
    Tween.get(group_bg).to({ alpha: 1 }, 300);
    Tween.get(img_xian).to({ alpha: 1 }, 300);
    Tween.get(itemView)
      .wait(300)
      .call(() => {
        itemView.visible = true;
        itemView.playOutMc('us_item_color5');
      }, this);
    this.btnDouble.visible = !!this.turn;
    this.placeParts();
  }
  private playUIGxhd(): void {
    MovieClip.addDisplayMc(this.boxTitle, { url: 'us_title_gxhd', loopCnt: 1 }, true);
  }
  private playUIYanhua(): void {
    MovieClip.addDisplayMc(this.boxFireworks, { url: 'us_yanhua', loopCnt: 1, scale: 2 }, true);
  }
  /** The count stands alone until the reels turn beside it. */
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
    const turning = reelTimes([steps]).count - REEL.start;
    Tween.get(list)
      .wait(REEL.start)
      .to({ y: -(DIGITS + digit) * itemH }, turning, 'quadOut');
  }
  private updateCount(): void {
    const { reward, multi = 100 } = this.turn ?? {};
    this.txtNum.text = String(Math.floor(((reward?.count ?? 0) * multi) / 100));
  }
  /** The server has given the reward long ago. */
  private collect(): void {
    ItemFlyTo.play([this.itemView]);
    this.close();
  }
}
