/*
 * Builds the list of targets in the guild war from the units on the map and the war's state in
 * `sceneModel`. While the statue stands, its row comes from its unit or, without one, from the
 * monster table, and no guard is offered. Enemy players join from the flag stage on. Everything is
 * worked out anew on each call.
 */
import { type TargetRow, targetRowOf } from '#battle/display/targets';
import { config } from '#core/tables/config';
import { belongsToOwnGuild } from '#scene/head/sides';
import { PointType } from '#scene/map/mapRow';
import { safeAreaModel } from '#scene/map/SafeAreaModel';
import { DirUtil } from '#scene/move/DirUtil';
import { UnitKind } from '#scene/roster/kinds';
import { isComrade } from '#scene/roster/others';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map, myPlayer } from '#scene/world';
import { sgzdModel } from './SgzdModel.ts';
import { WarStage } from './tables.ts';

const { sceneModel } = sgzdModel;

/** The statue is a target from anywhere on the map, even before the client has its unit. */
function statueRow(): TargetRow | undefined {
  const { statueId, status, statueMonster } = sceneModel;
  if (!statueId || status !== WarStage.statue) return undefined;
  const unit = map.units.getRole(statueId);
  // The statue's place is the map's first boss point, which is known even without its unit.
  const [place] = map.data.getPoints(PointType.bosses);
  if (unit) return { ...targetRowOf(unit), roleType: RoleType.boss, place };
  const row = config.monster?.get(statueMonster);
  if (!row) return undefined;
  // Health of 1 out of 1 shows the statue as unhurt until its unit gives the real values.
  const full = { hp: 1, maxHp: 1, atk: 0, atkTime: 0 };
  return { onlyId: statueId, name: row.name, body: row.res, roleType: RoleType.boss, place, ...full };
}

function isEnemyPlayer(unit: Role): boolean {
  if (sceneModel.status < WarStage.flags) return false;
  // Comrades are left out only while `hideFamily` is set; players inside a safe area are left out
  // regardless.
  return !(sceneModel.hideFamily && isComrade(unit)) && !safeAreaModel.checkInSafe(unit);
}
const isGuard = ({ roleInfo: { basicInfo } }: Role): boolean =>
  !belongsToOwnGuild(basicInfo) && sceneModel.getIsJinWei(basicInfo.id);

/** The hero's possible targets: the statue while it stands, enemy players, and otherwise the nearest guard. */
export function warTargets(): TargetRow[] {
  const statue = statueRow();
  // Without the hero each distance is 0, and the stable sort keeps the units in their given order.
  const distance = (unit: Role): number => (myPlayer ? DirUtil.getDistance(myPlayer, unit) : 0);
  const near = [...(map.units.getUnits(UnitKind.all) ?? [])].sort((a, b) => distance(a) - distance(b));
  const players = near.filter((unit) => !unit.isMonster && isEnemyPlayer(unit));
  // `near` is sorted by distance, so the first match is the nearest guard.
  const guard = statue ? undefined : near.find((unit) => unit.isMonster && isGuard(unit));
  const rows = [...players, ...(guard ? [guard] : [])].map((unit) => targetRowOf(unit));
  return [...(statue ? [statue] : []), ...rows].sort(
    (a, b) => b.roleType - a.roleType || b.atk - a.atk || a.onlyId - b.onlyId,
  );
}
