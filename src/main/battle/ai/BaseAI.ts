import { getTimer } from '#engine';
import { objPool, Observer } from '#pub';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import type { Battle } from '../Battle.ts';
import { monsterMoveGap } from '../rules.ts';
import { SkillExtract } from '../skill/SkillExtract.ts';
import type { SkillVO } from '../skill/SkillVO.ts';

const MAX_IDLE = 40;
/** A skill is also cast from this many pixels beyond its reach. */
const LEEWAY = 10;

/** Nearer than this fighters stand beside their target: above or below it the figures would hide each other. */
const CLOSE = 170;
const [LEFT, RIGHT] = [6, 2];

/** The side of the target for a unit that fights from this distance; undefined where any side will do. */
export const besideOf = (unit: Spot, target: Spot, distance: number): number | undefined =>
  distance > CLOSE ? undefined : unit.x < target.x ? LEFT : RIGHT;

/** Drives one unit: once a tick it chooses a target, and lets the unit cast or walk. */
export class BaseAI extends Observer {
  id = 0;
  /** The id of the last attacker. */
  ackId: number | null = null;
  targetId: number | null = null;
  isStartAI = true;
  /** Chosen for the next cast. */
  extractSkill: SkillVO | undefined;
  /** The unit is still fading in: nobody fights it, nor does it fight. */
  createing = false;
  protected _role: Role | null = null;
  protected _nextMoveTm = 0;
  /** The battle that it fights in. */
  protected battle: Battle | null = null;

  static create<A extends BaseAI>(type: new () => A, unit: Role, battle: Battle | null = null): A {
    const ai = objPool.pop<A>(type);
    ai._role = unit;
    ai.id = unit.onlyId!;
    ai.battle = battle;
    ai.createing = unit.roleType === RoleType.monster || unit.roleType === RoleType.robot;
    return ai;
  }

  /** Null once the unit has gone, as the same object may be another unit by now. */
  get role(): Role | null {
    return this._role?.onlyId === this.id ? this._role : null;
  }
  get isAlive(): boolean {
    return this.role?.isDead === false;
  }

  resetData(): void {
    this.ackId = this.targetId = null;
    this._nextMoveTm = 0;
    this.isStartAI = true;
    this.extractSkill = undefined;
  }

  /** One tick. */
  startAI(): void {}
  stopAI(): void {
    this.isStartAI = false;
    this.targetId = null;
  }
  resume(): void {
    this.isStartAI = true;
  }

  protected get target(): BaseAI | undefined {
    return this.battle?.getAIById(this.targetId);
  }

  // ---- attacks ----

  /** Pixels from the unit to the body of another one. */
  protected reachTo(target: Role): number {
    return DirUtil.getDistance(this.role!, target) - target.margin;
  }

  /** Casts the next skill at the target, or gets nearer to it. */
  protected attack(target: BaseAI): void {
    const { role } = this;
    const enemy = target.role;
    if (!role || !enemy) return;
    const skill = (this.extractSkill ??= SkillExtract.extract(role));
    if (!skill?.cfg) return;
    if (this.reachTo(enemy) <= (skill.cfg.distance ?? 0) + LEEWAY) return this.doAttack(skill);
    if (getTimer() < this._nextMoveTm || role.isAttacking) return;
    this._nextMoveTm = getTimer() + monsterMoveGap;
    this.approach(target, skill);
  }
  protected approach(target: BaseAI, skill: SkillVO): void {
    this.followEnemy(target, skill);
  }

  /** Walks to where the skill reaches the target. */
  followEnemy({ role: target }: BaseAI, skill: SkillVO): void {
    const { role } = this;
    if (!role || !target) return;
    const distance = (skill.cfg?.distance ?? 0) + target.margin;
    const { endPoint } = role;
    // Already on its way there: a new place each time would make the unit tremble.
    if (role.isMove && endPoint && DirUtil.getDistance(endPoint, target) <= distance + LEEWAY) return;
    const place = MoveUtil.getTargetAroundPoint(role, target, distance, besideOf(role, target, distance));
    if (place) role.search(place);
    else this.targetId = null;
  }
  doAttack(skill: SkillVO): void {
    this.extractSkill = undefined;
    this.battle?.doAttack(this, skill, this.targetId);
  }

  /** With `destroyUnit` the unit goes, too. */
  destroy(destroyUnit = true): void {
    if (!this.id) return;
    const { role } = this;
    this.createing = false;
    this._role = null;
    this.id = 0;
    this.battle = null;
    if (destroyUnit) role?.destroy();
    this.resetData();
    objPool.push(this, MAX_IDLE);
  }
}
