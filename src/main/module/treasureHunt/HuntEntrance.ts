/*
 * Plays the opening animation of the hunt's board and then keeps a light wandering over the
 * rewards. `playViewAni` first cancels an earlier run, sets the starting poses, and queues tweens,
 * curves and timers. Tweens go through one helper that notes the moved part, curves are kept per
 * cell, and timers are bound to the instance, so that `remAllTween` can find and stop them. The
 * owner has to call `remAllTween` when the board goes away.
 */
import { type DisplayObject, type Numbers, type PartsOf, type Point, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { Bezier } from '#core/effect/Bezier';
import type { LotteryRwdItemView } from './LotteryRwdItemView.ts';

const TURN_MS = 7000;
const FLY_MS = 300;
/** Milliseconds from the opening to each step. */
const At = { fly: 50, sides: 1050, gems: 5050 };
/** After the entrance, a light moves on to the next reward at this interval. */
const LIGHT_EVERY_MS = 3000;
/**
 * Place 2 starts at 50 ms, place 3 at 150 and each further one 150 ms later, so place 11 starts at
 * 1350. Place 1 is the middle and doesn't fly.
 */
const flyAt = (place: number): number => At.fly + (place === 2 ? 0 : 100 + 150 * (place - 3));

type Step = readonly [ms: number, scale: number, rotation?: number];
const ICON: readonly Step[] = [0.2, 0.5, 0.8, 1].map((scale) => [100, scale]);
const CENTRE: readonly Step[] = [
  [200, 0.65],
  [100, 1.1],
  [200, 2],
  [100, 2.5],
  [100, 2.2],
  [100, 1],
];
/**
 * The angles run on past 360, so that the wing swings forward from its folded 220, overshoots to
 * 380.23 and settles at 360.23.
 */
const LEFT_WING: readonly Step[] = [
  [200, 0.5, 263.84],
  [100, 1.2, 293.67],
  [100, 1.7, 337.12],
  [100, 1.7, 380.23],
  [100, 1.5, 360.23],
  [100, 1, 360.23],
];
const RIGHT_WING: readonly Step[] = [
  [200, 0.5, 99.51],
  [100, 1.2, 68.3],
  [100, 1.7, 31.33],
  [100, 1.7, -23],
  [200, 1.5, 0.1],
  [100, 1, 0.1],
];
const SIDES = { left: { from: 308.95, to: 360 }, right: { from: 54.66, to: 0 }, ms: 300 };
const FOLDED = { left: 220, right: 140 };

/** The opening animation of the board: wings and arms unfold, and the rewards fly from the middle to their places. */
export class HuntEntrance {
  /**
   * The resting positions, copied before the first flight. `flyIn` moves the cells to the middle,
   * so a replay couldn't read them from the cells.
   */
  private readonly places: readonly Readonly<Point>[];
  private readonly curves = new Map<LotteryRwdItemView, Bezier>();
  private readonly moving = new Set<DisplayObject>();
  private lit = 0;

  constructor(
    private readonly view: PartsOf<'LotteryItemSkin'>,
    private readonly cells: readonly LotteryRwdItemView[],
  ) {
    this.places = cells.map(({ x, y }) => ({ x, y }));
  }

  playViewAni(): void {
    const { view, cells } = this;
    const { grpimg1, grpimg2, img_icon, equip1, group1, leftWing, rightWing, leftBi, rightBi } = view;
    // Without this, a second call would leave two sets of tweens and timers working on the same
    // parts.
    this.remAllTween();
    view.grp1.visible = true;
    grpimg2.alpha = view.imgTitleLine.alpha = view.imgTitleLine.scale = 0;
    leftBi.visible = rightBi.visible = false;
    leftBi.rotation = SIDES.left.from;
    rightBi.rotation = SIDES.right.from;
    for (const disc of [grpimg1, grpimg2]) {
      disc.rotation = 0;
      this.tween(disc, { loop: true }).to({ rotation: 360 }, TURN_MS);
    }
    this.run(img_icon, ICON);
    this.run(equip1, CENTRE).call(() => equip1.shine());
    this.run(group1, CENTRE);
    leftWing.rotation = FOLDED.left;
    rightWing.rotation = FOLDED.right;
    this.run(leftWing, LEFT_WING);
    this.run(rightWing, RIGHT_WING, -1);
    cells.slice(1).forEach((cell, i) => this.flyIn(cell, this.places[i + 1]!));
    for (const holder of [view.grpBgEff, view.grpBgEff1]) playOnce(holder, 'xb_bg1', { x: 13, y: 30 });
    loopMgr.once(this.showSides, this, At.sides);
    loopMgr.once(this.showGems, this, At.gems);
    loopMgr.loop(this.flashNext, this, LIGHT_EVERY_MS);
  }

  /**
   * Parts stay in whatever pose they have reached. The next `playViewAni` sets the starting poses
   * again.
   */
  remAllTween(): void {
    loopMgr.clearAll(this);
    for (const part of this.moving) Tween.removeTweens(part);
    this.moving.clear();
    for (const curve of this.curves.values()) Bezier.removeBezier(curve);
    this.curves.clear();
  }

  private flyIn(cell: LotteryRwdItemView, place: Readonly<Point>): void {
    const { x, y } = this.places[0]!;
    // The control point set below lies half the distance beside the midpoint: from (0, 0) to (100,
    // 0) it is (50, 50).
    const curve = Bezier.createBezier({ x, y }, place);
    // The curve leaves the straight line sideways, so that the cells seem to turn around the middle.
    curve.centerPoint = {
      x: (x + place.x) / 2 - (place.y - y) / 2,
      y: (y + place.y) / 2 + (place.x - x) / 2,
    };
    curve.display = cell;
    this.curves.set(cell, curve);
    Object.assign(cell, { x, y, visible: false });
    this.tween(cell)
      .wait(flyAt(cell.pos))
      .call(() => {
        cell.visible = true;
        cell.shine();
        void curve.start(FLY_MS);
      });
  }

  private showSides(): void {
    const { leftBi, rightBi, leftBiEff, rightBiEff, grpimg2, imgTitleLine } = this.view;
    leftBi.visible = rightBi.visible = true;
    this.tween(leftBi).to({ rotation: SIDES.left.to }, SIDES.ms);
    this.tween(rightBi).to({ rotation: SIDES.right.to }, SIDES.ms);
    this.tween(grpimg2).to({ alpha: 0.7 }, SIDES.ms);
    this.tween(imgTitleLine).to({ alpha: 1, scale: 1 }, SIDES.ms);
    for (const holder of [leftBiEff, rightBiEff]) playOnce(holder, 'xb_bg', { x: 2, y: 15 });
  }
  private showGems(): void {
    MovieClip.addDisplayMc(this.view.group1, { url: 'fw_bs', scale: 2 }, true);
  }
  private flashNext(): void {
    // Counts from 1 to the last index and back to 1, skipping the middle at 0: with 11 cells, 9
    // gives 10 and 10 gives 1.
    this.lit = (this.lit % (this.cells.length - 1)) + 1;
    this.cells[this.lit]!.flash();
  }

  /**
   * Queues the steps one after another, starting from scale 0. A `side` of -1 mirrors the part
   * through a negative `scaleX`, and steps without a rotation leave the angle alone. The caller
   * can extend the returned tween, as for the shine that follows the last step of `CENTRE` at 800
   * ms.
   */
  private run(part: DisplayObject, steps: readonly Step[], side: 1 | -1 = 1): Tween<DisplayObject> {
    part.scale = 0;
    const tween = this.tween(part);
    for (const [ms, scale, rotation] of steps) {
      const values: Numbers<DisplayObject> = { scaleX: side * scale, scaleY: scale };
      tween.to(rotation === undefined ? values : { ...values, rotation }, ms);
    }
    return tween;
  }
  private tween(part: DisplayObject, options = {}): Tween<DisplayObject> {
    this.moving.add(part);
    return Tween.get(part, options);
  }
}

/** `by` is the offset from the holder's middle. A mirrored holder mirrors the offset, too. */
function playOnce(holder: PartsOf<'LotteryItemSkin'>['grpBgEff'], url: string, by: Readonly<Point>): void {
  const pos = { x: holder.width / 2 + by.x, y: holder.height / 2 + by.y };
  MovieClip.addDisplayMc(holder, { url, loopCnt: 1, pos }, true);
}
