import type { HousePlayer } from '#protocol/house';
import { FunctionVO, loopMgr } from '#pub';
import { userModel } from '#core/player/UserModel';
import { PointType } from '#scene/map/mapRow';
import { MoveUtil } from '#scene/move/MoveUtil';
import { Player } from '#scene/unit/Player';
import { map } from '#scene/world';
import { wedRoom } from './WedRoomModel.ts';

const LIFE = 1000;
const PAUSE = 5000;

/** The others who are in the house: they stroll about where the player can see them. */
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
    const basicInfo = { id, onlyId: id, hp: LIFE, maxhp: LIFE };
    const unit = Player.create({ name, sex, basicInfo, avatarInfo: wedRoom.getOtherBodyRes(player) });
    const [born] = map.data.getPoints(PointType.leader);
    if (born) unit.setBornPoint(born);
    this.ids.add(id);
    map.units.addMapObj(unit);
  }
  private remove(id: number): void {
    this.ids.delete(id);
    this.moving.delete(id);
    map.units.getRole(id)?.destroy();
  }

  private wander(): void {
    loopMgr.clear(this.wander, this);
    for (const id of this.ids) {
      if (this.moving.has(id)) continue;
      const arrive = (): void => {
        this.moving.delete(id);
        loopMgr.once(this.wander, this, PAUSE);
      };
      const point = MoveUtil.getRectRandomPoint(map.scene.screenRect);
      this.moving.add(id);
      if (!map.units.getRole(id)?.search(point, new FunctionVO(arrive, this), true)) arrive();
    }
  }

  clear(): void {
    for (const id of this.ids) this.remove(id);
    this.forget();
  }
  /** The map has taken its units with it: the next one may have others by the same ids. */
  forget(): void {
    loopMgr.clearAll(this);
    this.ids.clear();
    this.moving.clear();
  }
}
