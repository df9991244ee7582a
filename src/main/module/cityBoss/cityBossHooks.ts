/*
 * Connects the attacker's and the dragon's fights in the city to the rest of the client by
 * registering callbacks as the module loads. Nothing is exported and no state is kept: the answers
 * read `atkCityModel` and `bDragonModel` at the moment they are asked. Changes of the dragon go
 * the other way, from its model's event to `observer`.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { CITY_FIGHT_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { answerMain } from '#core/mainScreen/asks';
import { CITY_FIGHTS_DUE, cityFights } from '#core/mainScreen/cityFights';
import { LimitType } from '#core/mainScreen/limitTypes';
import { ui } from '#core/views/UIMgr';
import { abyssModel } from '#module/abyssBoss/AbyssBossModel';
import { answerAssistant } from '#module/assistant/assistantAsks';
import { answerBoss } from '#module/boss/bossAsks';
import { cityModel } from '#module/main/CityModel';
import { FIGHT_MODE } from '#scene/events';
import { safeAreaModel } from '#scene/map/SafeAreaModel';
import { map } from '#scene/world';
import { atkCityModel } from './AtkCityModel.ts';
import { AtkCityBossView } from './AtkCityBossView.ts';
import { bDragonModel } from './BlackDragonModel.ts';
import { DragonEnterView } from './DragonEnterView.ts';
import { DragonFightView } from './DragonFightView.ts';
import { DRAGON_FIGHT_CHANGED } from './events.ts';

/** The state of `safeAreaModel` inside the safe area. */
const IN_SAFE_AREA = 0;

// Both displays need the same room. The attacker's comes first while the hero stands near him.
cityFights.add('attacker', {
  enter() {
    // Read once before entering, so the result matches the decision even if `enterAtkCityFight`
    // changes the model.
    const { isInReach } = atkCityModel;
    if (isInReach) atkCityModel.enterAtkCityFight();
    return isInReach;
  },
  leave: () => atkCityModel.exitAtkCityFight(true),
});
cityFights.add('dragon', {
  enter() {
    // Refusing while the attacker is in reach keeps the two displays exclusive, in whatever order
    // they are asked.
    const isOpen = !!bDragonModel.bossId && safeAreaModel.state !== IN_SAFE_AREA && !atkCityModel.isInReach;
    if (isOpen) bDragonModel.enterDragonFight();
    return isOpen;
  },
  leave: () => ui.closeByName(DragonFightView),
});

bDragonModel.on(
  DRAGON_FIGHT_CHANGED,
  (isThere: boolean) => {
    if (isThere && safeAreaModel.state !== IN_SAFE_AREA) observer.post(FIGHT_MODE, true);
    // Posted on false too, because the dragon's leaving also changes what its `enter` would
    // return.
    observer.post(CITY_FIGHTS_DUE);
  },
  null,
);
// A player whose buttons cover the field wants to see the fight when he reaches a boss.
observer.on(CITY_FIGHT_CHANGED, (isNear: boolean) => isNear && observer.post(FIGHT_MODE, true), null);

answerMain({
  cityBoss() {
    // A boss id of 0 gives null, as does a boss with no known position. `bossPoint` takes
    // precedence over the unit.
    const { bossId: onlyId, unit } = atkCityModel;
    const place = abyssModel.bossPoint ?? unit;
    return onlyId && place ? { x: place.x, y: place.y, onlyId } : null;
  },
  dragonId: () => bDragonModel.bossId,
});
answerBoss({ cityIsAttacked: () => !!(bDragonModel.bossId || atkCityModel.bossId) });
answerAssistant({
  // The bosses come one after the other, with pauses in which the city is quiet.
  cityAttackIsReady: () => atkCityModel.checkAtkCityOpen() && atkCityModel.attacks.bossId > 0,
  setCityAttackAuto: (isAuto) => atkCityModel.setAuto(isAuto),
  dragonIsReady: () => bDragonModel.checkBlackDragonOpen(),
  setDragonAuto: (isAuto) => bDragonModel.setAuto(isAuto),
  // The test of `bossId` matters when there is no boss: an id of 0 would otherwise equal a
  // `touchUnitId` of 0 and report a fight.
  fightsInCity: () =>
    [atkCityModel, bDragonModel].some(({ bossId }) => !!bossId && map.touch.touchUnitId === bossId),
});

linkModel.register(Module.cityBoss, { openView: AtkCityBossView });
linkModel.register(Module.cityAttack, {
  fun() {
    ui.closeAllModule();
    cityModel.gotoAtkCity();
  },
});
linkModel.register(Module.blackDragon, {
  fun: () => void ui.popup(DragonEnterView, { params: [LimitType.dragon] }),
});
