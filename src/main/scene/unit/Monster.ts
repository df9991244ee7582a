import { Play, guildWarTypes } from '#core/play/playTypes';
import { Tween } from '#engine';
import { fightLoopMgr, objPool } from '#pub';
import { config } from '#core/tables/config';
import { MathUtil } from '#core/util/MathUtil';
import { isArpg } from '#core/play/currentPlay';
import { userModel } from '#core/player/UserModel';
import { asks, type Title } from '../asks.ts';
import type { MapNode } from '../map/MapVO.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { showMonsterHeads } from './monsterHeads.ts';
import { Role } from './Role.ts';
import { RoleInfo, type RoleRecord, RoleType } from './RoleInfo.ts';
import type { MonsterRow } from './rows.ts';

/** What a skill says about the monsters that it hits. */
export interface PushSkill {
  /** Milliseconds until the monster is thrown up. */
  readonly targetJumpDealy?: number;
  /** Pixels that the monster is pushed back. */
  readonly beatBack?: number;
}

const BOSS_TYPES = [2, 4, 6];
const UNMOVED = 3;
const STATUE = 5;
/** Bosses of this type leave a tombstone until they rise again. */
const RISING = 6;
const TOMBSTONE = 1999;
const USUAL_DIR = 5;
const MARGIN = { monster: 32, boss: 64 };
const NODE = 64;

const PUSH_MS = 100;
/** A wandering monster stays where it is if its next place is no more pixels away than this. */
const STEP = 2;
/** Wandering is this many times slower than walking. */
const STROLL = 8;
const STROLL_STEPS = 0.4;
const { ACTION_TYPE_STAND: STAND } = DirUtil;

/** Every enemy, and the statues, flags and guarded figures that some plays show as monsters. */
export class Monster extends Role {
  override readonly isMonster = true;
  canBeatBack = true;
  /** Whether the monster's death has been shown, which happens only once. */
  private fallen = false;
  private fallenTitle: Title | null = null;

  static create(record: RoleRecord, policy?: readonly number[]): Monster {
    const monster = objPool.pop<Monster>(Monster);
    monster.reset();
    monster.hideHeads();
    const info = (monster.roleInfo = RoleInfo.of(record));
    const { basicInfo } = info;
    basicInfo.onlyId ||= monster.onlyId!;
    const row = basicInfo.id > 0 ? config.monster?.get(basicInfo.id) : undefined;
    monster.roleType = RoleType.monster;
    if (row) monster.dress(row, policy);
    info.dir = row?.dir ?? info.dir ?? USUAL_DIR;
    monster.updateInfo(info);
    if (guildWarTypes.includes(userModel.playsType) && asks.isWarFlag(basicInfo.id))
      monster.updateSgzdFlagMc();
    monster.checkCrossTitle();
    return monster;
  }

  /** Gives the monster the look, size and type that its row names. */
  dress(row: MonsterRow, policy?: readonly number[]): void {
    const { roleInfo } = this;
    const { basicInfo, avatarInfo } = roleInfo;
    roleInfo.sex = row.gender ?? roleInfo.sex;
    avatarInfo.weaponResId = row.weapon ?? avatarInfo.weaponResId;
    avatarInfo.wingResId = row.wingId ?? avatarInfo.wingResId;
    basicInfo.titleid = row.titleId ?? basicInfo.titleid;
    if (BOSS_TYPES.includes(row.type ?? 0)) this.roleType = RoleType.boss;
    this.margin = row.margin || (this.isBoss ? MARGIN.boss : MARGIN.monster);
    this.canBeatBack = !row.beatBack;
    if (row.scale) this.scale = row.scale;
    if (row.type === STATUE) basicInfo.hp = basicInfo.maxhp = 1;
    showMonsterHeads(this, row, policy);
  }

  private get row(): MonsterRow | undefined {
    return config.monster?.get(this.roleInfo.basicInfo.id);
  }
  protected override get diesByEffect(): boolean {
    return !!this.row?.die;
  }

  override reset(): void {
    super.reset();
    this.canBeatBack = true;
    this.fallen = false;
  }

  // ---- wandering ----

  /** Starts or stops to wander around the place where it was put. */
  roam(on: boolean): void {
    if (on) this.loopWander();
    else fightLoopMgr.clear(this.loopWander, this);
  }

  /** A monster takes short steps while it wanders. */
  override get pace(): number {
    return this.isMove ? super.pace : STROLL_STEPS;
  }

  loopWander(): void {
    fightLoopMgr.clear(this.loopWander, this);
    const { basePoint } = this;
    if (!this.roleInfo || !this.avatar.parent || this.isDead || this.isRepel || this.hunmi || this.isBoss)
      return;
    fightLoopMgr.once(this.loopWander, this, MathUtil.random(2000, 6000));
    const reach = MathUtil.random(15, 40);
    const x = basePoint.x + MathUtil.randomFloat(-reach, reach);
    const y = basePoint.y + MathUtil.randomFloat(-reach, reach);
    const distance = DirUtil.getDisByXY(this.x, this.y, x, y);
    this.faceTo({ x, y });
    this.removeTweens();
    if (distance <= STEP) return this.changeAct(STAND);
    this.changeAct(DirUtil.ACTION_TYPE_MOVE);
    this.getTween({ onChange: this.moveChange, onChangeObj: this })
      .to({ x, y }, STROLL * this.getMoveTime(distance))
      .call(this.changeAct, this, [STAND]);
  }

