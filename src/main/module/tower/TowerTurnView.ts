/*
 * Spins an arrow over eight slots and lets the prize appear once it rests. A tap on the button
 * sends c_2707; n_2748 stores the slots and rewards in towerModel and posts TURNTABLE_SPUN with
 * the slot's index. The tween then runs, the slots are redrawn, and ARROW_RESTS makes towerModel
 * show the rewards it kept. When every slot has been received, c_2705 asks for the next round.
 */
import { Ev, getTimer, Tween, type TouchEvent } from '#engine';
import { fill, lanTxt, MovieClip, netSender, observer, request } from '#pub';
import { STATE_AGAIN } from '#core/events';
import { firstCost } from '#core/items/costs';
import { config } from '#core/tables/config';
import { MathUtil } from '#core/util/MathUtil';
import { View } from '#core/views/View';
import { ARROW_RESTS, TURNTABLE_CHANGED, TURNTABLE_SPUN } from './events.ts';
import { towerModel } from './TowerModel.ts';

const SPIN_MS = 3000;
const TWO_TURNS = 720;
const SECTOR = 45;
/** Degrees that the arrow keeps from the edges of its sector. */
const MARGIN = 5;
const BUTTON_EFFECT = 'tower_btn';

/** The tower's turntable: each slot is won once in a round. */
export class TowerTurnView extends View('TowerTurnSkin') {
  override anima = 2;
  private lastTap = -Infinity;
  /** A new round was requested and hasn't come yet. */
  private awaitsNewRound = false;
  /**
   * Tells destroy whether a prize is still to be announced; arrowStopped clears it, so that
   * closing later doesn't post ARROW_RESTS again.
   */
  private isTurning = false;

  override onOpen(): void {
    this.arrow.rotation = 0;
    this.awaitsNewRound = false;
    observer.on(TURNTABLE_CHANGED, this.draw, this);
    observer.on(TURNTABLE_SPUN, this.turn, this);
    // The request may have been lost with the connection.
    observer.on(STATE_AGAIN, () => this.awaitsNewRound && netSender.c_2705(), this);
    this.btnTurn.clk(this.spin, this);
    this.btnClose.clk(() => this.close(), this);
    this.on(Ev.TAP, this.tapped, this);
    this.showSlots();
    netSender.c_2705();
  }
  /** Closed before the arrow stops, the turntable shows the prize at once. */
  override destroy(): void {
    // Without this, the tween could still call stopped after the view has closed.
    Tween.removeTweens(this.arrow);
    if (this.isTurning) this.arrowStopped();
  }

  private tapped({ stageX, stageY }: TouchEvent): void {
    const { x, y } = this.imgBg.globalToLocal(stageX, stageY);
    const { width, height } = this.imgBg;
    if (x < 0 || y < 0 || x > width || y > height) this.close();
  }

  private draw(): void {
    this.showSlots();
    const { turns } = towerModel;
    // The length is checked because every is true for an empty list, which would pass for a
    // finished round before any slots have come.
    const isOver = turns.length > 0 && turns.every(({ receive }) => receive);
    if (isOver && !this.awaitsNewRound) {
      this.arrow.rotation = 0;
      netSender.c_2705();
    }
    // Stays set while the finished round is still the one stored, so that further redraws don't
    // send the request again. The first draw with an open slot clears it.
    this.awaitsNewRound = isOver;
  }
  private showSlots(): void {
    const { turns, turnCount } = towerModel;
    this.txtCount.textFlow = fill(lanTxt.k_1184, turnCount);
    const cells = [
      this.grid0,
      this.grid1,
      this.grid2,
      this.grid3,
      this.grid4,
      this.grid5,
      this.grid6,
      this.grid7,
    ];
    const marks = [this.got0, this.got1, this.got2, this.got3, this.got4, this.got5, this.got6, this.got7];
    cells.forEach((cell, i) => {
      const slot = turns[i];
      cell.setData(firstCost(config.lottery.get(slot?.id)?.itemId));
      marks[i]!.visible = !!slot?.receive;
    });
    const pos = { x: this.btnTurn.width / 2, y: this.btnTurn.height / 2 };
    MovieClip.addDisplayMc(this.btnTurn, { url: BUTTON_EFFECT, loopCnt: 0, pos }, turnCount > 0);
  }

  private spin(): void {
    const now = getTimer();
    // Taps within the 3000 ms that a spin lasts are dropped. The first tap passes, as lastTap
    // starts at -Infinity.
    if (now - this.lastTap < SPIN_MS) return;
    this.lastTap = now;
    request(2748).c_2707();
  }

  private turn(slot: number): void {
    const { arrow } = this;
    Tween.removeTweens(arrow);
    this.isTurning = true;
    // Brings the start below one full turn, so that the target, at least 725, lies more than a
    // turn ahead. Otherwise a second spin would start near its target and hardly move.
    arrow.rotation %= 360;
    // Slot 2 begins at 90 degrees, so with 5 to 40 added the arrow ends between 815 and 850, which
    // is 95 to 130 on the dial.
    const rotation = TWO_TURNS + MathUtil.random(MARGIN, SECTOR - MARGIN) + SECTOR * slot;
    Tween.get(arrow).to({ rotation }, SPIN_MS, 'quintOut').call(this.stopped, this);
  }
  private stopped(): void {
    // The model has known the result since the spin began; the slot is marked only now, so as not
    // to give the prize away.
    this.draw();
    this.arrowStopped();
  }
  private arrowStopped(): void {
    this.isTurning = false;
    observer.post(ARROW_RESTS);
  }
}
