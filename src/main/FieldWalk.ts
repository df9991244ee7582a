/*
 * Fills a map with the player's hero, three companions and some monsters. `start` subscribes to
 * map and tap events; each ready map runs `enter`, which places the units and sets `follow`
 * looping to keep the companions near the player. A tapped unit makes the player walk up to it.
 */
import { FunctionVO, fightLoopMgr, observer } from '#pub';
import { config } from './core/config.ts';
import { MAP_READY } from './core/events.ts';
import { plays } from './core/plays.ts';
import { isArpg } from './core/playTypes.ts';
import { startPlainFight } from './PlainFight.ts';
import { Head, RoleTitlePart } from './scene/head/RoleTitlePart.ts';
import { PointType } from './scene/map/mapRow.ts';
import { MapUtil } from './scene/map/MapUtil.ts';
import { DirUtil } from './scene/move/DirUtil.ts';
import { MoveUtil } from './scene/move/MoveUtil.ts';
import { UNIT_TAPPED } from './scene/touch/MapTouchModel.ts';
import { Goddess } from './scene/unit/Goddess.ts';
import type { Role } from './scene/unit/Role.ts';
import { map, myPlayer } from './scene/world.ts';

/** Ids and names of those who come along. */
const GODDESSES = [
  [1, '绯羽'],
  [7, '霜璃'],
  [4, '雷音'],
] as const;
/**
 * Added to a companion's id to get her body: id 7 has body 207.
 */
const BODIES = 200;
const EACH_WAVE = 4;
const BOSS = 6;

/** Pixels from which a companion follows, and from which it jumps after its leader. */
const FAR = 170;
/**
 * Must stay above `FAR`, or companions would jump instead of walking.
 */
const LOST = 700;

/** A world to walk through while there are no battles: they will place the units themselves. */
export class FieldWalk {
  private goddesses: Goddess[] = [];

  start(): void {
    observer.on(MAP_READY, this.enter, this);
    observer.on(UNIT_TAPPED, this.approach, this);
    if (!plays.battle) startPlainFight();
    // A map may be there already, and then its event has passed.
    if (map.data.mapId >= 0) this.enter();
  }

  private enter(): void {
    // Emptied before the early return, so that `follow` no longer moves companions of the previous
    // map.
    this.goddesses = [];
    // There the server says who comes.
    if (isArpg()) return;
    const hero = map.units.createLeader();
    hero.setBornPoint(map.data.getPoints(PointType.leader)[0] ?? { x: 400, y: 400 });
    this.goddesses = GODDESSES.map(([id, name]) => {
      const goddess = Goddess.create(hero, id);
      goddess.roleInfo.name = name;
      goddess.roleInfo.avatarInfo.bodyResId = BODIES + id;
      goddess.updateInfo(goddess.roleInfo);
      goddess.showHeads([Head.hp, Head.name]);
      goddess.setBornPoint(DirUtil.getGodesBornPos(hero));
      map.units.addMapObj(goddess);
      return goddess;
    });
    // The wave and the parity of `x` choose the monster: wave 0 gives ids 1 or 2, wave 1 gives 3
    // or 4, and wave 2 gives 5 or, through the remainder, 1.
    for (let wave = 0; wave < 3; wave++) {
      for (const point of MapUtil.getMonsterPoints(wave, EACH_WAVE))
        this.addMonster(1 + ((wave * 2 + (point.x & 1)) % 5), point);
    }
    const boss = MapUtil.bossPoint(0);
    if (boss) this.addMonster(BOSS, boss);
    fightLoopMgr.loop(this.follow, this, 300);
  }

  private addMonster(id: number, point: { x: number; y: number }): void {
    const monsterCfg = config.monster?.get(id);
    // An id without a configuration places nothing.
    if (!monsterCfg) return;
    const monster = map.units.createMonster({ monsterCfg, info: { hp: 100, maxHp: 100 } });
    monster.showHeads(RoleTitlePart.Policy2);
    monster.setHpBarStyle(1);
    monster.setBornPoint(point);
    map.units.addMapObj(monster);
    monster.roam(true);
  }

  private follow(): void {
    if (!myPlayer) return;
    // A walking player is followed to where he is going, so companions set out early; a standing
    // one to where he is.
    const end = myPlayer.endPoint ?? myPlayer;
    for (const goddess of this.goddesses) {
      const distance = DirUtil.getDistance(goddess, myPlayer);
      // Measured from the player's present position, and checked first, so it applies even to a
      // companion on the move. Otherwise one who is walking finishes her path before she gets a
      // new one.
      if (distance > LOST) goddess.setBornPoint(DirUtil.getGodesBornPos(myPlayer));
      else if (!goddess.isMove && DirUtil.getDistance(goddess, end) > FAR) {
        goddess.search(MoveUtil.getGoddessFollowPoint(goddess, end, 2, myPlayer));
      }
    }
  }

  private approach(unit: Role): void {
    if (!myPlayer) return;
    // The distance grows with the unit's size: a margin of 40 gives 100.
    const place = MoveUtil.getTargetAroundPoint(myPlayer, unit, unit.margin + 60);
    // `myPlayer` is read anew when the function runs, and may be unset by then.
    myPlayer.search(place, new FunctionVO(() => myPlayer?.faceTo(unit)));
  }
}
