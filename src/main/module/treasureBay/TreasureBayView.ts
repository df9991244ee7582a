/*
 * Runs the main screen of the bay, which switches between a harbour for the guild's ships and a
 * sea on which ships of other guilds can be fired at. The model holds the server's state and posts
 * events; this view redraws the part that each event concerns and hands aiming and shots to the
 * cannon. The visibility of `boxMc` tells which layout is on, so the layout has to be set before
 * the buttons that depend on it. Countdowns switch the layout or refresh prices by themselves and
 * are removed when the view is destroyed.
 */
import { Module } from '#core/jumps/modules';
import type { TouchEvent } from '#engine';
import { CDUtil, ColorUtil, DbCreateItem, fill, lanTxt, loopMgr, observer, purchase } from '#pub';
import type { BayShip } from '#protocol/treasureBay';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { NEXT_DAY } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { DAY } from '#core/time/durations';
import { MathUtil } from '#core/util/MathUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { commentModel } from '#module/comment/CommentModel';
import { BayCannon } from './BayCannon.ts';
import { openBoatTask } from './BoatTaskView.ts';
import {
  BAY_PERSONAL_CHANGED,
  BAY_PREY_CHANGED,
  BAY_SHELL_FIRED,
  BAY_SHIP_AIMED,
  BAY_SHIPS_CHANGED,
  BAY_SHOT_SETTLED,
  BAY_VIEW_CHANGED,
  BAY_VOYAGE_ENDED,
  BOAT_TASK_CHANGED,
} from './events.ts';
import { hireGuard } from './hireGuard.ts';
import { freeRefreshes, nextRefresh, refreshShips } from './refreshShips.ts';
import { pointRewards } from './rewards.ts';
import { clockOf } from './shipTexts.ts';
import { BayConst, BayItem, BayRed } from './tables.ts';
import { TreasureBayEndView } from './TreasureBayEndView.ts';
import { TreasureBayLogView } from './TreasureBayLogView.ts';
import { treasureBayModel } from './TreasureBayModel.ts';
import { TreasureBayQuickView } from './TreasureBayQuickView.ts';
import { TreasureBayRankView } from './TreasureBayRankView.ts';
import { TreasureEscortListView } from './TreasureEscortListView.ts';
import { TreasureReservationView } from './TreasureReservationView.ts';
import { TreasureShipItemView } from './TreasureShipItemView.ts';
import { TreasureShipListView } from './TreasureShipListView.ts';

/** The id of the bay among the themes on which players can comment. */
const THEME = 3;
const COMMENT_DELAY = 200;
/** The highest status of an own ship that the player can still escort. */
const JOINED = 1;
/** The part of a guild's points that the player gets as well. */
const OWN_SHARE = 0.2;

/** Where ships may float: far enough apart that no mast covers the plate above it. */
const PLACES = [
  [10, 338],
  [330, 346],
  [60, 520],
  [390, 528],
  [4, 702],
  [398, 710],
] as const;
/** Pixels by which a ship without a free place lies beside another one. */
const ASIDE = 46;

/** Widths of the bar: empty, at each of the five chests, and full. */
const STEPS = [0, 95, 190, 285, 380, 475, 525];
/** Points that fill the bar from the last chest to its end. */
const BEYOND = 1000;

/**
 * The wait is read again at this pace beside the running countdown, so a wait that has become
 * shorter is noticed within five seconds.
 */
const COOLDOWN_CHECK_MS = 5000;

/** The bay: the harbour with the guild's ships, or the sea with those of others. */
export class TreasureBayView extends View('TreasureBaySkin') {
  override moduleId: number = Module.treasureBay;
  override adapt = 5;
  private _ships: readonly BayShip[] = [];
  /** The selected ship of the guild, -1 before the first selection. */
  private _shipIndex = -1;
  /**
   * Keeps the state of firing, `_isShell` and `_isPlaying`, which this view reads for its buttons.
   */
  private readonly cannon = new BayCannon(this);
  private _arrestList: readonly BayShip[] = [];
  /** The countdown to the next refresh is running. */
  private _loop = false;
  /**
   * Held so that `destroy` can take the animation off the stage and dispose of it.
   */
  private water: DbCreateItem | null = null;

