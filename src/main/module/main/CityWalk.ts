import { FunctionVO, loopMgr, observer, request } from '#pub';
import { HateEffectMgr } from '#common/battle/HateEffectMgr';
import { MAP_READY } from '#core/events';
import { ABYSS_ENTERED } from '#module/abyssBoss/events';
import { userModel } from '#core/player/UserModel';
import { PointType } from '#scene/map/mapRow';
import type { Player } from '#scene/unit/Player';
import { MoveUtil } from '#scene/move/MoveUtil';
import { map, myPlayer } from '#scene/world';
import { mainAsks } from '#core/mainScreen/asks';
import { limitedEntries } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';

const CITY_ATTACK = 5;
/** The scene needs a moment after its map is there. */
const SETTLE = 100;
/** So far from the enemy the hero comes to stand. */
const RING = { inner: 160, outer: 328 } as const;

/** Leads the hero to an enemy who attacks the main city, from wherever he is. */
export class CityWalk {
  /** The walk that begins once the city is there. */
  private wanted: ((hero: Player) => void) | null = null;

  constructor() {
    for (const event of [MAP_READY, ABYSS_ENTERED]) observer.on(event, this.mapReady, this);
  }

  gotoAtkCity(): void {
    this.goto(toAttacker);
  }
  gotoDragon(): void {
    this.goto((hero) => void hero.search(map.data.getPoints(PointType.bosses)[0]));
  }

  private goto(walk: (hero: Player) => void): void {
    this.wanted = walk;
    if (userModel.playsType === Play.city) this.gotoPoint();
    else request(1052).c_1051(Play.city);
  }

  private mapReady(): void {
    HateEffectMgr.recoverAll();
    if (this.wanted) loopMgr.once(this.gotoPoint, this, SETTLE);
  }

  private gotoPoint(): void {
    const { wanted } = this;
    this.wanted = null;
    if (!wanted || !myPlayer || myPlayer.isDead || userModel.playsType !== Play.city) return;
    // Whom the hero fights just now would draw him back.
    map.touch.touchUnitId = 0;
    wanted(myPlayer);
  }
}

function toAttacker(hero: Player): void {
  const boss = mainAsks.cityBoss();
  if (!boss) return;
  const tiles = MoveUtil.getPointArenaPoints(boss, RING.inner, RING.outer);
  const tile = tiles[Math.floor(Math.random() * tiles.length)];
  hero.search(tile?.getPositionInView() ?? boss, new FunctionVO(() => (map.touch.touchUnitId = boss.onlyId)));
}

export const cityWalk = new CityWalk();
limitedEntries.add(CITY_ATTACK, () => cityWalk.gotoAtkCity());
