import { Img, Tween } from '#engine';
import { ColorUtil, fill, lanTxt, loopMgr, objPool, purchase } from '#pub';
import type { BayShip } from '#protocol/treasureBay';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { firstCost } from '#core/items/costs';
import { ui } from '#core/views/UIMgr';
import { DirUtil } from '#scene/move/DirUtil';
import { ShellingUtil } from './ShellingUtil.ts';
import { attacksLeft } from './shipTexts.ts';
import { BayConst } from './tables.ts';
import type { TreasureBayView } from './TreasureBayView.ts';
import { TreasureShipInfoView } from './TreasureShipInfoView.ts';
import type { TreasureShipItemView } from './TreasureShipItemView.ts';

/** Points of a ship's item: what the cannon aims at, where the mark rests, where a shell lands. */
const AIM = { x: 120, y: 101 };
const MARK = { x: 120, y: 100 };
const HIT = { x: 120, y: 95 };
const FIRST_MARK = { x: 321, y: 713 };
/** Milliseconds in which the cannon turns. */
const TURN_MS = 500;
/** Milliseconds until the cannon has turned and the mark has come to rest. */
const AIMED_MS = 700;
/** Degrees between the drawn barrel and a direction to the right or to the left. */
const LEAN = { right: 85, left: 95 };
/** Pixels from the cannon's pivot to its muzzle. */
const BARREL = 70;
const RECOIL_MS = 200;
const PICTURE = { rest: 'cbw_icn_pao_png', fired: 'cbw_icn_pao_fire_png' };
const SHELL = { source: 'shells_png', anchor: 25 };
/** The cannon can be used again after this time even if the server has refused the shot. */
const LONGEST_SHOT_MS = 2000;
const SHOT_QUESTION = 26;

/** The cannon of the bay: it aims at the ship that was tapped, then fires at it or tells about it. */
export class BayCannon {
  /** A tap on a ship fires at it. */
  _isShell = false;
  /** The cannon turns, fires, or waits for the player's answer. */
  _isPlaying = false;

  constructor(private readonly view: TreasureBayView) {}

  /** Call this each time the bay opens. */
  reset(): void {
    this._isShell = this._isPlaying = false;
    Object.assign(this.view.imgCrossHair, { ...FIRST_MARK, scale: 1 });
    Object.assign(this.view.imgCannon, { rotation: 0, source: PICTURE.rest });
  }
  destroy(): void {
    this.view.boxShelling.removeChildren();
    this.stopTurning();
  }
  private stopTurning(): void {
    for (const part of [this.view.imgCannon, this.view.imgCrossHair]) Tween.removeTweens(part);
  }

  // ---- aiming ----

  /** The cannon's pivot as a point of the sea. */
  private get _cannonP(): { x: number; y: number } {
    const { view } = this;
    const { x, y } = view.localToGlobal(view.imgCannon.x, view.imgCannon.y);
    return view.boxShips.globalToLocal(x, y);
  }

  updateCannonRotation(record: BayShip): void {
    if (this._isPlaying) return;
    if (attacksLeft(record) <= 0) return ui.showMsg(lanTxt.k_1457);
    const ship = this.view.itemOf(record.familyId);
    if (!ship) return;
    const { _cannonP: pivot } = this;
    const { imgCannon, imgCrossHair } = this.view;
    const aim = { x: ship.x + AIM.x, y: ship.y + AIM.y };
    const rotation = DirUtil.getAngle(pivot, aim) + (aim.x > pivot.x ? LEAN.right : LEAN.left);
    const aimed = (): void => {
      if (this._isShell) void this.startShelling(ship);
      else ui.popup(TreasureShipInfoView, { params: [record] });
    };
    if (Math.abs(imgCannon.rotation - rotation) < 0.01) return aimed();
    this._isPlaying = true;
    this.stopTurning();
    Tween.get(imgCannon).to({ rotation }, TURN_MS);
    imgCrossHair.scale = 1;
    Tween.get(imgCrossHair)
      .to({ x: ship.x + MARK.x, y: ship.y + MARK.y }, TURN_MS)
      .to({ scale: 0.2 }, 150)
      .to({ scale: 1 }, 50);
    const turned = (): void => {
      this._isPlaying = false;
      // The ship may have sailed on meanwhile.
      if (ship.stage) aimed();
    };
    loopMgr.once(turned, this.view, AIMED_MS);
  }

  // ---- firing ----

  private async startShelling(ship: TreasureShipItemView): Promise<void> {
    this._isPlaying = true;
    const price = firstCost(config.common.get(BayConst.shotPrice)?.value);
    const { key = 0, value = 0 } = price ?? {};
    const colour = ColorUtil.COLOR_STR[gridModel.getIdCfg(key)?.quality ?? 1];
    const isAgreed = await ui.ask(fill(lanTxt.k_1419, colour, value), SHOT_QUESTION);
    const canFire = isAgreed && !!ship.stage && ComUtil.checkItemIsEnough(price);
    // The shell flies when the server says so.
    if (canFire && purchase(8825).c_8838(ship.familyId))
      loopMgr.once(this.endShot, this.view, LONGEST_SHOT_MS);
    else this.endShot();
  }
  private readonly endShot = (): void => {
    loopMgr.clear(this.endShot, this.view);
    this._isPlaying = false;
  };
  /** The server has settled a shot: unless its shell is still flying, the next one may follow. */
  shotSettled(): void {
    if (!this.view.boxShelling.numChildren) this.endShot();
  }

  playShelling(familyId: number): void {
    const { view, _cannonP: pivot } = this;
    const ship = view.itemOf(familyId);
    if (!ship) return this.endShot();
    const shell = objPool.pop<Img>(Img, SHELL.source);
    const muzzle = DirUtil.getPointByAngel(pivot.x, pivot.y, view.imgCannon.rotation - 90, BARREL);
    Object.assign(shell, { source: SHELL.source, ...muzzle, scale: 1, alpha: 1 });
    shell.setAnchor(SHELL.anchor, SHELL.anchor);
    loopMgr.once(() => this.imgCannonChange(), view, RECOIL_MS);
    const target = { x: ship.x + HIT.x, y: ship.y + HIT.y };
    const flightMs = ShellingUtil.playShelling(shell, view.boxShelling, target);
    const landed = (): void => {
      ship.playBoomMc();
      this.endShot();
    };
    loopMgr.once(landed, view, flightMs);
  }
  private imgCannonChange(): void {
    const { imgCannon } = this.view;
    imgCannon.source = PICTURE.fired;
    loopMgr.once(() => (imgCannon.source = PICTURE.rest), this.view, RECOIL_MS);
  }
}