  override onOpen(): void {
    // State of an earlier opening is dropped before anything is bound or drawn, so the first
    // drawing chooses a ship anew.
    this._ships = [];
    this._shipIndex = -1;
    this._loop = false;
    this.cannon.reset();
    this.bindButtons();
    for (const event of [NEXT_DAY, BAY_VIEW_CHANGED]) observer.on(event, this.updateView, this);
    observer.on(BAY_SHIPS_CHANGED, this.escortShipsView, this);
    observer.on(BAY_PREY_CHANGED, this.arrestShipsView, this);
    observer.on(BAY_VOYAGE_ENDED, this.escortShipEndView, this);
    observer.on(BAY_PERSONAL_CHANGED, this.updateTopRwdView, this);
    observer.on(BAY_SHIP_AIMED, (ship: BayShip) => this.cannon.updateCannonRotation(ship), this);
    observer.on(BAY_SHELL_FIRED, (familyId: number) => this.cannon.playShelling(familyId), this);
    observer.on(BAY_SHOT_SETTLED, () => this.cannon.shotSettled(), this);
    observer.on(BOAT_TASK_CHANGED, this.updateTaskBtnStatue, this);
    this.water = this.boxMask.addChild(DbCreateItem.get('boat_water'));
    Object.assign(this.water, { x: 320, y: 560 });
    this.water.play('idle');
    // Draws what the model already holds; the listeners above bring later changes.
    this.updateView();
    this.arrestShipsView(treasureBayModel.preyShips);
    this.bindRedCtrl(BayRed.boat, this.btnTask);
    this.bindRedCtrl(BayRed.boat, this.btnOpenTask);
    commentModel.send_107(THEME);
    loopMgr.once(() => (this.btnComment.linkId = { menuId: Module.treasureBay }), this, COMMENT_DELAY);
    // Catches a voyage that ended while this view wasn't open to hear the event.
    this.escortShipEndView();
  }
  override destroy(): void {
    // An empty list matches none of the floating ships, so this takes them all off the sea.
    this.arrestShipsView([]);
    this.cannon.destroy();
    this.stopRefreshTime();
    // The countdowns call back into this view, for instance to lock it, and so must not outlive
    // it.
    for (const label of [this.lblEndLeftTm, this.lblLeftTm, this.lblCD]) CDUtil.ins.remove(label);
    this.water?.removeSelf();
    this.water?.dispose();
    this.water = null;
  }

  private bindButtons(): void {
    this.btnBack.clk(() => this.close(), this);
    for (const button of [this.btnTask, this.btnOpenTask]) button.clk(openBoatTask, this);
    this.btnJoin.clk(this.handJoinView, this);
    this.btnInfo.clk(() => ui.popup(ExplainPlayView, { params: [Module.treasureBay] }), this);
    this.btnRank.clk(() => ui.popup(TreasureBayRankView), this);
    this.btnFightLog.clk(() => ui.popup(TreasureBayLogView), this);
    this.btnAdd.clk(this.addEscortCount, this);
    // While the cannon is playing, the click does nothing.
    this.btnList.clk(() => this.cannon._isPlaying || ui.popup(TreasureShipListView), this);
    this.btnRefresh.clk(() => refreshShips(), this);
    this.btnPlunder.clk(() => ui.popup(TreasureBayQuickView), this);
    this.btnLockClose.clk(() => (this.boxLock.visible = false), this);
    for (const button of [this.btnReservation, this.btnReservation0])
      button.clk(() => ui.popup(TreasureReservationView), this);
    this.linkInfo.clk(() => {
      // Looked up at the click, since both the ships and the selection change while the view is
      // open.
      const ship = this._ships[this._shipIndex];
      if (ship) ui.popup(TreasureEscortListView, { params: [ship, ship.players ?? []] });
    }, this);
    for (const [slot, card] of this.cards.entries()) {
      // The slot is stored on the card itself, and `selectShip` reads it back from the touched
      // card. Changing `zIndex` elsewhere would select the wrong ship.
      card.zIndex = slot;
      card.clk(this.selectShip, this);
    }
  }
  private get cards() {
    return [this.shipView0, this.shipView1];
  }

  // ---- harbour or sea ----

