import { getTimer } from '#engine';
import { fightLoopMgr } from '#pub';
import { DirUtil } from '#scene/move/DirUtil';
import { Monster } from '#scene/unit/Monster';
import { RoleType } from '#scene/unit/RoleInfo';
import type { SkillVO } from '../skill/SkillVO.ts';
import { BaseAI } from './BaseAI.ts';

/** How far a monster follows robots. */
const ROBOT_LEASH = 64;

/** Guards the place where it was born, and strikes back. */
export class MonsterAI extends BaseAI {
  /** The monster notices enemies up to this many pixels away. */
  searchR = 150;
  /** The monster follows enemies up to this many pixels from its place. */
  maxSuit = 300;
  protected _isAutoSearch = true;
  private facing: number | undefined;

  /** The direction in which the monster waits for enemies; without one it wanders about. */
  get dirTo(): number | undefined {
    return this.facing;
  }
  set dirTo(dir: number | undefined) {
    this.facing = dir;
    this.refushDirTo();
  }

  override startAI(): void {
    if (this.checkDied() || !this.battle) return;
    this.searchTarget();
    this.checkAck();
  }
  checkDied(): boolean {
    return !this.isAlive;
  }

  searchTarget(): void {
    const { role, battle, ackId } = this;
    if (!role || !battle || this.target?.isAlive || this.createing || role.hunmi) return;
    if (ackId) this.targetId = battle.getAIById(ackId)?.isAlive ? ackId : null;
    else this.targetId = (this._isAutoSearch && battle.findEnemy(this)?.onlyId) || null;
  }

  checkAck(): void {
    const { role, target } = this;
    if (!role || role.isRepel || role.hunmi) return;
    if (!target?.isAlive) {
      this.targetId = null;
      this.refushDirTo();
      return;
    }
    this.roam(false);
    if (getTimer() >= role.nextAtkTm) this.attack(target);
  }

  protected override approach(target: BaseAI, skill: SkillVO): void {
    const { role } = this;
    const leash = target.role?.roleType === RoleType.robot ? ROBOT_LEASH : this.maxSuit;
    if (!role || DirUtil.getDistance(role.brothPoint, role) < leash) this.followEnemy(target, skill);
    else if (!role.isMove) this.backPoint();
  }
  /** Gives up and goes home. */
  backPoint(): void {
    this.ackId = this.targetId = null;
    this.role?.search(this.role.brothPoint);
  }

  refushDirTo(): void {
    const { role, facing } = this;
    if (!role || role.isRepel) return;
    // On its way home it doesn't stroll.
    if (!role.isMove) this.roam(facing === undefined);
    if (facing !== undefined) role.changeDir(facing);
  }
  private roam(on: boolean): void {
    const { role } = this;
    // A second call would begin another stroll.
    if (!(role instanceof Monster) || fightLoopMgr.has(role.loopWander, role) === on) return;
    role.roam(on);
    if (!on) role.stopMove();
  }

  override resetData(): void {
    super.resetData();
    this.facing = undefined;
  }
}

/** The boss of a stage waits to be challenged. */
export class BossAI extends MonsterAI {
  override startAI(): void {}
}
