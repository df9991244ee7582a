/*
 * Keeps the units on the map in line with the list of players in the house, leaving out the player
 * himself. show removes those who left, adds those who are new and sends idle ones walking; wander
 * then keeps itself going through a timer after each arrival. Two sets carry the state: who is
 * here, and who is on the way.
 */
import type { HousePlayer } from '#protocol/house';
import { FunctionVO, loopMgr } from '#pub';
import { userModel } from '#core/player/UserModel';
import { PointType } from '#scene/map/mapRow';
import { MoveUtil } from '#scene/move/MoveUtil';
import { Player } from '#scene/unit/Player';
import { map } from '#scene/world';
import { wedRoom } from './WedRoomModel.ts';

const HIT_POINTS = 1000;
const PAUSE_MS = 5000;

/** The other players in the house. They walk about within the screen. */
export class Visitors {
  private readonly ids = new Set<number>();
  private readonly moving = new Set<number>();

  show(players: readonly HousePlayer[]): void {
    const others = players.filter(({ id }) => id !== userModel.playerid);
    for (const id of this.ids) if (!others.some((player) => player.id === id)) this.remove(id);
    for (const player of others) if (!this.ids.has(player.id)) this.add(player);
    this.wander();
  }
  private add(player: HousePlayer): void {
    const { id, name, sex } = player;
    // The player's id doubles as the unit's onlyId, so that getRole(id) finds the unit later.
    const basicInfo = { id, onlyId: id, hp: HIT_POINTS, maxhp: HIT_POINTS };
    const unit = Player.create({ name, sex, basicInfo, avatarInfo: wedRoom.getOtherBodyRes(player) });
    const [born] = map.data.getPoints(PointType.leader);
    if (born) unit.setBornPoint(born);
    this.ids.add(id);
    map.units.addMapObj(unit);
  }
  private remove(id: number): void {
    this.ids.delete(id);
    // If the id stayed in this set, a visitor who came back would be skipped by wander.
    this.moving.delete(id);
    map.units.getRole(id)?.destroy();
  }

  private wander(): void {
    // Drops a pending call, since this run already serves everyone who is idle.
    loopMgr.clear(this.wander, this);
    for (const id of this.ids) {
      if (this.moving.has(id)) continue;
      const arrive = (): void => {
        this.moving.delete(id);
        loopMgr.once(this.wander, this, PAUSE_MS);
      };
      const point = MoveUtil.getRectRandomPoint(map.scene.screenRect);
      this.moving.add(id);
      // With no unit or no path, arrive runs at once. The visitor is idle again and gets a new
      // random point after the 5000 ms pause.
      if (!map.units.getRole(id)?.search(point, new FunctionVO(arrive, this), true)) arrive();
    }
  }

  clear(): void {
    for (const id of this.ids) this.remove(id);
    this.forget();
  }
  /** Forgets the visitors without removing units: the old map's are gone, and the new map may use the same ids. */
  forget(): void {
    loopMgr.clearAll(this);
    this.ids.clear();
    this.moving.clear();
  }
}
