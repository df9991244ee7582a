import { FunctionVO, request } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { type MapPoint, PointType } from '#scene/map/mapRow';
import { MapUtil } from '#scene/map/MapUtil';
import { myPlayer } from '#scene/world';

/** Plays that the hero leaves through a door. All others end by themselves, and a quest mustn't cut them short. */
const WITH_DOOR: readonly number[] = [Play.novice, Play.city];

/** The door that leads from a map to the stage. */
export class DoorModel extends BaseModel {
  getDoorPoint(): MapPoint | undefined {
    return myPlayer ? MapUtil.nearest(PointType.doors, myPlayer) : undefined;
  }

  /** Walks the hero through the door to the stage. If no way leads to a door, he gets there at once. */
  gotoDoor(): void {
    if (!WITH_DOOR.includes(userModel.playsType)) return;
    if (!myPlayer?.search(this.getDoorPoint(), FunctionVO.create(this.enter, this))) this.enter();
  }
  private enter(): void {
    request(1052).c_1051(Play.stage);
  }
}

export const doorModel = new DoorModel();
