import { Play } from '#core/play/playTypes';
import { getTimer } from '#engine';
import { FunctionVO } from '#pub';
import { userModel } from '#core/player/UserModel';
import { DirUtil } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import type { Role } from '#scene/unit/Role';
import { masterOf } from '../rules.ts';
import { PlayerAI } from './PlayerAI.ts';

/** A companion that is farther than `FAR` from its master comes back to a place at the distance `NEAR`. */
const FAR = 200;
const NEAR = 100;
/** A companion fights enemies up to this distance from its master. */
export const GUARDED = 400;

/** Lets a goddess fight beside her master, never far away. */
export class GoddessAI extends PlayerAI {
  protected _following = false;

  get master(): Role | null {
    const master = masterOf(this.role);
    return master?.roleInfo ? master : null;
  }
  protected override get isLed(): boolean {
    return false;
  }
  /** True while an effect of the goddess's own skill moves her. */
  protected get isHeld(): boolean {
    return !!this.role?.stopfollow;
  }

  override startAI(): void {
    if (!this.isAlive) return;
    this.following();
    if (!this.isStartAI || !this.battle || this._following) return;
    this.searchTarget();
    this.checkAck();
  }

  following(): void {
    const { role, master } = this;
    // The walk to the master is over, whatever has ended it.
    if (!role?.isMove) this._following = false;
    const follows = this._following;
    if (!role || !this.checkFollow() || !master || DirUtil.getDistance(role, master) <= FAR) return;
    if (follows && role.endPoint && DirUtil.getDistance(role.endPoint, master) <= FAR) {
      this._following = true;
      return;
    }
    const place = MoveUtil.getTargetAroundPoint(role, master, NEAR);
    if (place && role.search(place, FunctionVO.create(this.followed, this))) this._following = true;
  }
  private followed(): void {
    this._following = false;
  }
  checkFollow(): boolean {
    const { role, master } = this;
    if (!master || master.isAttacking || role?.isAttacking || this.isHeld) return false;
    this._following = false;
    return true;
  }

  override checkAck(): void {
    const { role, master, target } = this;
    const enemy = target?.role;
    const holds =
      enemy && role && getTimer() >= role.nextAtkTm && master && !master.isDead && !role.waitFollow;
    const isNear =
      holds && (userModel.playsType === Play.novice || DirUtil.getDistance(enemy, master) <= GUARDED);
    if (isNear) this.attack(target!);
    else this.targetId = null;
  }

  override resetData(): void {
    super.resetData();
    this._following = false;
  }
}

/** Fights beside its master like a goddess, but no effect moves it meanwhile. */
export class PetAI extends GoddessAI {
  protected override get isHeld(): boolean {
    return false;
  }
}
