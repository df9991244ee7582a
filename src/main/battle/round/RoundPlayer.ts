import { Play, guildWarTypes } from '#core/play/playTypes';
import { getTimer, ticker } from '#engine';
import { ClientLog, fightLoopMgr, loopMgr, observer } from '#pub';
import type { FightAction, FightHit, SceneAdsorption } from '#protocol/scene';
import { isNoDied } from '#core/play/currentPlay';
import { svrTmModel } from '#core/time/SvrTmModel';
import { userModel } from '#core/player/UserModel';
import { type ActionMoves, asks } from '#scene/asks';
import { EffectUtil } from '#scene/effect/EffectUtil';
import { Head } from '#scene/head/RoleTitlePart';
import { ShowNameUtil } from '#scene/head/ShowNameUtil';
import { DirUtil } from '#scene/move/DirUtil';
import { Goddess } from '#scene/unit/Goddess';
import { Monster } from '#scene/unit/Monster';
import { Player } from '#scene/unit/Player';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { angerModel } from '../anger/AngerModel.ts';
import { battleAsks } from '../asks.ts';
import { HurtType } from '../hurt.ts';
import { lastSeen } from '../lastSeen.ts';
import { playOf } from '../play/playRecords.ts';
import { isMyTeam, isMyUnits } from '../rules.ts';
import { type FightSkillRow, skillRow } from '../skill/rows.ts';
import { Cast } from './Cast.ts';
import { getSkillHurtDelayTm, RAM } from './castTimes.ts';
import { DeathLog } from './DeathLog.ts';
import { damageOf, postHit } from './hitEvents.ts';
import { HurtWords } from './HurtWords.ts';
import { RoundBuffs } from './RoundBuffs.ts';
import { segmentsOf } from './segments.ts';
import { PUSH_TIME } from '#scene/effect/PlayParams';
import { HURT_DONE, UNIT_DIED } from '../events.ts';

/** The hero has fallen. */
export const HERO_DIED = 42;

const FULL_SCREEN = 61;
const ENEMY = 1;
/** How long a dead unit stays whose killer isn't on the map. */
const WITHOUT_KILLER_MS = 500;

/** Shows the actions of all fights, whoever has worked them out. */
export class RoundPlayer {
  readonly buff = new RoundBuffs();
  readonly deathLog = new DeathLog();
  /** Units whose death was posted. */
  private readonly fallen = new Set<number>();
  /** Engine time at which the last dead unit disappears. */
  lastRemoveTm = 0;

  /** With `hitsOnly` the caster does nothing. */
  playRound(action: FightAction, hitsOnly = false, moves?: ActionMoves, dir?: number): void {
    playOf().actionPlayed?.(action);
    this.checkPostIds();
    const { actor, type, skill, skillLevel } = action;
    const caster = map.units.getRole(actor);
    const hits = action.skillInfo ?? [];
    const row = skill ? skillRow(skill, skillLevel) : undefined;
    const isAttack = type === 0;
    if (isAttack && !hits.length && row?.effect?.[0]?.value === FULL_SCREEN) {
      if (caster) Cast.playFullScreen(caster, FULL_SCREEN, row, [], moves);
      return;
    }
    if (isAttack && row?.beatBack && Array.isArray(moves))
      this.push(moves.filter(isAdsorption), row, svrTmModel.serverTime);
    this.report(caster, hits);
    const target = map.units.getRole(hits[0]?.target);
    // Without a row the caster can't act, but the hits count all the same.
    const casts = isAttack && !hitsOnly && caster && row && !caster.isDead;
    if (casts) Cast.start(caster, target, row, action, moves, dir);
    if (hits.length) this.calculateTargetsHit(caster, action, row, !casts);
  }

  /** The effect of a buff: its hits alone. */
  playBuffRound(action: FightAction): void {
    playOf().actionPlayed?.(action);
    this.checkPostIds();
    const actor = map.units.getRole(action.actor);
    this.report(actor, action.skillInfo ?? []);
    this.calculateTargetsHit(actor, action, undefined, true);
  }

  /** Lets the stage count kills. Has to run before the hits change the hit points, because it skips dead units. */
  private report(actor: Role | undefined, hits: readonly FightHit[]): void {
    const living = hits.filter(({ target }) => map.units.getRole(target)?.isDead === false);
    if (living.length) battleAsks.killMonsters(actor, living);
  }

