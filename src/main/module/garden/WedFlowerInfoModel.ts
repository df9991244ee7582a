import type { GardenLog } from '#protocol/garden';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { GARDEN_LOGS_CHANGED } from './events.ts';

/** What has happened in the player's garden. */
export class WedFlowerInfoModel extends BaseModel {
  logs: readonly GardenLog[] = [];

  n_11106({ logs }: Msg<11106>): void {
    this.logs = logs ?? [];
    observer.post(GARDEN_LOGS_CHANGED);
  }
}

export const wedFlowerInfoModel = new WedFlowerInfoModel();
