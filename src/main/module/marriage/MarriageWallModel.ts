/*
 * Holds the records of the latest message 8580, replacing the earlier ones, and announces them.
 */
import { observer } from '#pub';
import type { LoveRecord } from '#protocol/marriage';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { LOVE_RECORDS_ARRIVED } from './events.ts';

/** News of couples, and the declarations of singles. */
export class MarriageWallModel extends BaseModel {
  records: LoveRecord[] = [];

  n_8580({ records }: Msg<8580>): void {
    // A missing list becomes an empty one, stored before the event so that listeners read it.
    this.records = records ?? [];
    observer.post(LOVE_RECORDS_ARRIVED);
  }
}

export const marriageWallModel = new MarriageWallModel();
