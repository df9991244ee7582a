import type { FlowerHolder, GardenInfo } from '#protocol/garden';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { wedRoom } from '#module/house/WedRoomModel';
import { GARDEN_CHANGED } from './events.ts';

/** The garden of the house that is shown. */
export class WedFlowerModel extends BaseModel {
  /** The character who shows newcomers the garden. */
  readonly wedRoomNpcId = 91;
  isFlowerOpen = false;
  /** The flower that stands there, a row of `marriageFlower`; 0 for none. */
  state = 0;
  /** Server time at which that changes. */
  recordTime = 0;
  holderInfo: FlowerHolder | null = null;

  /** The friend whose house is visited; 0 for none. */
  get visitPlayerId(): number {
    return wedRoom.visitPlayerId;
  }

  show({ openFlower, state, recordTime, holderInfo }: GardenInfo): void {
    this.isFlowerOpen = openFlower === 1;
    Object.assign(this, { state, recordTime, holderInfo });
    observer.post(GARDEN_CHANGED);
  }
  /** On the way home: nothing is known of the own garden until the server tells. */
  setFlowerInfo(): void {
    Object.assign(this, { state: 0, recordTime: 0, holderInfo: null });
  }

  n_9102({ openFlower }: Msg<9102>): void {
    this.isFlowerOpen = openFlower === 1;
  }
}

export const wedFlowerModel = new WedFlowerModel();
