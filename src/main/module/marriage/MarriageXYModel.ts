import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { redMgr } from '#core/red/RedMgr';
import { REGARD_CHANGED } from './events.ts';

export const REGARD_RED = 367;

/** The daily gift for couples. */
export class MarriageXYModel extends BaseModel {
  /** The state of today's gift: 0 to be claimed, 1 claimed, -1 without a partner. */
  rec = -1;

  override bindRedCheck(): void {
    redMgr.bindCheck(REGARD_RED, [REGARD_CHANGED], () => this.rec === 0);
  }

  n_8574({ rec }: Msg<8574>): void {
    this.rec = rec;
    observer.post(REGARD_CHANGED);
  }
}

export const marriageXYModel = new MarriageXYModel();