  private updateView(): void {
    // The layout comes first; the ships and points are then drawn into it in both cases.
    if (treasureBayModel.isSailing) this.openView();
    else this.lockView();
    this.escortShipsView(treasureBayModel.ownShips);
    this.updateTopRwdView();
  }
  private showLayout(isOpen: boolean): void {
    const open = [this.boxMc, this.btnList, this.boxOpen, this.boxBottom, this.btnPlunder, this.btnRefresh];
    for (const part of [...open, this.boxShelling, this.imgCannon, this.imgCrossHair]) part.visible = isOpen;
    for (const part of [this.boxTm, this.boxLock]) part.visible = !isOpen;
    this.boxMain.visible = false;
    // Must follow the changes above, because it reads `boxMc.visible`.
    this.updateTaskBtnStatue();
  }
  private openView(): void {
    this.showLayout(true);
    this.showJoin();
    const end = treasureBayModel.viewInfo?.escort?.time ?? 0;
    // The sea closes by itself when the time runs out, without waiting for a message from the
    // server. A time that is already past locks it at once.
    if (end > svrTmModel.serverTime)
      countDownTo(this.lblEndLeftTm, end, lanTxt.k_1374, () => this.lockView());
    else this.lockView();
  }
  private lockView(): void {
    // Ends fire mode with the sea, so the next opening doesn't begin with the cannon ready to
    // fire. `openView` leaves the mode alone, so an update during the sailing doesn't interrupt
    // the player.
    this.cannon._isShell = false;
    this.showLayout(false);
    this.showJoin();
    this.calculationStartTm();
  }
  /** Labels the button with what it does now: escort a ship, fire at ships, or hold fire. */
  private showJoin(): void {
    const isSea = this.boxMc.visible;
    const { _isShell } = this.cannon;
    this.btnJoin.icon = !isSea ? 'cbw_txt_hssc_png' : _isShell ? 'cbw_btn_qxhp_png' : 'cbw_btn_hpgj_png';
    this.btnJoin.label = !isSea ? lanTxt.bayEscort : _isShell ? lanTxt.bayHoldFire : lanTxt.bayFire;
  }
  private handJoinView(): void {
    // Both conditions are needed: the countdown may have locked the view while the model still
    // says that ships are sailing. In the harbour the button opens the panel that `btnLockClose`
    // hides.
    if (treasureBayModel.isSailing && this.boxMc.visible) {
      this.cannon._isShell = !this.cannon._isShell;
      this.showJoin();
    } else this.boxLock.visible = true;
  }
  private updateTaskBtnStatue(): void {
    const isThere = ModuleOpenUtil.checkModuleOpenById(Module.boatRepair);
    const isSea = this.boxMc.visible;
    this.btnTask.visible = isThere && !isSea;
    this.btnOpenTask.visible = isThere && isSea;
  }

  // ---- the guild's ships ----

  private escortShipsView(ships: readonly BayShip[]): void {
    this._ships = ships;
    // A slot without a ship gets `undefined`, so its card is updated as well.
    for (const [slot, card] of this.cards.entries()) card.updateEscortView(slot, ships[slot]);
    this.selectShip();
    this.calculationStartTm();
  }
  private calculationStartTm(): void {
    const { escort } = treasureBayModel.viewInfo ?? {};
    if (!escort) return this.showUnopened();
    const [first] = this._ships;
    // The first ship that can still be escorted sets the time. If all have passed that status, the
    // first ship's time is moved on by a day: ships of 12:00 and 20:00 that are both done give
    // 12:00 tomorrow.
    const next = this._ships.find(({ status }) => status <= JOINED);
    // Without a guild the player has no ships. `escort.time` still says when the next ships leave.
    const start = next?.startTime ?? (first ? first.startTime + DAY : escort.time);
    this.lblNextTm.text = clockOf(start);
    countDownTo(this.lblLeftTm, start, '', () => (this.lblLeftTm.text = '00:00:00'));
  }
  /** Shown while the server hasn't said when the next ships leave. */
  private showUnopened(): void {
    // A countdown from an earlier state would write over the text set below.
    CDUtil.ins.remove(this.lblLeftTm);
    this.lblNextTm.text = this.lblLeftTm.text = lanTxt.k_288;
  }

