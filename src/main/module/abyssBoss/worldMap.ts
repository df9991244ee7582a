/*
 * Puts markers for the layer's bosses on the abyss' world map and keeps their titles current.
 * Entering the map places the markers, opens the map view and, if a boss is being looked for,
 * leads the hero on after a delay. The shared map of titles ties both halves together: placing a
 * marker fills it, and the boss events go through it to refresh.
 */
import { Container } from '#engine';
import { loopMgr, observer } from '#pub';
import { runningPlay } from '#battle/play/runningPlay';
import { PointType } from '#scene/map/mapRow';
import { OnlyID } from '#scene/unit/OnlyID';
import type { Monster } from '#scene/unit/Monster';
import { RoleType } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { abyssModel, groupOf } from './AbyssBossModel.ts';
import { AbyssBossTitleView } from './AbyssBossTitleView.ts';
import { AbyssWorldMapView } from './AbyssWorldMapView.ts';
import { ABYSS_BOSS_CHANGED, ABYSS_BOSSES_CHANGED, ABYSS_ENTERED } from './events.ts';
import { getLayerPoints } from './layers.ts';

/** After this time on a new map the hero walks on to the boss that he is looking for. */
const GOES_ON_MS = 500;
const GRAVE = { dir: 3, height: 210 };
const LIVING_DIR = 5;
/** Pixels between a head and the title. */
const GAP = 8;

/** The titles, by the units that they stand over. */
const titles = new Map<Monster, AbyssBossTitleView>();

function wear(unit: Monster, resource: number, isDead: boolean): void {
  const { roleInfo } = unit;
  // A refresh that brings the body already worn ends here, without another update of the unit.
  if (roleInfo.avatarInfo.bodyResId === resource) return;
  roleInfo.avatarInfo.bodyResId = resource;
  roleInfo.dir = isDead ? GRAVE.dir : LIVING_DIR;
  unit.updateInfo(roleInfo);
  // The title is placed by this height right after the call: with a title 40 high, y becomes -210
  // - 40 - 8 = -258.
  if (isDead) roleInfo.avatarHeight = GRAVE.height;
}

function showAbyssTittle(unit: Monster, groupId: number): void {
  const place = unit.head.addChild(new Container());
  // The callback uses title, which has no value until create returns, so create itself must not
  // call it.
  const title = AbyssBossTitleView.create({
    wear(resource, isDead) {
      wear(unit, resource, isDead);
      place.y = -unit.roleInfo.avatarHeight - title.shownHeight - GAP;
    },
  });
  titles.set(unit, title);
  place.addChild(title);
  title.setData(groupId);
  // The title is given back here, so its entry has to go too, or later refreshes would still reach
  // it.
  unit.roleInfo.destroy = () => {
    titles.delete(unit);
    title.recycle();
    place.removeSelf();
  };
}

/** Puts a marker on the point of each boss of the layer: a dead boss is a tombstone. */
function placeBosses(): void {
  // The server may send the entry twice.
  for (const marker of abyssModel.markers) marker.destroy();
  const points = getLayerPoints(abyssModel.getLayerInfo(abyssModel.curMapLayer), PointType.bosses);
  for (const [i, groupId] of abyssModel.getLayerBossGrpIds(abyssModel.curMapLayer).entries()) {
    // Bosses and points match by position. One without a row or point is skipped, and the others
    // keep their places.
    const [monsterCfg, point] = [abyssModel.getBossCfg(groupId), points[i]];
    if (!monsterCfg || !point) continue;
    const info = { hp: 1, maxHp: 1 };
    const unit = map.units.createMonster({ monsterCfg, onlyId: OnlyID.getOnlyID(), info });
    unit.roleInfo.basicInfo.owerId = groupId;
    unit.roleType = RoleType.marker;
    unit.setBornPoint(point);
    map.units.addMapObj(unit);
    showAbyssTittle(unit, groupId);
  }
}

function entered(): void {
  const { enterGrpId } = abyssModel;
  placeBosses();
  if (enterGrpId) loopMgr.once(() => goOn(enterGrpId), runningPlay, GOES_ON_MS);
  runningPlay.show(AbyssWorldMapView);
}
function goOn(groupId: number): void {
  const marker = abyssModel.getMonsterOnlyId(groupId);
  if (marker) map.touch.touchUnitId = marker;
}

/**
 * Without ids all titles are refreshed; an empty list refreshes none.
 */
function refrehSceneBoss(ids?: readonly number[]): void {
  for (const [unit, title] of titles) if (!ids || ids.includes(groupOf(unit))) title.onRefresh();
}

observer.on(ABYSS_ENTERED, entered, null);
observer.on(ABYSS_BOSS_CHANGED, refrehSceneBoss, null);
// The wrapper keeps whatever is posted with the event from being taken for ids.
observer.on(ABYSS_BOSSES_CHANGED, () => refrehSceneBoss(), null);
