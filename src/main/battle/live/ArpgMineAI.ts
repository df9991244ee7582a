import { getTimer } from '#engine';
import { netSender } from '#pub';
import { DirUtil } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import { Player } from '#scene/unit/Player';
import { Role } from '#scene/unit/Role';
import { UnitKind } from '#scene/roster/kinds';
import { RoleType } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { PlayerAI } from '../ai/PlayerAI.ts';
import { nearestOf } from '../Battle.ts';
import { fightModel } from '../FightModel.ts';
import { getAtkDis, monsterMoveGap } from '../rules.ts';

/** Milliseconds that the player's own steps keep the hero from fighting by itself. */
const PATIENCE = 3000;
const LEEWAY = 10;

/** A marker stands for a boss that is fought elsewhere. */
const isMarker = ({ roleType }: Role): boolean => roleType === RoleType.marker;

/** Leads the hero to its target, and sends the target to the server, which lets the hero attack it. */
export class ArpgMineAI extends PlayerAI {
  /** The hero chooses its targets by itself. */
  autoFight = false;
  private idleSince = 0;
  /** The target that the server knows of; null if the server may have dropped it. */
  private told: number | null = 0;
  /** Since when the hero has stood there without the server letting him attack. */
  private waitsSince = 0;

  override startAI(): void {
    const { role } = this;
    if (!this.isStartAI || !role) return;
    if (role.isMove || role.keepMove || fightModel.svrAtking) this.waitsSince = getTimer();
    if (role.isDead) this.targetId = null;
    else if (!this.isLed) {
      this.searchTarget();
      this.approachTarget(role);
    }
    this.tellTarget();
  }
  private tellTarget(): void {
    const id = this.targetId ?? 0;
    if (id === this.told) return;
    this.told = id;
    this.waitsSince = getTimer();
    netSender.c_1073(id);
  }

  /** The player has chosen another target, or none. */
  checkTarget(): void {
    const unit = map.touch.touchUnit;
    const isEnemy =
      unit instanceof Role && (unit.isMonster ? !isMarker(unit) : unit instanceof Player && !unit.isMain);
    this.targetId = isEnemy && !unit.isDead ? unit.onlyId : null;
    this._nextMoveTm = 0;
    this.waitsSince = getTimer();
    // A target that is selected again is sent again: the server may have dropped it.
    if (this.targetId) this.told = null;
  }
  /** The server has dropped a fallen target. In the background the target may even rise again before the next tick. */
  targetFell(id: number): void {
    if (id !== this.targetId) return;
    this.targetId = this.told = null;
  }
  /** Drops the target, as the player leads the hero himself. The AI waits for a while before it chooses another one. */
  resetTime(): void {
    this.targetId = null;
    this.idleSince = getTimer();
  }
  override resetData(): void {
    super.resetData();
    this.told = 0;
  }

  override searchTarget(): void {
    const { role } = this;
    const target = map.units.getRole(this.targetId);
    if (target?.roleInfo && !target.isDead) {
      // A target that the hero may not attack, such as a friend, doesn't keep him from fighting by himself.
      if (!this.autoFight || getTimer() - this.waitsSince < PATIENCE) return;
      this.told = null;
    }
    this.targetId = null;
    if (!this.autoFight || !role || getTimer() - this.idleSince < PATIENCE) return;
    const enemies = map.units.getUnits(UnitKind.monsters)?.filter((unit) => !isMarker(unit)) ?? [];
    this.targetId = nearestOf(enemies, role)?.onlyId ?? null;
  }

  private approachTarget(role: Role): void {
    const target = map.units.getRole(this.targetId);
    if (!target || role.isAttacking || getTimer() < this._nextMoveTm) return;
    const reach = getAtkDis(role, target);
    if (DirUtil.getDistance(role, target) <= reach) {
      if (!role.isMove) return;
      role.stopMove();
      role.faceTo(target);
    } else if (!role.isMove) {
      this._nextMoveTm = getTimer() + monsterMoveGap;
      role.search(MoveUtil.getTargetAroundPoint(role, target, reach - LEEWAY));
      this.noteWay();
    }
  }
}
