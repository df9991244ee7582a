import { Ev } from '#engine';
import { loopMgr, observer } from '#pub';
import { View } from '#core/views/View';
import { HP_CHANGED, TARGET_CHANGED, UNITS_CHANGED } from '#scene/events';
import { Player } from '#scene/unit/Player';
import { map, myPlayer } from '#scene/world';
import { HIT_BY_PLAYER } from '../events.ts';
import { attack, chooseTarget, type TargetRow } from './targets.ts';

const EVERY = 500;
/** Pixels of the panel above and below its rows. */
const [ABOVE, BELOW] = [25, 12];

/** The units that the hero can attack; a tap selects one. */
export class SceneTargetsListView extends View('SceneTargetsListSkin') {
  /** The hero strikes back at players by itself. */
  openAutoBeAtk = false;
  private source: (() => readonly TargetRow[]) | null = null;

  override onOpen(): void {
    this.targetList.on(Ev.ITEM_TAP, this.tapped, this);
    observer.on(HIT_BY_PLAYER, this.onAtkMe, this);
    for (const event of [UNITS_CHANGED, HP_CHANGED, TARGET_CHANGED]) observer.on(event, this.changed, this);
    loopMgr.loop(this.refreshList, this, EVERY, true);
  }
  override destroy(): void {
    this.source = null;
    this.setDataArr([]);
  }

  /** Gives the rows; the list asks twice a second, and whenever units change. */
  set targetListFun(rows: () => readonly TargetRow[]) {
    this.source = rows;
    this.refreshList();
  }
  refreshList(): void {
    if (this.source) this.setDataArr(this.source());
  }
  /** Redraws the list in the next frame: once, however many hits this frame brings. */
  private changed(): void {
    loopMgr.doNextFrame(this.redraw, this);
  }
  private redraw(): void {
    this.refreshList();
  }

  /** The panel is no higher than its rows, so that the field below them takes taps. */
  setDataArr(rows: readonly TargetRow[]): void {
    const { targetList, targetScroll, imgBg } = this;
    targetList.setDataArr(rows);
    imgBg.visible = targetScroll.visible = rows.length > 0;
    imgBg.bottom = Math.max(0, this.height - ABOVE - targetList.measuredHeight - BELOW);
    targetScroll.bottom = imgBg.bottom + BELOW;
  }

  private tapped(): void {
    const row = this.targetList.selectedItem as TargetRow | undefined;
    if (row && !row.banPk) chooseTarget(row.onlyId, row.place);
  }

  /** The hero strikes back at an attacker, unless the player moves him or he is already fighting another player. */
  private onAtkMe(attackerId: number): void {
    const target = map.touch.touchUnit;
    if (!this.openAutoBeAtk || myPlayer?.keepMove || (target instanceof Player && !target.isDead)) return;
    attack(attackerId);
  }
}