  private push(commands: readonly SceneAdsorption[], row: FightSkillRow, now: number): void {
    for (const { target, targetPos, endTime } of commands) {
      const unit = map.units.getRole(target);
      if (!unit || !targetPos) continue;
      let time = Math.max(PUSH_TIME.least, endTime - now);
      if (time > PUSH_TIME.most) {
        const who = `玩家${userModel.playerid} 在玩法 ${userModel.playsType} 中被技能${row.id} : ${row.name}`;
        const when = `击退时间过长 ${time} 其中svrTime:${now}  endtime: ${endTime}`;
        ClientLog.sendError(`${who} 中 SceneAdsorption 的${when}`);
        time = PUSH_TIME.instead;
      }
      unit.changeDir(DirUtil.getDir(targetPos, unit));
      unit.playRamEffect(targetPos, time);
    }
  }

  // ---- hits ----

  private calculateTargetsHit(
    caster: Role | undefined,
    action: FightAction,
    row: FightSkillRow | undefined,
    immediate: boolean,
  ): void {
    let total = 0;
    for (const given of action.skillInfo ?? []) {
      const target = map.units.getRole(given.target);
      if (!target?.roleInfo || target.isDead) continue;
      const hit = canDie(target) ? given : { ...given, remain: Math.max(1, given.remain) };
      postHit(caster, target, action, hit);
      if (caster && target.isMain && damageOf(hit))
        this.deathLog.note(caster, target, damageOf(hit), hit.remain);
      if (caster?.isMain && target instanceof Player) target.visible = true;
      const delay = immediate || ticker.stalled ? 0 : getSkillHurtDelayTm(caster, target, row);
      this.strike(caster, target, { actor: action.actor, hit, row, delay });
      total += hit.hurt + hit.attributeHurt;
      this.raiseAnger(caster, target, hit, row);
    }
    if (caster && isMyTeam(caster)) observer.post(HURT_DONE, caster, total);
  }

  /** Changes the hit points at once, so that the next action knows them; they are shown when the hit lands. */
  private strike(
    caster: Role | undefined,
    target: Role,
    {
      actor,
      hit,
      row,
      delay,
    }: { actor: number; hit: FightHit; row: FightSkillRow | undefined; delay: number },
  ): void {
    target.validateHP();
    target.setHp(hit.remain, false);
    if (hit.remain <= 0) {
      target.setDead(true);
      if (target.isMonster) lastSeen.enemy = { x: target.x, y: target.y };
      this.calculateRemoveTm(caster, target, hit, row, delay);
    }
    if (delay) {
      fightLoopMgr.once(target.validateHP, target, delay);
      loopMgr.once(this.doCalculateHurt, this, delay, false, actor, hit, row);
    } else {
      target.validateHP();
      this.doCalculateHurt(actor, hit, row);
    }
  }

  /** On the stage's field hits by the hero's side and hits on the hero raise the anger. */
  private raiseAnger(
    caster: Role | undefined,
    target: Role,
    hit: FightHit,
    row: FightSkillRow | undefined,
  ): void {
    if (userModel.playsType !== Play.stage || caster?.roleType === RoleType.robot) return;
    if (caster && isMyUnits(caster)) angerModel.calculateAtkAnger(hit, row);
    else if (target.isMain) angerModel.calculateDefAnger(hit, row);
  }

  /** How long a dead unit stays, so that all of its last hit is seen. */
  private calculateRemoveTm(
    caster: Role | undefined,
    target: Role,
    hit: FightHit,
    row: FightSkillRow | undefined,
    delay: number,
  ): void {
    if (!caster) {
      target.deadRemoveTm = WITHOUT_KILLER_MS;
      return;
    }
    let fall = EffectUtil.getTargetDeadSumTm(caster, target);
    if (row?.skillId === RAM) {
      const end = EffectUtil.getTargetEndPoint(caster, target, row);
      fall = EffectUtil.getTargetRamDeadSumTm(caster, target, end);
    }
    const last = row ? segmentsOf(hit.hurt, row).at(-1)!.at : 0;
    target.deadRemoveTm = row ? last + fall + delay : fall;
    this.lastRemoveTm = Math.max(this.lastRemoveTm, getTimer() + target.deadRemoveTm);
  }

