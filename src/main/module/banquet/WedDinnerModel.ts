import type { BanquetGuest, BanquetKeeper, DishCount } from '#protocol/banquet';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { formula } from '#core/tables/Formula';
import { HouseStyle, wedRoom } from '#module/house/WedRoomModel';
import { BANQUET_CHANGED } from './events.ts';

/** The banquet in the house that is shown. */
export class WedDinnerModel extends BaseModel {
  /** Whose house it is. */
  dinnerPlayerId = 0;
  banquetLv = 0;
  /** 1 while it runs. */
  isInBanquet = 0;
  /** Server time. */
  endTime = 0;
  dishing: readonly DishCount[] = [];
  inviteIds: readonly BanquetGuest[] = [];
  housekeeper: readonly BanquetKeeper[] = [];

  /** What all housekeepers of the own house add: 1 seconds off its tasks, 2 money and 3 experience of banquets. */
  getTotalExp(kind: number): number {
    return wedRoom.actFurniture.reduce((sum, id) => {
      const row = config.marriageHome.get(id);
      if (row?.style !== HouseStyle.keeper || row.buffType !== kind) return sum;
      const FURNITURE_LV = wedRoom.getFurnInfo(id)?.level ?? 0;
      return sum + formula.run(row.buffReward ?? 0, { FURNITURE_LV });
    }, 0);
  }

  n_9156({ playerId, banquetLv, isInBanquet, endTime, dish, invites, housekeeper }: Msg<9156>): void {
    this.dinnerPlayerId = playerId;
    Object.assign(this, { banquetLv, isInBanquet, endTime });
    this.dishing = dish ?? [];
    this.inviteIds = invites ?? [];
    this.housekeeper = housekeeper ?? [];
    observer.post(BANQUET_CHANGED);
  }
}

export const wedDinnerModel = new WedDinnerModel();
