import { Play } from '#core/play/playTypes';
import { getTimer } from '#engine';
import { fightLoopMgr, observer } from '#pub';
import type { BattleReport, ReportRound } from '#protocol/battle';
import type { SceneUnit } from '#protocol/scene';
import { SceneSayView } from '#common/battle/SceneSayView';
import { atkIsGodnes } from '#core/play/currentPlay';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { MoveUtil } from '#scene/move/MoveUtil';
import type { Spot } from '#scene/move/DirUtil';
import { PointType } from '#scene/map/mapRow';
import { map, myPlayer } from '#scene/world';
import type { BaseAI } from '../ai/BaseAI.ts';
import { angerModel } from '../anger/AngerModel.ts';
import { battleAsks } from '../asks.ts';
import { Battle } from '../Battle.ts';
import { BattleKind, battleKinds } from '../battleKinds.ts';
import { round } from '../round/RoundPlayer.ts';
import { masterOf, reportWaitTime } from '../rules.ts';
import { UnitLocation } from '../UnitLocation.ts';
import { playOf } from '../play/playRecords.ts';
import { BattleOver } from './BattleOver.ts';
import { BattleSay, Moment } from './BattleSay.ts';
import { reports } from './reports.ts';
import { UnitsAICreator } from './UnitsAICreator.ts';
import { REPORT_ENDED } from '../events.ts';

/** The replay begins. */
export const REPORT_STARTED = 195;
/** The player skips the rest of the replay. */
export const SKIP_REPORT = 792;

const JOIN_DISTANCE = 300;
const JOIN_DIR = 6;
/** Frames that the next wave waits at most for the last enemies to fall. */
const LONGEST_WAIT = 30;
/** From the fall of the last unit to the end of the replay. */
const AFTERMATH_MS = 700;
/** The replay lasts this much longer if the boss has last words. */
const LAST_WORDS_MS = 2500;
/** How long the next team of a match is announced. */
const ANNOUNCEMENT_MS = 500;

/** Replays a fight that the server has worked out, wave by wave. */
export class ReportBattle extends Battle {
  readonly units = new UnitsAICreator(this);
  readonly say = new BattleSay(this);
  /** The report ended while there were still enemies. */
  isReportTimeOut = false;
  private frame = 0;
  /** Frames that the replay has waited at the end of the present wave. */
  private waited = 0;
  /** The length of the finished waves, in frames. */
  private waveFrames = 0;
  private reportIndex = 0;
  private roundIndex = 0;
  private startsAt = 0;
  private isOver = false;

  private get report(): BattleReport | undefined {
    return reports.list[this.reportIndex];
  }
  private get rounds(): readonly ReportRound[] {
    return this.report?.rounds ?? [];
  }

  override start(): void {
    this.reset();
    reports.isPlaying = true;
    this.startsAt = getTimer() + reportWaitTime() / fightLoopMgr.scale;
    this.say.start(reports.list);
    this.roundAction();
    observer.on(SKIP_REPORT, this.skipFight, this);
    super.start();
    observer.post(REPORT_STARTED);
  }
  private reset(): void {
    this.frame = this.waited = this.waveFrames = this.reportIndex = this.roundIndex = 0;
    this.isReportTimeOut = this.isOver = reports.isPlaying = false;
  }

  /** Brings the units of the present report to the map; the attackers stay from wave to wave. */
  private roundAction(): void {
    const { report, reportIndex } = this;
    if (!report) return;
    if (!reportIndex) this.units.createUnitAI(report.attacker, false);
    this.units.createUnitAI(report.defender, true, reportIndex);
    if (!reportIndex) this.units.createEndInit();
  }

  override update(): void {
    if (this.isOver || reports.isHeld || getTimer() < this.startsAt) return;
    this.frame++;
    for (const ai of this.ais) ai.startAI();
    this.doAttack();
  }

  /** Plays all rounds whose frame has come. */
  override doAttack(_ai?: BaseAI): void {
    for (;;) {
      const next = this.rounds[this.roundIndex];
      if (!next) return this.endWave();
      if (this.frame < next.frame + this.waited + this.waveFrames) return;
      this.roundIndex++;
      this.playRound(next);
    }
  }