  private doCalculateHurt(actor: number, hit: FightHit, row: FightSkillRow | undefined): void {
    const target = map.units.getRole(hit.target);
    const caster = map.units.getRole(actor);
    if (!target?.roleInfo) return;
    if (ticker.stalled) {
      // In the background hits aren't shown, as they would all come at once later. Shields and deaths still count.
      this.buff.absorb(hit.target, hit.hurt);
      if (target.curHp <= 0) this.fall(target, caster, row);
      return;
    }
    if (caster?.isMain && !this.showHeads(target)) return;
    for (const { value, at } of segmentsOf(hit.hurt, row)) {
      if (at) loopMgr.once(this.doHurtShow, this, at, false, actor, hit, row, value);
      else this.doHurtShow(actor, hit, row, value);
    }
    if (hit.attributeHurt) this.showNumber(target, caster, hit.attributeHurt, HurtType.bonus);
  }

  /** Shows name and hit points of a unit that the hero hits. Returns false for the war's statue: it shows no hits. */
  private showHeads(target: Role): boolean {
    const play = userModel.playsType;
    if (guildWarTypes.includes(play) && target.onlyId === asks.warStatue()) return false;
    const eternalBoss = play === Play.eternalBattle && target.onlyId === battleAsks.eternalBoss();
    if (target.isMonster) {
      const names = ShowNameUtil.ins();
      if (names.checkShowName(target)) {
        names.updateAddName(target);
        target.showHead(Head.name);
      }
      if (play === Play.calledBoss || eternalBoss) return true;
    } else if (!(target instanceof Player) || target.isMain || target.roleType === RoleType.robot) {
      return true;
    }
    target.setHpBarStyle(ENEMY);
    target.showHead(Head.hp);
    return true;
  }

  /** One blow lands. */
  private doHurtShow(actor: number, hit: FightHit, row: FightSkillRow | undefined, value: number): void {
    const target = map.units.getRole(hit.target);
    const caster = map.units.getRole(actor);
    if (!target?.roleInfo) return;
    const shown = this.buff.absorb(hit.target, value);
    const type = shown.absorbed ? HurtType.absorbed : hit.type;
    this.showNumber(target, caster, shown.value, type);
    if (value < 0) target.playHitEff();
    if (target.curHp <= 0) return this.fall(target, caster, row);
    if (value >= 0) return;
    if (target.isMonster && !target.isBoss) target.playJump(row, caster);
    if (row?.beatBack && target instanceof Monster) target.playRepel(row, caster);
  }
  /** Shows the damage as a number, unless both units belong to strangers. */
  private showNumber(target: Role, caster: Role | undefined, value: number, type: number): void {
    if (caster && !isMyTeam(target) && !isMyTeam(caster)) return;
    HurtWords.show(target, value, type, caster && caster.x > target.x ? -1 : 1, isMyUnits(target));
  }

  private fall(target: Role, caster: Role | undefined, row: FightSkillRow | undefined): void {
    const id = target.onlyId!;
    if (this.fallen.has(id)) return;
    if (!target.isMain) this.fallen.add(id);
    target.validateHP();
    if (target instanceof Monster) target.playDiedEff(row, caster);
    observer.post(UNIT_DIED, target);
    if (target.isMain) observer.post(HERO_DIED);
  }

  /** Forgets the reported deaths of units that live again. */
  private checkPostIds(): void {
    for (const id of this.fallen) if (!map.units.getRole(id)?.isDead) this.fallen.delete(id);
  }

  /** Forgets all that is still to be shown. */
  destroyAll(): void {
    loopMgr.clearAll(this);
    Cast.clear();
    this.buff.destroy();
    this.fallen.clear();
    this.deathLog.close();
    this.lastRemoveTm = 0;
  }
}

/** Goddesses and pets never die, and the hero doesn't in the plays of `NoDiedTypes`. */
const canDie = (unit: Role): boolean =>
  !(unit instanceof Goddess) && unit.roleType !== RoleType.pet && !(unit.isMain && isNoDied());

/** The server's moves of one action are of one kind. */
const isAdsorption = (move: object): move is SceneAdsorption => 'endTime' in move;

export const round = new RoundPlayer();