  private selectShip(touch?: TouchEvent): void {
    // Called without a touch after the ships have changed; the selected slot is then kept.
    if (touch) this._shipIndex = touch.currentTarget.zIndex;
    const canJoin = this._ships.findIndex(({ status }) => status <= JOINED);
    // The first selection prefers a ship that can still be escorted: statuses 2 and 1 select slot
    // 1. If there is none, -1 becomes slot 0.
    if (this._shipIndex < 0) this._shipIndex = Math.max(0, canJoin);
    const ship = this._ships[this._shipIndex];
    // The defaults serve an empty slot, which shows zeros and has no status, so the button for
    // guards is disabled.
    const { familyPoint = 0, players, guardCount = 0, myGuardCount = 0, status } = ship ?? {};
    this.guildRwd.setData({ key: BayItem.guildPoints, value: familyPoint });
    // Rounded down: 1234 points of the guild show 246 for the player.
    this.personalRwd.setData({ key: BayItem.ownPoints, value: Math.floor(OWN_SHARE * familyPoint) });
    this.lblCount.textFlow = fill(lanTxt.k_1376, treasureBayModel.viewInfo?.escortCount ?? 0);
    this.lblPlayer.textFlow = fill(lanTxt.k_1377, players?.length ?? 0);
    this.lblNpc.textFlow = fill(lanTxt.k_1378, guardCount);
    this.lblMyNpc.textFlow = fill(lanTxt.k_2678, myGuardCount);
    this.btnAdd.enabled = status === JOINED;
    this.boxCount.visible = canJoin >= 0;
    // The hint about reservations takes the place of the count once no ship can be escorted,
    // provided the selected slot has a ship.
    this.lblReservation.visible = canJoin < 0 && !!ship;
    this.lblNoShips.visible = !ship;
    this.linkInfo.visible = !!ship;
    for (const [slot, card] of this.cards.entries()) card.updateSelectShow(slot === this._shipIndex);
  }
  private addEscortCount(): void {
    // The request counts ships from 1. The slot is fixed before `hireGuard` runs, so selecting
    // another ship in the meantime doesn't redirect the guard.
    const slot = this._shipIndex + 1;
    const hired = treasureBayModel.viewInfo?.hireCount ?? 0;
    void hireGuard(hired, (payment) => purchase(8811).c_8810(slot, payment));
  }
  /** Shows the result of the last voyage, if the player hasn't seen it yet. */
  private escortShipEndView(): void {
    if (!treasureBayModel.isEndNew) return;
    // Cleared before the window opens, so neither another event nor a new opening of the bay shows
    // the same result twice.
    treasureBayModel.isEndNew = false;
    ui.popup(TreasureBayEndView, { params: [false] });
  }

  // ---- other ships ----

  private get shipItems(): TreasureShipItemView[] {
    // A copy, which lets `arrestShipsView` remove ships while it walks through them. The order is
    // reversed, so the child drawn on top comes first.
    return [...this.boxShips.children].reverse() as TreasureShipItemView[];
  }
  private arrestShipsView(list: readonly BayShip[] | null): void {
    this._arrestList = list ?? [];
    // A copy to strike ships from, since the loop below splices it and the model's list must stay
    // whole.
    const records = [...this._arrestList];
    this.lblCalm.visible = !records.length;
    let free = PLACES.map(([x, y]) => ({ x, y }));
    // Ships already afloat are handled first. One that is still listed keeps its place and gets
    // new data, one that isn't leaves. After the loop `records` holds just the newcomers, and
    // `free` the places that no remaining ship occupies.
    for (const item of this.shipItems) {
      const at = records.findIndex(({ familyId }) => familyId === item.familyId);
      if (at < 0) item.removeSelf();
      else {
        item.setShipInfo(records.splice(at, 1)[0]!);
        free = free.filter(({ x, y }) => x !== item.x || y !== item.y);
      }
    }
    for (const record of records) {
      // With no place left the splice yields nothing, and the ship goes beside a random place
      // instead. Next to [398, 710] it lies at [400, 756], since x is capped at 400.
      const [place] = free.splice(MathUtil.random(0, free.length - 1), 1);
      const [x, y] = PLACES[MathUtil.random(0, PLACES.length - 1)]!;
      const item = this.boxShips.addChild(new TreasureShipItemView());
      item.setXYPoint(place?.x ?? Math.min(x + ASIDE, 400), place?.y ?? y + ASIDE);
      item.setShipInfo(record);
    }
  }
  itemOf(familyId: number): TreasureShipItemView | undefined {
    return this.shipItems.find((item) => item.familyId === familyId);
  }

