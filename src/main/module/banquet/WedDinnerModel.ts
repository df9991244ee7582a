import type { BanquetGuest, BanquetKeeper, DishCount } from '#protocol/banquet';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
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
