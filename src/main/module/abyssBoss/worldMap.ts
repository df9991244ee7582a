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

/** Milliseconds until the hero goes on to the boss for whom he has come. */
const GOES_ON = 500;
const GRAVE = { dir: 3, height: 210 };
const LIVING_DIR = 5;
const GAP = 8;

/** By the units that they stand over. */
const titles = new Map<Monster, AbyssBossTitleView>();

function wear(unit: Monster, resource: number, isDead: boolean): void {
  const { roleInfo } = unit;
  if (roleInfo.avatarInfo.bodyResId === resource) return;
  roleInfo.avatarInfo.bodyResId = resource;
  roleInfo.dir = isDead ? GRAVE.dir : LIVING_DIR;
  unit.updateInfo(roleInfo);
  if (isDead) roleInfo.avatarHeight = GRAVE.height;
}

function showAbyssTittle(unit: Monster, groupId: number): void {
  const place = unit.head.addChild(new Container());
  const title = AbyssBossTitleView.create({
    wear(resource, isDead) {
      wear(unit, resource, isDead);
      place.y = -unit.roleInfo.avatarHeight - title.shownHeight - GAP;
    },
  });
  titles.set(unit, title);
  place.addChild(title);
  title.setData(groupId);
  unit.roleInfo.destroy = () => {
    titles.delete(unit);
    title.recycle();
    place.removeSelf();
  };
}

/** Each boss of the layer stands on his point as a marker, and a tombstone for who is dead. */
function placeBosses(): void {
  // The server may tell twice that the player is here.
  for (const marker of abyssModel.markers) marker.destroy();
  const points = getLayerPoints(abyssModel.getLayerInfo(abyssModel.curMapLayer), PointType.bosses);
  for (const [i, groupId] of abyssModel.getLayerBossGrpIds(abyssModel.curMapLayer).entries()) {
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
  if (enterGrpId) loopMgr.once(() => goOn(enterGrpId), runningPlay, GOES_ON);
  runningPlay.show(AbyssWorldMapView);
}
function goOn(groupId: number): void {
  const marker = abyssModel.getMonsterOnlyId(groupId);
  if (marker) map.touch.touchUnitId = marker;
}

function refrehSceneBoss(ids?: readonly number[]): void {
  for (const [unit, title] of titles) if (!ids || ids.includes(groupOf(unit))) title.onRefresh();
}

observer.on(ABYSS_ENTERED, entered, null);
observer.on(ABYSS_BOSS_CHANGED, refrehSceneBoss, null);
observer.on(ABYSS_BOSSES_CHANGED, () => refrehSceneBoss(), null);
