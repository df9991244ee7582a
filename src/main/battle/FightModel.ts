import { Play } from '#core/play/playTypes';
import { getTimer } from '#engine';
import { lanTxt, loopMgr, observer, wait } from '#pub';
import type { BattleReport, ReportSide } from '#protocol/battle';
import type { BonusData } from '#protocol/item';
import type { FightAction, FightHit } from '#protocol/scene';
import type { Msg } from '#protocol/wire';
import { type DieDetail, killLog } from '#common/battle/killLog';
import { BaseModel } from '#core/BaseModel';
import { isArpg, isCrossPlay } from '#core/play/currentPlay';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { answerScene } from '#scene/asks';
import { Player } from '#scene/unit/Player';
import { map, myPlayer } from '#scene/world';
import { angerModel } from './anger/AngerModel.ts';
import { BattleKind } from './battleKinds.ts';
import { fightMgr } from './FightModule.ts';
import { lastSeen } from './lastSeen.ts';
import { isInPlayOf, leaveResult } from './result/leaveResult.ts';
import { openResult } from './result/openResult.ts';
import { playOf } from './play/playRecords.ts';
import { runningPlay } from './play/runningPlay.ts';
import { reports } from './report/reports.ts';
import type { ResultVo } from './result/ResultVo.ts';
import { masterOf } from './rules.ts';
import { skipBattleModel } from './skip/SkipBattleModel.ts';
import { battlePoropModel } from './stats/BattlePoropModel.ts';
import { round } from './round/RoundPlayer.ts';
import { HERO_HITS, HIT_BY_MONSTER, HIT_BY_PLAYER, REPORT_ENDED } from './events.ts';

/** The replay of reports has begun. */
export const REPORT_ENTERED = 31;

/** In these plays a new replay doesn't cut off the effects of the last one. */
const GOES_ON: readonly number[] = [Play.maze, Play.teamDungeon];
/** Longest time in which the hero picks the rewards up. */
const PICK_UP_MS = 2000;
const USUAL_DELAY = 200;
/** Time between two looks at whether the player still uses a screen. */
const LOOK_MS = 500;

/** Handles the server's messages about fights: reports to be replayed, and results. */
export class FightModel extends BaseModel {
  /** Engine times at which players last hit the hero, by their ids. */
  private hits: Record<number, number> = {};
  /** True while the server makes the hero attack without a request. */
  svrAtking = false;

  constructor() {
    super();
    observer.on(REPORT_ENDED, this.reportEnded, this);
  }

  /** Who has killed the hero, and who has helped. */
  get dieDetails(): readonly DieDetail[] {
    return round.deathLog.details;
  }
  get battleEndIsSkip(): boolean {
    return reports.isSkipped;
  }
  get enemyPos(): typeof lastSeen.enemy {
    return lastSeen.enemy;
  }

  // ---- fights that the server has worked out ----

  /** Replays a fight, or shows its splash where the player has asked for that. */
  startReport(list: readonly BattleReport[] | null | undefined): void {
    if (!list?.length) {
      console.error(lanTxt.k_673);
      return;
    }
    battlePoropModel.fightCame(list);
    if (skipBattleModel.getSelected(list[0]!.type)) return skipBattleModel.skipBattle(list);
    // Right after the login the hero may not be on the map yet.
    if (!myPlayer) map.units.createLeader();
    map.units.updateMyFightGoddess();
    map.units.updateMyFightPet();
    if (!GOES_ON.includes(userModel.playsType)) round.destroyAll();
    if (js_gameVars.showNetLog) console.log('战报：', list);
    const play = playOf();
    reports.list = list;
    reports.isHeld = !!play.beforeReport;
    reports.isSkipped = false;
    fightMgr.enterBattle(BattleKind.report);
    observer.post(REPORT_ENTERED);
    play.beforeReport?.(() => {
      // The call may come when the next fight has already begun.
      if (reports.list === list) reports.isHeld = false;
    });
  }
  private reportEnded(): void {
    // A replay only interrupts the battle of a shared scene, which goes on now.
    if (isArpg() && fightMgr.battleType === BattleKind.report) {
      angerModel.reset(false);
      fightMgr.enterBattle(BattleKind.live);
    }
    runningPlay.release();
  }
  n_1206({ reports: list }: Msg<1206>): void {
    this.startReport(list);
  }
  getReportEnemy(): ReportSide | null {
    return reports.list[0]?.defender ?? null;
  }

  // ---- results ----