  // ---- points, plunders, refreshes ----

  private updateTopRwdView(): void {
    const points = itemModel.getCountById(BayItem.ownPoints);
    const rows = pointRewards();
    const grades = treasureBayModel.viewInfo?.grades;
    const boxes = [this.rwd0, this.rwd1, this.rwd2, this.rwd3, this.rwd4];
    // The number of chests doubles as the mark for "no unreached chest found yet". If it is still
    // there after the loop, all chests are reached and the last stretch of the bar applies.
    let segment = boxes.length;
    let base = 0;
    let next = Number(rows.at(-1)?.range ?? 0) + BEYOND;
    for (const [u, row] of rows.entries()) {
      const grade = grades?.find(({ gradeId }) => gradeId === row.id);
      boxes[u]?.setData(u + 1, row, grade, next);
      // Relies on rows in rising order: `base` ends as the last range reached, and the first range
      // not reached fixes the segment and its end.
      const range = Number(row.range);
      if (points >= range) base = range;
      else if (segment === boxes.length) [segment, next] = [u, range];
    }
    // With ranges 100, 300, 600, 1000 and 1500, 450 points lie in segment 2 between 300 and 600,
    // so the share is 0.5. The bar runs from 190 to 285 there and gets floor(237.5) = 237 pixels.
    // Beyond the last chest the share is capped at 1.
    const share = Math.min(1, (points - base) / (next - base));
    const [start = 0, end = 0] = STEPS.slice(segment);
    this.img_bar.width = Math.floor(share * (end - start) + start);
    this.fntCombat.text = points;

    const item = commonNum(BayConst.plunderItem);
    this.lblPlunder.textFlow = fill(
      lanTxt.bayItemCount,
      gridModel.getIdCfg(item)?.name ?? '',
      itemModel.getCountById(item),
    );
    const free = itemModel.getCountById(BayItem.plunder);
    this.lblFree.textFlow = fill(lanTxt.k_2488, free ? ColorUtil.GREEN_S : ColorUtil.RED_S, free);
    this.updateArrestCD();
    // The server may have set another wait.
    this.stopRefreshTime();
    this.updateCost();
  }
  private updateArrestCD(): void {
    const { arrestCdTime = 0 } = treasureBayModel.personalInfo ?? {};
    this.boxCD.visible = arrestCdTime > svrTmModel.serverTime;
    if (this.boxCD.visible)
      countDownTo(this.lblCD, arrestCdTime, lanTxt.bayPlunderWait, () => (this.boxCD.visible = false));
    else CDUtil.ins.remove(this.lblCD);
  }

  private updateCost(): void {
    // Decides between three states: a wait is running, a refresh is free, or it has a price. It is
    // called by updates, by the loop and by the end of the countdown, so it must bear being
    // repeated.
    const { left, shown } = nextRefresh();
    this.boxRefreshTm.visible = left > 0;
    this.boxRefreshCost.visible = shown > 0;
    const free = freeRefreshes();
    this.lblFreeRefresh.visible = left <= 0 && free > 0;
    this.lblFreeRefresh.textFlow = fill(lanTxt.bayFreeRefresh, free);
    this.btnRefresh.aim = this.lblRefreshTips.text = left > 0 ? lanTxt.k_1459 : lanTxt.k_1458;
    this.lblRefreshCost.text = shown;
    if (left <= 0) return this.stopRefreshTime();
    // The loop calls this method too. Without the flag, each round would start the loop and the
    // countdown again.
    if (this._loop) return;
    this._loop = true;
    loopMgr.loop(this.updateCost, this, COOLDOWN_CHECK_MS);
    // The countdown takes seconds, while `left` is in milliseconds: 4200 gives 5.2. The added
    // second lets the wait run out before this method is called again.
    CDUtil.ins.addTxt(this.lblRefreshTm, left / 1000 + 1, this.updateCost, this, lanTxt.k_1422);
  }
  private stopRefreshTime(): void {
    // Resetting the flag allows `updateCost` to start a fresh loop and countdown with the current
    // wait.
    this._loop = false;
    loopMgr.clear(this.updateCost, this);
    CDUtil.ins.remove(this.lblRefreshTm);
  }
}

// Runs when the module is loaded and ties the bay's module id to this view for links.
linkModel.register(Module.treasureBay, { openView: TreasureBayView });
