import { Play } from '#core/play/playTypes';
import { getTimer, ticker } from '#engine';
import { FunctionVO, loopMgr, soundMgr } from '#pub';
import type { FightAction, SceneCollide } from '#protocol/scene';
import { config } from '#core/tables/config';
import { MathUtil } from '#core/util/MathUtil';
import { Switch } from '#core/player/switches';
import { userModel } from '#core/player/UserModel';
import { type ActionMoves, asks } from '#scene/asks';
import { EffectPlay } from '#scene/effect/EffectPlay';
import { EffectUtil } from '#scene/effect/EffectUtil';
import type { PlayParams } from '#scene/effect/PlayParams';
import { ShakeMgr } from '#scene/effect/shake/ShakeMgr';
import { PlayType } from '#scene/effect/placing';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { Goddess } from '#scene/unit/Goddess';
import { OnlyID } from '#scene/unit/OnlyID';
import { Player } from '#scene/unit/Player';
import type { Role } from '#scene/unit/Role';
import { map, myPlayer } from '#scene/world';
import { battleAsks } from '../asks.ts';
import { isShown } from '../display/shownUnits.ts';
import { isMyTeam, isMyUnits } from '../rules.ts';
import { type FightSkillRow, pairOf, passiveRow, type SkillEffect } from '../skill/rows.ts';
import { SkillExtract } from '../skill/SkillExtract.ts';
import { actionTime, RAM } from './castTimes.ts';

/** The id of the effect that fills the screen. */
const FULL_SCREEN = 61;
/** The id of the effect that is played at points that the server names. */
const AT_POINTS = 143;
/** The caster of this skill repeats a part of its action (see `HOLD`), and waits twice as long for its next attack. */
const HELD = 6075;
const HOLD = { first: 1, times: 3, last: 14 };
/** Skills whose effects are shown whoever casts them. */
const SEEN_BY_ALL = [1000, 1003];
const SKILL_SOUNDS = 2;
const HELPS_OTHERS = 4;
/** Folders of bodies that have the actions of monsters. */
const BEASTS = ['monster', 'goddess', 'pet'];

/**
 * The server's fights go on while the app is in the background. Effects are left out there, as they would all play at
 * once when the player comes back; only those that move units are needed.
 */
const isMissed = (moves?: ActionMoves): boolean => ticker.stalled > 0 && !moves;

/** What the caster of an action does: its moves, the effects of its skill, its words and sounds. */
export class Cast {
  /** Turns the caster to its target and lets it act; it can't attack again before it is done. */
  static start(
    caster: Role,
    target: Role | undefined,
    row: FightSkillRow,
    action: FightAction,
    moves?: ActionMoves,
    dir?: number,
  ): void {
    const now = getTimer();
    caster.visible = isShown(caster);
    caster.lastAtkTime = now;
    caster.lastTargetId = target?.onlyId ?? 0;
    // Walks stand still in the background, but for the server the unit has arrived.
    const { endPoint } = caster;
    if (endPoint && ticker.stalled > caster.getMoveTime(DirUtil.getDistance(caster, endPoint)))
      caster.setBornPoint(endPoint);
    // A unit that walks on while it attacks would seem to slide.
    if (!caster.keepMove) caster.stopMove();
    if (dir !== undefined) caster.changeDir(dir);
    else if (target && target !== caster) caster.faceTo(target);
    const collide = Array.isArray(moves) ? undefined : (moves as SceneCollide | undefined);
    const charge = row.skillId === RAM ? EffectUtil.getActRoleMoveTm(caster, target, row, collide) : 0;
    let total = 0;
    for (const act of SkillExtract.extractAct(caster, row)) {
      if (!total) this.playSkill(caster, act, row, action, moves);
      else if (!isMissed(moves))
        loopMgr.once(this.later, this, total, false, caster, caster.onlyId, act, row, action, moves);
      total += actionTime(caster, act);
    }
    // The next attack would break off a charge that is still under way.
    total = Math.max(total, charge) + pairOf(row.castTime)[1];
    if (row.skillId === HELD) total *= 2;
    caster.nextAtkTm = now + total;
    if (row.sound && isMyTeam(caster)) soundMgr.play(row.sound, SKILL_SOUNDS);
  }

  private static later(
    caster: Role,
    id: number,
    act: string,
    row: FightSkillRow,
    action: FightAction,
    moves?: ActionMoves,
  ): void {
    if (caster.onlyId === id && !caster.isDead) this.playSkill(caster, act, row, action, moves);
  }

