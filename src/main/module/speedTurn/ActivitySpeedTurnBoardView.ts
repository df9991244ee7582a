import { Module } from '#core/jumps/modules';
import { Ev, Tween } from '#engine';
import { ColorUtil, fill, lanTxt, loopMgr, markup, MovieClip, objPool, observer } from '#pub';
import type { SpeedRoll, SpeedRollStep } from '#protocol/speedTurn';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityTicker } from '#activity/ActivityTicker';
import { showActivityRewards, shownByPanel } from '#activity/rewardPopups';
import { showTimeLine } from '#activity/timeLabel';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ShakeEffect } from './ShakeEffect.ts';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { commentModel } from '#module/comment/CommentModel';
import { ActivityEventView } from './ActivityEventView.ts';
import { ActivityExploreRwdView } from './ActivityExploreRwdView.ts';
import { ActivityPrivilegeView } from './ActivityPrivilegeView.ts';
import { ActivitySpeedFoodieView } from './ActivitySpeedFoodieView.ts';
import { ActivitySpeedItemRender } from './ActivitySpeedItemRender.ts';
import { ActivitySpeedMaskView } from './ActivitySpeedMaskView.ts';
import { ActivitySpeedTmView } from './ActivitySpeedTmView.ts';
import { BoardFlights } from './BoardFlights.ts';
import { DataSpeedTurnTable } from './DataSpeedTurnTable.ts';
import { CARD_LANDED, CELL_IMPROVED, EXPLORED, ROLLED } from './events.ts';
import { columnX, placeOnRing } from './ring.ts';
import { type RollResult, SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import { BoardOp, MAX_ROLLS } from './tables.ts';

/** How long a won cell stays lit. */
const CELL_LIT_MS = 450;
/** A pause on the last cell, before its reward is shown. */
const LAST_CELL_PAUSE_MS = 300;
const FIRST_IDLE_CHECK_MS = 1000;
const IDLE_CHECK_EVERY_MS = 5000;
const BUBBLE_MS = 2000;
/** The value of `type` while no roll is shown. */
const IDLE = -1;
const COMMENT_THEME = 7;
const COMMENTS_AFTER_MS = 200;

/** The rolls of one response. The array itself tells apart what belongs to which response. */
type Rolls = SpeedRoll[];
const stepsOf = ({ posArray }: SpeedRoll): readonly SpeedRollStep[] => posArray ?? [];

/** The board on which dice are rolled: a ring of cells with rewards, and the activity's other buttons within it. */
export class ActivitySpeedTurnBoardView extends View(
  'ActivitySpeedTurnSkin',
  ActivityBasePanel<DataSpeedTurnTable>,
) {
  /** The operation (`BoardOp`) whose result is being shown, or `IDLE`. */
  type = IDLE;
  lastType = 0;
  /** The number of the cell where the last roll has ended; the last cell is 0. */
  indexTurn = 0;
  /** Single rolls that are being shown. Later ones are added to them. */
  allPos: Rolls | undefined;
  /** Ten rolls at once that are being shown. */
  tenPos: Rolls | undefined;
  /** Rewards of ten rolls. A popup shows them together, once all cells have been lit. */
  private readonly gains = new Map<Rolls, RollResult['rewards']>();
  private cells: ActivitySpeedItemRender[] = [];
  private readonly flights = new BoardFlights(this);
  private finds: readonly number[] | undefined;
  private shownEvents = '';

  private get ctrl(): SpeedTurnCtrl {
    return SpeedTurnCtrl.ins;
  }

  // ---- opening and closing ----

  override onOpen(): void {
    const { ctrl, btnComment } = this;
    this.removeImgRed();
    this.playMap();
    this.indexTurn = 0;
    loopMgr.once(this.doLoopCnt, this, FIRST_IDLE_CHECK_MS);
    ActivityTicker.ins.add(this);
    ctrl.on(ROLLED, this.updateResult, this);
    ctrl.on(CELL_IMPROVED, this.quilityChange, this);
    ctrl.on(EXPLORED, this.showFinds, this);
    observer.on(CARD_LANDED, this.cardBagItemNew, this);
    observer.on(ITEMS_CHANGED, this.updateCnt, this);
    commentModel.send_107(COMMENT_THEME);
    loopMgr.once(() => (btnComment.linkId = { menuId: Module.speedTurn }), this, COMMENTS_AFTER_MS);
    this.checkTen.selected = ctrl.getSkipAni('SpeedTurntable');
    this.checkTen.on(Ev.CHANGE, () => ctrl.setSkipAni('SpeedTurntable', this.checkTen.selected), this);
    this.imgItem.source = ctrl.getTearsIcon();
    ctrl.board = {
      box: () => this.boxSpirit.localToGlobal(),
      middle: () => this.grpMap.localToGlobal(this.grpMap.width / 2, this.grpMap.height / 2),
    };

    this.btnRoll.clk(this.sendSpeed, this);
    this.btnAdd.clk(() => ui.popup(ActivitySpeedFoodieView), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.speedTurn] }), this);
    this.btnPrivilege.clk(() => ui.popup(ActivityPrivilegeView), this);
    this.grpHourglass.clk(() => ui.popup(ActivitySpeedTmView, { hideCloseImg: true }), this);
    this.boxSpirit.clk(this.openBox, this);
    this.playBox();
  }
  /** The spirit's box hops from time to time. */
  private playBox(): void {
    Tween.get(this.boxSpirit, { loop: true })
      .wait(2600)
      .to({ y: 270 }, 160, 'quadOut')
      .to({ y: 280 }, 200, 'quadIn');
  }

  override destroy(): void {
    const { ctrl, grpSZ, grpEvent } = this;
    ctrl.isTween = false;
    ctrl.board = undefined;
    this.stopMap();
    for (const part of [this.boxSpirit, this.grpMapMove]) Tween.removeTweens(part);
    this.boxSpirit.y = 280;
    this.removeImgRed();
    this.flights.clear();
    ActivityTicker.ins.remove(this);
    grpSZ.removeChildren();
    for (const cell of this.cells) cell.dispose();
    this.cells = [];
    grpEvent.removeChildren();
    this.shownEvents = '';
    this.grpCqtips.visible = this.grpBoxtips.visible = false;
    this.allPos = this.tenPos = this.finds = undefined;
    this.type = IDLE;
    // If the player leaves while the cells are still being lit, the popup with his rewards opens at once.
    for (const rolls of this.gains.keys()) this.showGains(rolls);
  }

  // ---- what it shows ----

  protected override draw(activity: DataSpeedTurnTable): void {
    this.updateShowItem();
    showTimeLine(this.lblTime, activity);
    this.updateNow();
    this.updateCnt();
    this.txtleague.textFlow = fill(lanTxt.k_2325, ColorUtil.GREEN_S, this.ctrl.score);
    this.showEvents(activity);
    this.checkRwdStatus(activity.finds, this.finds ?? activity.finds);
    this.finds = activity.finds;
    if (this.type === IDLE) this.showHistory();
  }

  updateShowItem(): void {
    const { activity } = this;
    if (!activity) return;
    const { isSame, itemArr } = activity.speedTurnItem;
    if (this.cells.length) {
      if (!isSame) for (const [i, cell] of this.cells.entries()) cell.data = itemArr[i];
      return;
    }
    const { onceTw } = this.ctrl;
    this.ctrl.onceTw = false;
    this.cells = itemArr.map((data, i) => {
      const cell = this.grpItem.addChild(objPool.pop(ActivitySpeedItemRender));
      const [column, row] = placeOnRing(i);
      cell.x = columnX(column, cell.width);
      cell.y = row * cell.height;
      Object.assign(cell, { pos: data.pos, itemIndex: i, itemName: data.itemName, data });
      data.point = cell.localToGlobal(cell.width / 2, cell.height / 2);
      cell.playGridOut(onceTw ? i * 30 : 0);
      return cell;
    });
  }

  /** Each second. */
  updateNow(): void {
    const { activity } = this;
    if (!activity) return;
    this.imgTmRed.visible = activity.isTmReady;
    this.lblTmCount.text = `+${this.ctrl.dayCnt}`;
    MovieClip.addDisplayMc(this.grpTmEff, { url: 'main_btn1', pos: { x: 0, y: 0 } }, activity.isTmReady);
  }
  updateCnt(): void {
    const { rolls } = this.ctrl;
    this.lblCount.textFlow = fill(lanTxt.speedTurnRolls, rolls);
    this.imgRollRed.visible = rolls > 0;
  }
  /**
   * Runs every few seconds. While nothing is rolled, it stops the landscape and blinks the bubble of the spirit's
   * finds.
   */
  doLoopCnt(): void {
    const { grpBoxtips, activity } = this;
    if (this.type === IDLE) this.stopMap();
    grpBoxtips.visible = !grpBoxtips.visible && this.type === IDLE && !!activity?.finds.length;
    loopMgr.once(this.doLoopCnt, this, IDLE_CHECK_EVERY_MS);
  }

  private showEvents({ events }: DataSpeedTurnTable): void {
    const key = JSON.stringify(events);
    if (key === this.shownEvents) return;
    this.shownEvents = key;
    this.grpEvent.removeChildren();
    for (const event of events) this.grpEvent.addChild(new ActivityEventView()).setData(event);
  }

  // ---- rolling ----

  sendSpeed(): void {
    const { ctrl, activity } = this;
    if (!activity) return;
    const type = this.checkTen.selected ? BoardOp.ten : BoardOp.one;
    if (ctrl.isTween && (type === BoardOp.ten || this.lastType === BoardOp.ten))
      return ui.showMsg(lanTxt.k_1260);
    if (!activity.inActiveTime) return ui.showMsg(lanTxt.k_129);
    if (!activity.isRaw) {
      ui.popup(ActivitySpeedFoodieView);
      return;
    }
    const count = type === BoardOp.ten ? Math.min(ctrl.rolls, MAX_ROLLS) : 0;
    if (activity.operate(type, count, 0)) this.lastType = type;
  }

  updateResult({ activityId, type, allPos, rewards }: RollResult): void {
    const { ctrl, activity } = this;
    if (activityId !== activity?.id)
      return console.error(`A roll of activity ${activityId} came to the board of ${activity?.id}`);
    this.type = type;
    ctrl.isTween = true;
    this.playMap();
    this.grpBoxtips.visible = false;
    const rolls = [...allPos];
    if (type === BoardOp.ten) {
      this.playImgRed();
      this.tenPos = rolls;
      this.gains.set(rolls, rewards);
      this.doAni(rolls, 0, 0, true);
      return;
    }
    this.playSlowRed();
    if (this.allPos) return void this.allPos.push(...rolls);
    this.allPos = rolls;
    this.doAni(rolls, 0, 0, true);
  }

  /**
   * Shows a step of a roll, and then the next one. Step 0 throws the dice, all others light cells.
   * Ten rolls are shown in two passes: the first one throws all dice, the second one lights the cells.
   */
  doAni(rolls: Rolls, roll: number, step: number, isFirst: boolean): void {
    const current = rolls[roll];
    if (!current) return this.finish(rolls, isFirst);
    const steps = stepsOf(current);
    if (step > steps.length) return this.doAni(rolls, roll + 1, 0, isFirst);
    let time = 0;
    if (!step) time = isFirst ? this.turn(steps[0]?.pos[0], roll === rolls.length - 1) : 0;
    else if (!isFirst || rolls !== this.tenPos) time = this.light(steps, step);
    if (time) loopMgr.once(this.doAni, this, time, false, rolls, roll, step + 1, isFirst);
    else this.doAni(rolls, roll, step + 1, isFirst);
  }

  /** Ends the show of these rolls only: the board may be showing later ones already. */
  private finish(rolls: Rolls, isFirst: boolean): void {
    if (!isFirst) {
      this.showGains(rolls);
      this.afterShow();
      return;
    }
    const isTen = rolls === this.tenPos;
    if (isTen) this.tenPos = undefined;
    else this.allPos = undefined;
    this.ctrl.logMsg(lanTxt.k_1258, rolls);
    if (!this.tenPos && !this.allPos) {
      this.type = IDLE;
      this.ctrl.isTween = false;
      this.removeImgRed();
      this.stopMap();
      loopMgr.once(this.doLoopCnt, this, FIRST_IDLE_CHECK_MS);
    }
    if (isTen) this.doAni(rolls, 0, 0, false);
    else this.afterShow();
  }
  private showGains(rolls: Rolls): void {
    const gains = this.gains.get(rolls) ?? [];
    this.gains.delete(rolls);
    showActivityRewards(gains);
  }
  private afterShow(): void {
    this.showHistory();
    this.showFreshCard();
  }

  /** The light runs along the ring to the rolled cell while the dice fly there. Returns the time that it takes. */
  private turn(pos = 0, isLast = false): number {
    const { cells, indexTurn } = this;
    const count = cells.length;
    if (!count) return 0;
    this.indexTurn = pos % count;
    const time = this.flights.oneToFlyTurn(cells[this.indexTurn - 1] ?? cells[count - 1]!);
    const distance = (this.indexTurn - indexTurn + count) % count || count;
    for (let i = 0; i < distance; i++) cells[(indexTurn + i) % count]!.flash((time * i) / distance, 120);
    return time + (isLast ? LAST_CELL_PAUSE_MS : 0);
  }
  private light(steps: readonly SpeedRollStep[], step: number): number {
    for (const pos of steps[step - 1]?.pos ?? []) {
      const cell = this.cells[pos - 1];
      if (!cell) continue;
      cell.flash(0, CELL_LIT_MS, true);
      this.delayReward(this.flights.oneyTurnFly(cell));
    }
    return CELL_LIT_MS;
  }

  quilityChange(index: number): void {
    const cell = this.cells[index];
    if (cell) this.flights.quilityChange(cell);
  }

  /** The landscape moves past while dice are rolled. */
  private playMap(): void {
    const { grpMapMove, grpMapMc } = this;
    MovieClip.addDisplayMc(grpMapMc, { url: 'sgmh_speed', pos: { x: 0, y: 0 } }, true);
    Tween.removeTweens(grpMapMove);
    grpMapMove.x = 0;
    Tween.get(grpMapMove, { loop: true }).to({ x: -872 }, 2600).set({ x: 0 });
  }
  private stopMap(): void {
    Tween.removeTweens(this.grpMapMove);
    MovieClip.addDisplayMc(this.grpMapMc, null, false);
  }
  private playSlowRed(): void {
    this.removeImgRed();
    this.imgSlowRed.visible = true;
  }
  private playImgRed(): void {
    this.removeImgRed();
    this.imgSpeedRed.visible = true;
  }
  private removeImgRed(): void {
    this.imgSpeedRed.visible = this.imgSlowRed.visible = false;
  }

  // ---- gains ----

  private showHistory(): void {
    const lines = this.ctrl.history.map(({ key, value }) => {
      const { name = '', quality = 1 } = gridModel.getIdCfg(key) ?? {};
      return `${fill(lanTxt.speedTurnWon, ColorUtil.COLOR_STR[quality], name, value)}`;
    });
    this.txtHistory.textFlow = markup(lines.join('\n') || lanTxt.speedTurnNoneWon);
  }

  private delayReward(wait: number): void {
    loopMgr.once(this.showHistory, this, wait);
  }

  /** Shows a bubble when the spirit has found another kind of thing. */
  checkRwdStatus(newList: readonly number[], oldList: readonly number[]): void {
    this.grpCqtips.visible = newList.length > oldList.length;
    if (!this.grpCqtips.visible) return;
    const { k_2407, k_2408, k_2409 } = lanTxt;
    const hasBoth = newList.includes(1) && newList.includes(2);
    this.txtRwd2.text = hasBoth ? k_2409 : newList.length === 1 && newList[0] === 1 ? k_2407 : k_2408;
    this.grpBoxtips.visible = false;
    loopMgr.once(this.hideBubble, this, BUBBLE_MS);
    this.delayReward(BUBBLE_MS);
  }
  private hideBubble(): void {
    this.grpCqtips.visible = false;
  }
  private openBox(): void {
    const { activity } = this;
    if (activity?.finds.length) activity.operate(BoardOp.explore);
    else ui.showMsg(lanTxt.speedTurnNoFinds);
  }
  private showFinds(key: number, seconds: number): void {
    this.grpBoxtips.visible = false;
    ui.popup(ActivityExploreRwdView, { params: [key, seconds] });
  }

  /** Shows a card that the player has got for the first time; it then flies to its cell. */
  private showFreshCard(): void {
    const id = this.ctrl.takeFreshCard();
    const cell = id === undefined ? undefined : gridModel.getGridVo(id);
    if (id === undefined || !cell) return;
    const icon = ResNameUtil.getItemIconByIcon(cell.cfg.icon);
    ui.popup(ActivitySpeedMaskView, { params: [id, icon, cell], closeOnClick: false, hideCloseImg: true });
  }
  private cardBagItemNew(index: number): void {
    const cell = this.cells[index];
    if (cell) {
      cell.img_new.visible = this.ctrl.hasNewCard(index + 1);
      ShakeEffect.shake(cell.grp);
    }
    loopMgr.once(this.showFreshCard, this, 100);
  }
}

ActivityChecker.addKind('SpeedTurntable', {
  data: DataSpeedTurnTable,
  gains: shownByPanel,
  panel: ActivitySpeedTurnBoardView,
  careEvts: [ITEMS_CHANGED],
  red: { check: ({ isRaw, isTmReady, finds }) => isRaw || isTmReady || finds.length > 0 },
  hallOpened(_activity, index) {
    if (!index) SpeedTurnCtrl.ins.onceTw = true;
  },
});
