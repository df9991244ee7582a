import { FunctionVO, observer } from '#pub';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { GUIDE_WALKS } from '#scene/events';
import { PlayerAI } from './PlayerAI.ts';

/** Pixels that the follower stays behind. */
const TRAIL = 180;
const SLOT = 2;

/** Follows a leader and fights the same enemies, which shows a newcomer what to do. */
export class XinShouFllowAI extends PlayerAI {
  private _fllowId = 0;
  private _endPoint: Spot | null = null;
  /** The unit is walking after its leader. */
  private _isSearch = false;
  /** The monster row of the nearest enemy when the unit set off: it may attack that kind after the walk. */
  private _searchTargetId = 0;

  setMasterId(unitId: number): void {
    this._fllowId = unitId;
    observer.on(GUIDE_WALKS, this.handleMasterWillTo, this);
    this._isSearch = true;
    this.following();
  }
  private get leader(): Role | undefined {
    return map.units.getRole(this._fllowId || null);
  }
  private handleMasterWillTo(point: Spot, unitId: number): void {
    if (unitId !== this._fllowId || !this.isStartAI) return;
    this._endPoint = { x: point.x, y: point.y };
    this.following();
  }

  following(): void {
    const { role, leader, _endPoint: end } = this;
    // The walk is over when the leader has gone or the unit was stopped.
    if (!leader || !role?.isMove) this._isSearch = false;
    if (!role || !leader || !end || role.isAttacking || !this.isStartAI) return;
    const left = DirUtil.getDistance(role, end);
    if (left < TRAIL) {
      this._isSearch = false;
      this._endPoint = null;
    } else if (DirUtil.getDistance(role, leader) >= TRAIL && left >= DirUtil.getDistance(leader, end)) {
      const place = MoveUtil.getGoddessFollowPoint(role as Spot & { onlyId: number }, end, SLOT, leader);
      this._endPoint = null;
      this._isSearch = true;
      this.searchTarget();
      this._isSearch = !!place && !!role.search(place, FunctionVO.create(this.arrived, this));
      this.noteWay();
    }
  }
  private arrived(): void {
    if (this.role && this.leader) this.role.changeDir(this.leader.curDir);
    this._isSearch = false;
  }

  override startAI(): void {
    this.following();
    super.startAI();
  }
  override searchTarget(): void {
    if (this.target?.isAlive) return;
    const enemy = this.battle?.findEnemy(this);
    const kind = enemy?.roleInfo.basicInfo.id ?? 0;
    this.targetId = null;
    if (this._isSearch) this._searchTargetId = kind;
    else if (enemy && (kind === this._searchTargetId || this.leader?.isAttacking))
      this.targetId = enemy.onlyId;
  }
  override checkAck(): void {
    if (!this._isSearch) super.checkAck();
  }

  override destroy(destroyUnit = true): void {
    observer.off(GUIDE_WALKS, this.handleMasterWillTo, this);
    this._fllowId = this._searchTargetId = 0;
    this._endPoint = null;
    this._isSearch = false;
    super.destroy(destroyUnit);
  }
}