  private static playSkill(
    caster: Role,
    act: string,
    row: FightSkillRow,
    action: FightAction,
    moves?: ActionMoves,
  ): void {
    const resMenu = config.resBody?.get(caster.roleInfo.avatarInfo.bodyResId)?.resMenu;
    const inClothes = caster.isMonster && !!resMenu && !BEASTS.includes(resMenu);
    if (row.skillId === HELD) caster.loopAct('act0', HOLD.first, HOLD.times, HOLD.last);
    caster.changeAct(inClothes ? 'act0' : act);
    if (row.shake && isMyUnits(caster)) ShakeMgr.shakeScene(row.shake);
    const [frame, ms] = pairOf(row.castTime);
    if (ms) caster.pause(true, frame, ms);
    this.countSkill(caster, row.skillId);
    const ofPassive = passiveRow(action.passive, action.passiveLevel)?.effect;
    const list = ofPassive?.length ? ofPassive : row.effect;
    const effect = list?.find(({ key }) => key === act) ?? list?.[0];
    if (!effect || !isShown(caster) || isMissed(moves)) return;
    if (row.floatingWord) this.showWord(caster, row);
    this.showEffect(caster, effect, row, action, moves);
  }

  private static showWord(caster: Role, row: FightSkillRow): void {
    const isGoddess = caster instanceof Goddess;
    if (battleAsks.hidesTeamGoddesses() || (isGoddess && asks.setting(Switch.skillWords))) return;
    if (!isGoddess || isMyTeam(caster)) battleAsks.skillBanner(row.id);
  }

  /** Some goddesses count their skills. */
  private static countSkill(caster: Role, skill: number): void {
    if (!(caster instanceof Goddess)) return;
    if (caster.cfgId === 4) caster.fightNum = skill === 6020 ? 0 : caster.fightNum + 1;
    if (caster.cfgId === 11 && skill === 6028) caster.fightNum = MathUtil.random(1, 2);
  }

  private static showEffect(
    caster: Role,
    { value }: SkillEffect,
    row: FightSkillRow,
    { skillInfo }: FightAction,
    moves?: ActionMoves,
  ): void {
    const struck = (skillInfo ?? []).flatMap(({ target }) => map.units.getRole(target) ?? []);
    // An earlier blow of this cast may have killed some of the targets.
    let targets = struck.filter(({ isDead }) => !isDead);
    const master = caster instanceof Goddess ? caster.master : null;
    if (master && row.buffTarget === HELPS_OTHERS && row.type === 1) {
      targets = targets.filter((unit) => unit !== master);
    }
    const concerns =
      SEEN_BY_ALL.includes(row.skillId) ||
      isMyTeam(caster) ||
      caster.isMonster ||
      targets.some(isMyUnits) ||
      userModel.playsType === Play.coupleDungeon;
    if (!concerns || battleAsks.hidesTeamEffects()) return;
    if (value === FULL_SCREEN) this.playFullScreen(caster, value, row, targets, moves);
    else if (value === AT_POINTS) this.playAtPoints(value, Array.isArray(moves) ? (moves as Spot[]) : []);
    else EffectPlay.play(value, caster, targets, PlayType.battle, null, this.paramsOf(row, moves));
  }
  private static paramsOf(cfg: FightSkillRow, moves?: ActionMoves): PlayParams {
    return { cfg, param: (moves as PlayParams['param']) ?? null };
  }

  /** A skill that fills the screen; it may come without anybody who is hit. */
  static playFullScreen(
    caster: Role,
    effect: number,
    row: FightSkillRow,
    targets: readonly Role[] = [],
    moves?: ActionMoves,
  ): void {
    if (isMissed(moves)) return;
    EffectPlay.play(effect, caster, targets, PlayType.battle, null, this.paramsOf(row, moves));
  }

  /** Marks each point with a unit that nobody sees, for as long as the effect plays. */
  static playAtPoints(effect: number, points: readonly Spot[]): void {
    if (!points.length || !myPlayer) return;
    const marks = points.map((point) => {
      const onlyId = OnlyID.getOnlyID();
      const mark = Player.create({ basicInfo: { onlyId, id: onlyId, hp: 1, maxhp: 1 }, dir: 3 });
      mark.hideHeads();
      mark.xy = point;
      return mark;
    });
    const remove = (): void => marks.forEach((mark) => mark.destroy());
    EffectPlay.play(effect, myPlayer, marks, PlayType.battle, new FunctionVO(remove), points);
  }

  /** Cancels the later actions of all casts. */
  static clear(): void {
    loopMgr.clearAll(this);
  }
}
