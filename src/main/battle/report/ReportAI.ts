import { getTimer, Tween } from '#engine';
import { fightLoopMgr } from '#pub';
import { DirUtil } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import { Player } from '#scene/unit/Player';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { BaseAI, besideOf } from '../ai/BaseAI.ts';
import { nearestOf } from '../Battle.ts';
import { lastSeen } from '../lastSeen.ts';
import { getAtkDis, masterOf, monsterMoveGap } from '../rules.ts';

const COMPANIONS: readonly number[] = [RoleType.goddess, RoleType.pet];
/** Milliseconds that a fallen unit lies on the ground before it fades. */
const LIES = 600;
/** Milliseconds that a fallen unit takes to fade. */
const GOES = 300;
/** Units don't walk for a distance below this. */
const NEAR = 30;

/** Places a unit of a replayed fight where its attacks make sense; what it does comes from the report. */
export class ReportBattleBaseAI extends BaseAI {
  get nearest(): Role | undefined {
    return map.units.getRole(this.targetId);
  }

  override startAI(): void {
    const { role } = this;
    if (role && !role.isMain && (role instanceof Player || role.isMonster))
      lastSeen.enemy = { x: role.x, y: role.y };
    if (!this.isStartAI || this.checkDie()) return;
    this.searchTarget();
    this.approachNearest();
  }

  searchTarget(): void {
    const { battle, role } = this;
    this.targetId = null;
    if (!battle || !role) return;
    const { selfTeam, enemyTeam } = battle;
    const enemies = Object.values(selfTeam[this.id] ? enemyTeam : selfTeam).flatMap(
      ({ isAlive, role: enemy }) => (isAlive && enemy && !COMPANIONS.includes(enemy.roleType) ? [enemy] : []),
    );
    this.targetId = nearestOf(enemies, role)?.onlyId ?? null;
  }

  /** Walks towards the nearest enemy, until the unit could hit it. */
  private approachNearest(): void {
    const { role, nearest: target } = this;
    // A boss waits for its enemies.
    if (!role || !target || role.isBoss || role.isAttacking || role.isRepel || getTimer() < this._nextMoveTm)
      return;
    const reach = getAtkDis(role, target);
    const { endPoint } = role;
    const from = role.isMove && endPoint ? endPoint : role;
    if (DirUtil.getDistance(from, target) <= reach + NEAR) return;
    this._nextMoveTm = getTimer() + monsterMoveGap;
    role.search(MoveUtil.getTargetAroundPoint(role, target, reach, besideOf(role, target, reach)));
  }

  /** Takes a fallen unit out of the fight, with its companions. */
  checkDie(): boolean {
    const { role, battle, id } = this;
    if (this.isAlive) return false;
    if (role) {
      this.removeGodesAIByPlayer(role);
      if (!role.isMain) leave(role);
    }
    battle?.removeAIById(id, false);
    return true;
  }
  removeGodesAIByPlayer(player: Role): void {
    const { battle } = this;
    if (!(player instanceof Player) || !battle) return;
    const team = battle.selfTeam[this.id] ? battle.selfTeam : battle.enemyTeam;
    for (const ai of Object.values(team)) {
      if (masterOf(ai.role) === player) battle.removeAIById(ai.id, !player.isMain);
    }
  }
}

/** Lets a dead unit fade away after its fall was seen. */
function leave(unit: Role): void {
  const id = unit.onlyId;
  const isSame = (): boolean => unit.onlyId === id && unit.isDead;
  const fade = (): void => {
    if (!isSame()) return;
    Tween.removeTweens(unit.avatar);
    Tween.getInfight(unit.avatar).to({ alpha: 0 }, GOES);
    fightLoopMgr.once(() => isSame() && unit.destroy(), unit, GOES, false);
  };
  fightLoopMgr.once(fade, unit, unit.deadRemoveTm + LIES, false);
}
