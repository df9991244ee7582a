import { FunctionVO, loopMgr, observer, request } from '#pub';
import { HateEffectMgr } from '#common/battle/HateEffectMgr';
import { MAP_READY } from '#core/events';
import { ABYSS_ENTERED } from '#module/abyssBoss/events';
import { userModel } from '#core/player/UserModel';
import { PointType } from '#scene/map/mapRow';
import type { Spot } from '#scene/move/DirUtil';
import type { Player } from '#scene/unit/Player';
import { MoveUtil } from '#scene/move/MoveUtil';
import { map, myPlayer } from '#scene/world';
import { mainAsks } from '#core/mainScreen/asks';
import { limitedEntries, LimitType } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';
import { ui } from '#core/views/UIMgr';

/** The scene needs a moment before the hero can walk on a new map. */
const SCENE_READY_MS = 100;
/** The hero stops at this distance from the enemy. */
const DISTANCE = { least: 160, most: 328 } as const;

/** Leads the hero to an enemy in the main city, from wherever he is, and lets him fight it there. */
export class CityWalk {
  /** The walk that begins once the city's map is there. */
  private pendingWalk: ((hero: Player) => void) | null = null;

  constructor() {
    for (const event of [MAP_READY, ABYSS_ENTERED]) observer.on(event, this.mapReady, this);
  }

  gotoAtkCity(): void {
    this.goto((hero) => {
      const boss = mainAsks.cityBoss();
      if (boss) walkToFight(hero, boss, () => boss.onlyId);
    });
  }
  gotoDragon(): void {
    this.goto((hero) => {
      const [place] = map.data.getPoints(PointType.bosses);
      if (place) walkToFight(hero, place, mainAsks.dragonId);
    });
  }

  private goto(walk: (hero: Player) => void): void {
    this.pendingWalk = walk;
    if (userModel.playsType === Play.city) this.gotoPoint();
    else request(1052).c_1051(Play.city);
  }

  private mapReady(): void {
    HateEffectMgr.recoverAll();
    if (this.pendingWalk) loopMgr.once(this.gotoPoint, this, SCENE_READY_MS);
  }

  private gotoPoint(): void {
    const { pendingWalk } = this;
    this.pendingWalk = null;
    if (!pendingWalk || !myPlayer || myPlayer.isDead || userModel.playsType !== Play.city) return;
    // The hero would turn back to the enemy that he is fighting now.
    map.touch.touchUnitId = 0;
    pendingWalk(myPlayer);
  }
}

/** The enemy's id is asked for on arrival: it may have come, or gone, while the hero was walking. */
function walkToFight(hero: Player, enemy: Spot, enemyId: () => number): void {
  const tiles = MoveUtil.getPointArenaPoints(enemy, DISTANCE.least, DISTANCE.most);
  const tile = tiles[Math.floor(Math.random() * tiles.length)];
  hero.search(tile?.getPositionInView() ?? enemy, new FunctionVO(() => (map.touch.touchUnitId = enemyId())));
}

export const cityWalk = new CityWalk();
limitedEntries.add(LimitType.cityAttack, () => {
  ui.closeAllModule();
  cityWalk.gotoAtkCity();
});