  private playRound({ actions, angerInfos, addUnitInfos, addBuffs, delBuffs }: ReportRound): void {
    if (addUnitInfos?.length) {
      if (userModel.playsType === Play.goddessMatch) this.nextTeam(addUnitInfos);
      else this.units.createUnit(addUnitInfos, this.placesToJoin());
    }
    for (const action of actions ?? []) {
      round.playRound(action);
      const isBonus = action.type === 0 && action.skill > 0 && action.skill === battleAsks.bonusSkill();
      if (userModel.playsType === Play.stageBoss && isBonus && action.actor === userModel.playerid) {
        console.log('触发清空能量');
        battleAsks.bonusSkillCast();
      }
      this.say.checkSay(Moment.attacks, action.actor);
    }
    angerModel.updateAnger(angerInfos);
    for (const buff of addBuffs ?? []) round.buff.add(buff.target, buff);
    for (const { target, buffId } of delBuffs ?? []) round.buff.remove(target, buffId);
  }
  /** In a match of goddesses a side has lost a team, and its next one comes. */
  private nextTeam(team: readonly SceneUnit[]): void {
    for (const ai of this.ais) ai.resetData();
    const { hostId } = team[0]!;
    const isDefender = hostId === this.report?.defender?.unitInfos?.[0]?.hostId;
    playOf().teamEnters?.(hostId);
    fightLoopMgr.once(() => this.units.createMatchTeam(team, isDefender), this, ANNOUNCEMENT_MS, true);
  }
  private placesToJoin(): Spot[] {
    const { playsType } = userModel;
    if (playsType === Play.tarot) return map.data.getPoints(PointType.leader).slice();
    const boss = playsType === Play.stageBoss && myPlayer ? UnitLocation.getPortBossPos() : undefined;
    const place = boss && MoveUtil.getTargetAroundPoint(myPlayer!, boss, JOIN_DISTANCE, JOIN_DIR);
    return place ? [place] : [];
  }

  /** Goddesses and pets don't count: they never die. */
  private get hasLivingEnemies(): boolean {
    return Object.values(this.enemyTeam).some(({ isAlive, role }) => isAlive && !masterOf(role));
  }
  /** The rounds are over. The next wave waits for enemies that are still falling, but not for ever. */
  private endWave(): void {
    const isOpen = this.hasLivingEnemies && myPlayer?.isDead === false && !atkIsGodnes();
    const hasNext = this.reportIndex + 1 < reports.list.length;
    if (isOpen && hasNext && this.waited < LONGEST_WAIT) {
      this.waited++;
      return;
    }
    if (isOpen && !hasNext) {
      console.log('report time out');
      this.isReportTimeOut = true;
    }
    if (!hasNext) return this.endReport();
    this.waveFrames = this.frame;
    this.waited = this.roundIndex = 0;
    this.reportIndex++;
    this.roundAction();
  }

  skipFight(): void {
    this.endReport(true);
  }
  endReport(skip = false): void {
    if (this.isOver || !this.isRunning) return;
    this.isOver = true;
    reports.isSkipped = skip;
    const { list } = reports;
    if (!list.length) return console.warn('reports null', userModel.playsType);
    const result = list.at(-1)!.battleResult;
    const { id } = list[0]!;
    reports.list = [];
    const falls = skip ? 0 : Math.max(0, round.lastRemoveTm - getTimer()) + AFTERMATH_MS;
    const pause = falls + (this.say.checkSay(Moment.ends) ? LAST_WORDS_MS : 0);
    console.log('endReport：', pause);
    fightLoopMgr.once(this.finish, this, pause, true, result, id);
  }
  private finish(result: number, reportId: number): void {
    this.say.end();
    reports.isPlaying = false;
    BattleOver.over(result, reportId);
    observer.post(REPORT_ENDED, result);
  }

  override destroy(): void {
    observer.rmvByTar(this);
    this.say.end();
    // The player has left the fight, so the boss's words go, too.
    ui.closeByName(SceneSayView);
    super.destroy();
    this.reset();
  }
}

battleKinds.add(BattleKind.report, () => new ReportBattle());
