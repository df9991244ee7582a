import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import { svrTmModel } from '#core/time/SvrTmModel';
import { type BoardCell, SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import type { BoardCfg } from './tables.ts';

/** The goods that a cell gives since the server has improved it. */
export interface CellGoods {
  readonly pos: number;
  readonly id: number;
  readonly count: number;
}
/** An adventure that waits on the board. */
export interface SpeedEvent {
  readonly id: number;
  /** On the server's clock. */
  readonly endTime: number;
  readonly progress: number;
}
export interface BoardContent extends ActivityContent {
  readonly accelerateCount?: number;
  readonly qualityPos?: readonly CellGoods[] | null;
  readonly timeStartTime?: number;
  readonly dayCnt?: number;
  readonly isCard?: boolean;
  readonly score?: number;
  readonly events?: readonly SpeedEvent[];
  /** What the spirit has found and the player hasn't claimed yet: 1 for items, 2 for cards. */
  readonly finds?: readonly number[];
}

const isSameList = (a: unknown, b: unknown): boolean =>
  Array.isArray(a) && Array.isArray(b) && JSON.stringify(a) === JSON.stringify(b);

/** The board of the speed turntable. Its rows are the cells. */
export class DataSpeedTurnTable extends DataActivity<ActivityNode<BoardCfg>> {
  /** Rolls that the player has, without those that he can make with items. */
  accelerateCount = 0;
  qualityPos: readonly CellGoods[] | undefined;
  lastqualityPos: readonly CellGoods[] | undefined;
  /** When the time accelerator was started. */
  timeStartTime = 0;
  isCard = false;
  events: readonly SpeedEvent[] = [];
  finds: readonly number[] = [];

  override updatePromotionInfo(content: BoardContent): void {
    const { accelerateCount = 0, qualityPos, timeStartTime = 0, dayCnt = 0, score = 0 } = content;
    Object.assign(this, { accelerateCount, qualityPos: qualityPos ?? undefined, timeStartTime });
    this.isCard = !!content.isCard;
    this.events = content.events ?? [];
    this.finds = content.finds ?? [];
    Object.assign(SpeedTurnCtrl.ins, { score, dayCnt, isCard: Number(this.isCard) });
  }

  /** The cells with their present goods; `isSame` if nothing has changed since the last call. */
  get speedTurnItem(): { isSame: boolean; itemArr: readonly BoardCell[] } {
    const itemArr = SpeedTurnCtrl.ins.speedTurnItem ?? [];
    const { qualityPos } = this;
    const isSame = isSameList(qualityPos, this.lastqualityPos);
    if (!isSame) {
      this.lastqualityPos = qualityPos;
      for (const { pos, id, count } of qualityPos ?? []) {
        const cell = itemArr[pos - 1];
        if (!cell) continue;
        const quality = cell.qualityList[cell.improveList.indexOf(count)];
        cell.rwd = { key: id, value: count, ...(quality !== undefined && { value1: quality }) };
        cell.itemId = Number(id);
      }
    }
    return { isSame, itemArr };
  }

  /** The time accelerator runs until the end of the day on which it was started. */
  get isTm(): boolean {
    return svrTmModel.passDay(this.timeStartTime) === 1;
  }
  /** The time accelerator has stopped, and its rolls can be claimed. */
  get isTmReady(): boolean {
    // Not simply `!isTm`: a client's clock that is behind puts the start into the future.
    return svrTmModel.passDay(this.timeStartTime) > 1;
  }
  /** A roll is possible. */
  get isRaw(): boolean {
    return this.accelerateCount > 0 || SpeedTurnCtrl.ins.getTearsNum() > 0;
  }
}
