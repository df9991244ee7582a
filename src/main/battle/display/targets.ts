import { getTimer } from '#engine';
import { type FighterRow, Threat } from '#common/battle/FightPlayerBarView';
import type { Spot } from '#scene/move/DirUtil';
import { UnitKind } from '#scene/roster/kinds';
import type { Role } from '#scene/unit/Role';
import { map, myPlayer } from '#scene/world';
import { fightModel } from '../FightModel.ts';

/** A row of a target list. */
export interface TargetRow extends FighterRow {
  readonly roleType: number;
  /** When the unit last hit the hero, if that was just now; else 0. */
  readonly atkTime: number;
  /** The unit is only shown, and can't be selected. */
  readonly banPk?: boolean;
  /** Where a unit stands that the hero may not see yet. */
  readonly place?: Spot | undefined;
}

export interface TargetChoice {
  /** One of `UnitKind`; players unless given. */
  readonly kind?: number;
  keep?(this: void, unit: Role): boolean;
  /** The boss's owner, who is always listed, even if that is the hero. */
  readonly ownerId?: number;
  readonly withHero?: boolean;
  readonly banPk?: boolean;
  order?(this: void, a: TargetRow, b: TargetRow): number;
}

/** How long a player stays marked as attacker after a hit. */
const RECENT_HIT_MS = 2000;
/** The hero counts as idle after this time without an attack or a tap. */
const IDLE_MS = 5000;

/** The owner, then who hit the hero last, then by id. */
const byThreat = (a: TargetRow, b: TargetRow): number =>
  b.atk - a.atk || b.atkTime - a.atkTime || a.onlyId - b.onlyId;

export function targetRowOf(unit: Role, ownerId = 0): TargetRow {
  const { name, head, headFrame, avatarInfo } = unit.roleInfo;
  const onlyId = unit.onlyId!;
  const hit = fightModel.atkMeInfos()[onlyId] ?? -Infinity;
  const isAttacker = getTimer() - hit < RECENT_HIT_MS;
  return {
    onlyId,
    name,
    head,
    headFrame,
    body: unit.isMonster ? avatarInfo.bodyResId : undefined,
    roleType: unit.roleType,
    hp: unit.curHp,
    maxHp: unit.maxHp,
    atk: onlyId === ownerId ? Threat.owner : isAttacker ? Threat.attacker : Threat.none,
    atkTime: isAttacker ? hit : 0,
    isTarget: onlyId === map.touch.touchUnitId,
    goddess: unit.isMonster ? [] : map.units.getRoleGoddessIds(onlyId),
    goddessInLeft: true,
  };
}

/** The list's rows for the living units around the hero. */
export function targetRows(choice: TargetChoice = {}): TargetRow[] {
  const { kind = UnitKind.players, keep = () => true, ownerId, withHero, banPk, order = byThreat } = choice;
  const units = new Set(map.units.getUnits(kind));
  if (withHero && myPlayer && !myPlayer.isDead) units.add(myPlayer);
  const owner = map.units.getRole(ownerId);
  if (owner) units.add(owner);
  const rows = [...units].filter(keep).map((unit) => ({ ...targetRowOf(unit, ownerId), banPk }));
  return rows.sort(order);
}

/** Sends the hero after a unit, if both are there and alive. */
export function attack(onlyId: number): void {
  const unit = map.units.getRole(onlyId);
  if (unit && !unit.isDead && !unit.isMain && !myPlayer?.isDead) map.touch.touchUnitId = onlyId;
}

/** Attacks the unit that the player has tapped, or walks to its place first. The idle attack waits for a while. */
export function chooseTarget(onlyId: number, place?: Spot): void {
  map.touch.resetOpTime();
  if (place && !map.units.getRole(onlyId)) map.touch.setPositionUnit(place.x, place.y, onlyId);
  else attack(onlyId);
}

/**
 * Whether the player has given no orders for a while, so that the hero should attack the boss by itself. With the
 * boss's id this also holds for a hero who has just finished with somebody else.
 */
export function heroIsIdle(bossId?: number): boolean {
  const hero = myPlayer;
  if (!hero || fightModel.svrAtking || hero.isMove || hero.keepMove || map.touch.clkGap < IDLE_MS)
    return false;
  if (hero.atkGap >= IDLE_MS) return true;
  return bossId !== undefined && !hero.isAttacking && !map.touch.touchUnitId && hero.lastTargetId !== bossId;
}
