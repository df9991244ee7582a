/*
 * Lists the maze's circles, shows the cost of the selected one and raises it on request. `raise`
 * only sends the purchase; the new level arrives through the model, whose events make `refresh`
 * fill the list again and `updateUpView` play the effects. Rows, cost and button all read the
 * level through `circleLevel`, so `mazeInfo` is its one source. The orbs float in endless tweens
 * from `onOpen` until `destroy`.
 */
import { type DisplayObject, type Group, Tween } from '#engine';
import { lanTxt, MovieClip, observer, purchase } from '#pub';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { faZhenModel } from '#module/formation/FaZhenModel';
import { GOD_MAZE_CHANGED, GOD_MAZE_CIRCLE_RAISED, GOD_MAZE_COINS_CHANGED } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';
import type { MazeCircleRow } from './tables.ts';

/** The formation whose animation stands behind the circles. */
const SHOWN_FORMATION = 7;
const CENTRE = { x: 0, y: 0 };
/** The lowest and highest position of each floating orb. */
const ORB_Y = [
  [151, 135],
  [81, 65],
  [151, 135],
] as const;
/** The orbs start and move at random, so that they don't float in step. */
const FLOAT_MS = { maxWait: 500, shortest: 900, longest: 1200 };
const UPGRADE_EFFECT = 1;
const ORB_BURST = { url: 'relic_ac_dltx', scale: 1.3 };

/**
 * A circle that `mazeInfo` doesn't list, or a maze that isn't loaded yet, counts as level 0.
 */
const circleLevel = (id: number): number =>
  godMazeModel.mazeInfo?.circles?.find((circle) => circle.id === id)?.level ?? 0;

/** Circles that make the team stronger for the whole activity. */
export class GodMazeFaZhenView extends View('GodMazeFaZhenSkin') {
  override onOpen(): void {
    this.lstFaZhen.on(ROW_SELECTED, this.showCost, this);
    this.btnRevive.clk(this.raise, this);
    observer.on(GOD_MAZE_CIRCLE_RAISED, this.updateUpView, this);
    observer.on(GOD_MAZE_CHANGED, this.refresh, this);
    observer.on(GOD_MAZE_COINS_CHANGED, this.showCost, this);
    const stand = faZhenModel.getFaZhenEffectInfoList(SHOWN_FORMATION)?.at(-1)?.eff;
    if (stand) MovieClip.addDisplayMc(this.boxMc, { url: `${stand}_stand_1`, pos: CENTRE }, true);
    this.lstFaZhen.setDataArr(config.godnessMazeCircle.list);
    this.lstFaZhen.selectedIndex = 0;
    this.orbs.forEach(float);
    this.showCost();
  }
  override destroy(): void {
    MovieClip.addDisplayMc(this.boxMc, null, false);
    // Each float tween starts the next one when it ends, so the loop runs on until it is removed
    // here.
    for (const orb of this.orbs) Tween.removeTweens(orb);
  }
  private get orbs(): Group[] {
    return [this.boxBallMc0, this.boxBallMc1, this.boxBallMc2];
  }

  private get row(): MazeCircleRow | undefined {
    return this.lstFaZhen.selectedItem as MazeCircleRow | undefined;
  }
  /**
   * False without a selected row, so callers have to check `row` as well.
   */
  private get isAtTop(): boolean {
    return !!this.row && circleLevel(this.row.id) >= this.row.maxLevel;
  }
  private showCost(): void {
    const { row, isAtTop } = this;
    this.costItem.visible = !!row && !isAtTop;
    if (row) this.costItem.setData(row.cost);
    this.btnRevive.showEffect = !!row && !isAtTop && ComUtil.checkItemIsEnough(row.cost, false);
  }

  private raise(): void {
    const { row, isAtTop } = this;
    if (isAtTop) ui.showMsg(lanTxt.k_12);
    else if (row && ComUtil.checkItemIsEnough(row.cost)) purchase(11027).c_11020(row.id);
  }
  /**
   * The selected index is read before the list is filled and set again afterwards, so the player
   * keeps his choice while the levels change.
   */
  private refresh(): void {
    const { selectedIndex } = this.lstFaZhen;
    this.lstFaZhen.setDataArr([...config.godnessMazeCircle.list]);
    this.lstFaZhen.selectedIndex = selectedIndex;
    this.showCost();
  }
  /** Shows that a circle has reached the next level. The player may have selected another one by now. */
  private updateUpView(id: number): void {
    this.refresh();
    MovieClip.playViewMc({ contianer: this, playTp: UPGRADE_EFFECT });
    // Orbs match circles by their position in the config list, not by id. A circle beyond the last
    // orb gets no burst.
    const orb = this.orbs[config.godnessMazeCircle.list.findIndex((row) => row.id === id)];
    if (!orb) return;
    const burst = MovieClip.get(true).playAndAdd(ORB_BURST.url, 1, null, orb);
    burst.scale = ORB_BURST.scale;
  }
}

/**
 * Moves an orb up and down for ever, with the same random time for both ways: a random value of
 * 0.5 gives 1050 ms each. The first orb swings between 151 and 135.
 */
function float(orb: DisplayObject, i: number): void {
  const [low, high] = ORB_Y[i]!;
  const time = FLOAT_MS.shortest + Math.random() * (FLOAT_MS.longest - FLOAT_MS.shortest);
  const loop = (): void => {
    Tween.get(orb).to({ y: high }, time).to({ y: low }, time).call(loop);
  };
  orb.y = low;
  Tween.get(orb)
    .wait(Math.random() * FLOAT_MS.maxWait)
    .call(loop);
}

/**
 * The row's data is plain config without a level. The level is looked up while the row is filled,
 * so a raised circle shows only after `refresh` has filled the list again.
 */
export class GodMazeFaZhenRender extends Row('GodMazeFaZhenRenderSkin')<MazeCircleRow> {
  protected override dataChanged(): void {
    const { id, name, icon, prop, maxLevel, cost } = this.data;
    const level = circleLevel(id);
    const [now] = PropUtil.getPropVos(PropUtil.multPropNum(prop, level), undefined, { isPercent: true });
    // At the highest level this value is still worked out, but its labels are hidden below. Only
    // the first property of the result is shown.
    const [next] = PropUtil.getPropVos(PropUtil.multPropNum(prop, level + 1), undefined, { isPercent: true });
    const isAtTop = level >= maxLevel;
    this.imgIcon.source = `${icon}_png`;
    this.lblName.text = `${name} ${level}${lanTxt.k_698}`;
    this.lblTips0.text = this.lblTips1.text = now?.name ?? '';
    this.lblProp0.text = `+${now?.valueStr ?? 0}`;
    this.lblTips1.visible = this.lblProp1.visible = !isAtTop;
    this.lblTips2.text = isAtTop ? lanTxt.k_78 : lanTxt.godMazeNextLevel;
    this.lblProp1.text = `+${next?.valueStr ?? 0}`;
    this.imgRed.visible = !isAtTop && ComUtil.checkItemIsEnough(cost, false);
  }
}