  n_1208({ win, rewards, playType }: Msg<1208>): void {
    // While the game starts, the result is of a fight from before the game was closed.
    if (userModel.clientIsReady) void this.setDropResult(rewards ?? [], !!win, undefined, playType);
  }

  /**
   * Opens the result screen, for the present play unless `result` names another one. Resolves when the screen is
   * closed.
   */
  async showResult(win: boolean | number, result: Partial<ResultVo> = {}): Promise<void> {
    const { playsType = userModel.playsType, rewards = [] } = result;
    await openResult(!!win, { ...result, playsType, rewards })?.waitClose();
  }

  /** Shows how a fight has ended; `end` runs when the player has seen it. */
  setBattleResult(
    win: boolean | number,
    rewards: readonly BonusData[] = [],
    end?: () => void,
    playsType = userModel.playsType,
    text?: string,
  ): void {
    const result = { rewards, playsType, data: text };
    // The screen of a victory calls `endFun` before the player leaves the play. Pages of losses use `endFun` for other
    // things.
    if (win) void this.showResult(true, { ...result, endFun: end });
    else void this.showResult(false, result).then(end);
  }

  /**
   * Drops the rewards where the last enemy stood, lets the hero pick them up, and opens the result screen. It waits
   * while the player uses another screen. A player who has meanwhile begun the next fight of the same play doesn't see
   * the result, because closing it would take him out of that fight.
   */
  async setDropResult(
    rewards: readonly BonusData[],
    win: boolean,
    end?: () => void,
    playsType = userModel.playsType,
    delay = USUAL_DELAY,
  ): Promise<void> {
    const place = lastSeen.enemy;
    const { visit } = runningPlay;
    if (rewards.length && place) {
      await map.item.dropGoods(rewards, place);
      await map.item.pickDrops(place, getTimer() + PICK_UP_MS);
      await map.item.moveToPlayer();
    }
    if (isInPlayOf({ playsType, rewards })) {
      const { resultWaits = Infinity, afterWin = leaveResult } = playOf(playsType);
      const leaveAt = getTimer() + resultWaits;
      while (ui.isInUse && runningPlay.visit === visit && getTimer() < leaveAt) await wait(LOOK_MS);
      if (runningPlay.visit !== visit) return;
      // A loss is shown even so: it ends the automatic fights.
      if (win && ui.isInUse) return afterWin({ playsType, rewards });
    }
    const show = (): void => {
      if (runningPlay.visit !== visit && isInPlayOf({ playsType, rewards })) return;
      if (end) end();
      else this.setBattleResult(win, rewards, undefined, playsType);
    };
    if (delay > 0) loopMgr.once(show, this, delay, false);
    else show();
  }

  // ---- shared scenes ----

  n_1074({ state }: Msg<1074>): void {
    this.svrAtking = state !== 0;
    if (state) return;
    // Charges are over: the goddesses follow the hero again.
    for (const goddess of Object.values(map.units.getFightGodes())) goddess.stopfollow = false;
  }

  /** Notes who fights with the hero. */
  saveAtkInfo({ actor, type, skillInfo }: FightAction): void {
    if (type !== 0 || !skillInfo?.length) return;
    const hero = userModel.playerid;
    if (actor === hero) observer.post(HERO_HITS, skillInfo satisfies FightHit[]);
    // Positive values heal the hero.
    else if (skillInfo.some(({ target, hurt }) => target === hero && hurt <= 0)) {
      const unit = map.units.getRole(actor);
      // Hits by companions count for their masters.
      const fighter = masterOf(unit) ?? unit;
      const id = fighter?.onlyId ?? actor;
      if (id === hero) return;
      const isPlayer = fighter instanceof Player;
      if (isPlayer) this.hits[id] = getTimer();
      observer.post(isPlayer ? HIT_BY_PLAYER : HIT_BY_MONSTER, id);
    }
  }
  atkMeInfos(): Readonly<Record<number, number>> {
    return this.hits;
  }
  reset(): void {
    this.hits = {};
  }
}

export const fightModel = new FightModel();
fightMgr.model = fightModel;
killLog.details = () => fightModel.dieDetails;
killLog.isCrossPlay = isCrossPlay;

answerScene({
  hitsOnHero: () => fightModel.atkMeInfos(),
  fightsOver: () => fightModel.reset(),
  noteAction: (action) => fightModel.saveAtkInfo(action),
  bossMoved: (place) => void (lastSeen.enemy = { ...place }),
});