  // ---- pushes ----

  /** A living monster is thrown up and pushed back by a skill, as far as the ground lets it. */
  playRepel(skill: PushSkill, attacker?: Spot | null): void {
    const held = isArpg() || userModel.playsType === Play.teamDungeon || this.row?.type === UNMOVED;
    if (!this.canBeatBack || this.isBoss || !attacker || this.isRepel || this.isDead || held) return;
    const { targetJumpDealy, beatBack = 0 } = skill;
    if (targetJumpDealy) fightLoopMgr.once(this.throwUp, this, targetJumpDealy);
    let reach = 0;
    for (let at: Spot = this; reach < beatBack; reach += NODE) {
      const node = DirUtil.getDirNextNodeByPixel(attacker.x, attacker.y, at.x, at.y);
      if (!node?.walkAble) break;
      at = node.getPositionInView();
    }
    reach = Math.min(reach, beatBack);
    if (reach <= 0) return;
    const point = DirUtil.getEffectTargetPoint(attacker, this, DirUtil.getDistance(attacker, this) + reach);
    this.pushTo(point, PUSH_MS).call(this.repelEnd, this);
  }
  private throwUp(): void {
    this.avatar.hop(60, PUSH_MS);
  }
  repelEnd(): void {
    this.isRepel = false;
    if (!this.isDead) this.changeAct(STAND);
  }

  /** Dies: thrown back where there is room for it, and fading. */
  playDiedEff(_skill?: unknown, attacker?: Spot | null): void {
    this.hideHeads();
    if (this.fallen) return;
    this.fallen = true;
    const behind = attacker && !this.isBoss && !this.isRepel ? this.roomBehind(attacker) : null;
    if (attacker && behind) {
      this.stopMove();
      this.isRepel = true;
      const distance = DirUtil.getDistance(attacker, behind.getPositionInView());
      const { x, y } = DirUtil.getEffectTargetPoint(attacker, this, distance);
      this.getTween({ onChange: this.moveChange, onChangeObj: this }).to({ x, y }, 300, 'backInOut');
    }
    const { avatar } = this;
    Tween.removeTweens(avatar);
    Tween.getInfight(avatar).to({ alpha: 0.7 }, 400);
    fightLoopMgr.once(this.dieRepelEnd, this, 550);
  }
  /** The node behind the monster, as seen from the attacker; null unless this node and the next one are open. */
  private roomBehind(attacker: Spot): MapNode | null {
    const first = DirUtil.getDirNextNodeByPixel(attacker.x, attacker.y, this.x, this.y);
    if (!first?.walkAble) return null;
    const { x, y } = first.getPositionInView();
    return DirUtil.getDirNextNodeByPixel(attacker.x, attacker.y, x, y)?.walkAble ? first : null;
  }
  dieRepelEnd(): void {
    this.isRepel = false;
  }

  override relive(): void {
    const { fallen, row } = this;
    this.fallen = false;
    Tween.removeTweens(this.avatar);
    super.relive();
    // The death has hidden what stands over the monster's head.
    if (fallen && row) showMonsterHeads(this, row);
  }

  // ---- plays with monsters of their own ----

  /** The light on a flag that the player's guild can take. */
  updateSgzdFlagMc(): void {
    const { basicInfo, avatarHeight } = this.roleInfo;
    const flag = guildWarTypes.includes(userModel.playsType) ? asks.warFlag(basicInfo.onlyId) : null;
    const free = flag?.status === 1 && (!flag.familyId || flag.familyId !== asks.familyId());
    const middle = avatarHeight ? -Math.floor(avatarHeight / 2) : -64;
    this.upLayer.loop('SGZD_FLAG_COLLECT_BOTTOM', 'familyPk_eff_6', free);
    this.upLayer.loop('SGZD_FLAG_COLLECT_MIDDLE', 'familyPk_eff_7', free, 0, middle);
  }

  /** Shows over a fallen boss when it will rise again. */
  checkCrossTitle(): void {
    const fallen = userModel.playsType === Play.crossBattlefield && this.isBoss && this.isDead;
    const entry = fallen ? asks.fallenBoss(this.onlyId!) : null;
    if (entry?.status && entry.rebirthTime) this.fallenTitle ??= asks.fallenTitle(this, entry);
    else this.clearCrossTitle();
  }
  clearCrossTitle(): void {
    this.fallenTitle?.destroy();
    this.fallenTitle = null;
  }

  override changeAct(action: string): void {
    const row = userModel.playsType === Play.crossBattlefield && this.isBoss ? this.row : undefined;
    if (row?.type !== RISING) return super.changeAct(action);
    if (action === DirUtil.ACTION_TYPE_DIE) {
      this.showBody(TOMBSTONE, 3);
      super.changeAct(STAND);
    } else if (!this.isDead) {
      this.showBody(row.res);
      super.changeAct(action);
    }
  }
  private showBody(resource: number, dir?: number): void {
    const { roleInfo } = this;
    if (roleInfo.avatarInfo.bodyResId === resource) return;
    roleInfo.avatarInfo.bodyResId = resource;
    roleInfo.dir = dir;
    this.updateInfo(roleInfo);
  }

  override destroy(): void {
    this.clearCrossTitle();
    super.destroy();
  }
}
