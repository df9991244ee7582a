import { type TargetRow, targetRowOf } from '#battle/display/targets';
import { DirUtil } from '#scene/move/DirUtil';
import { UnitKind } from '#scene/roster/kinds';
import type { Role } from '#scene/unit/Role';
import { map, myPlayer } from '#scene/world';
import { eterBattleModel } from './EterBattleModel.ts';

/** Somebody whom the hero can fight here. */
export interface EnemyRow extends TargetRow {
  /** One of `Enemy`. */
  readonly sortType: number;
  readonly flagNum: number;
  /** Pixels from the hero. */
  readonly dis: number;
}

/** Kinds of rows: the list has at most one boss and one plain monster, and as many players as there is room for. */
const Enemy = { boss: -1, monster: 1, player: 2 } as const;
const MOST_ROWS = 4;

const getRoleType = (unit: Role): number =>
  unit.onlyId === eterBattleModel.bossId ? Enemy.boss : unit.isMonster ? Enemy.monster : Enemy.player;

const distanceTo = (unit: Role): number => (myPlayer ? DirUtil.getDistance(myPlayer, unit) : 0);

/** The index of a monster that is further away than this one and gives way to it; -1 for none. */
const filterMons = (rows: readonly EnemyRow[], sortType: number, unit: Role): number =>
  sortType === Enemy.monster
    ? rows.findIndex((row) => row.sortType === sortType && row.dis > distanceTo(unit))
    : -1;

const rowOf = (unit: Role, sortType: number): EnemyRow => ({
  ...targetRowOf(unit),
  sortType,
  flagNum: unit.roleInfo.basicInfo.flagNum ?? 0,
  dis: distanceTo(unit),
});

const byDanger = (a: EnemyRow, b: EnemyRow): number =>
  a.sortType - b.sortType ||
  b.roleType - a.roleType ||
  b.flagNum - a.flagNum ||
  b.atk - a.atk ||
  b.atkTime - a.atkTime ||
  a.onlyId - b.onlyId;

/** The rows of the display's list of enemies. */
export function enemyRows(): EnemyRow[] {
  const rows: EnemyRow[] = [];
  const taken = new Set<number>();
  for (const unit of map.units.getUnits(UnitKind.all) ?? []) {
    const sortType = getRoleType(unit);
    const place = filterMons(rows, sortType, unit);
    if (place >= 0) rows[place] = rowOf(unit, sortType);
    else if (!taken.has(sortType)) rows.push(rowOf(unit, sortType));
    if (sortType !== Enemy.player) taken.add(sortType);
  }
  return rows.slice(0, MOST_ROWS).sort(byDanger);
}
