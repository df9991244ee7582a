import { getTimer } from '#engine';
import { MathUtil } from '#core/util/MathUtil';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { MapUtil } from '#scene/map/MapUtil';
import { PlayerAI } from '../ai/PlayerAI.ts';

/** A robot that can't walk about stays within this many pixels of its place. */
const HOME = 320;
const STAY = [25_000, 60_000] as const;
const PAUSE = [1500, 5000] as const;

/** Leads a robot that looks like another player on the field. */
export class FightRobotAI extends PlayerAI {
  /** Whether the robot may leave the place where it appeared. */
  canMove = false;
  /** Where the robot can go when it has nothing to fight. */
  places: readonly Spot[] = [];
  private leavesAt = 0;
  private strollsAt = 0;

  get isDone(): boolean {
    this.leavesAt ||= getTimer() + MathUtil.random(...STAY);
    return !this.isAlive || getTimer() >= this.leavesAt;
  }

  override checkDie(): boolean {
    return !this.isAlive || this.createing;
  }
  protected override get isLed(): boolean {
    return false;
  }

  override searchTarget(): void {
    super.searchTarget();
    const { role, target } = this;
    const enemy = target?.role;
    if (!role || (enemy && (this.canMove || DirUtil.getDistance(role.brothPoint, enemy) <= HOME))) return;
    this.targetId = null;
    this.stroll();
  }
  private stroll(): void {
    const { role, places } = this;
    if (!role || role.isMove || getTimer() < this.strollsAt) return;
    this.strollsAt = getTimer() + MathUtil.random(...PAUSE);
    const goal = this.canMove ? places[MathUtil.random(0, places.length - 1)] : role.brothPoint;
    if (goal) role.search(MapUtil.getNormalMonsterPoint(this.id, goal));
  }

  override resetData(): void {
    super.resetData();
    this.canMove = false;
    this.places = [];
    this.leavesAt = this.strollsAt = 0;
  }
}
