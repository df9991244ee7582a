import { lanTxt, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ITEMS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { ComUtil } from '#core/util/ComUtil';

export interface ReachGiftRow extends Row {
  /** The set to which the gift belongs. */
  readonly group: number;
  /** The kind of progress that counts: 1 stage, 2 rune levels, 6 the goddesses' power. */
  readonly type: number;
  /** The value that the player must reach. */
  readonly param: number;
  /** The price in diamonds; missing for a free gift. */
  readonly cost?: readonly Pair[];
  readonly reward: readonly Pair[];
}
declare module '#core/tables/config' {
  interface ConfigRows {
    reachGift: ReachGiftRow;
  }
}

export const REACH_CHANGED = 698;
/** Parameters: a set and a tab. Without a tab only free gifts count, for the buttons that open the screen. */
export const REACH_RED = 258;
export const ReachState = { missed: 0, met: 1, claimed: 2 } as const;

export const isPriced = ({ cost }: ReachGiftRow): boolean => !!cost?.length;

/** Gifts for reaching goals. Some are free, others can be bought once the goal is reached. */
export class ReachModel extends BaseModel {
  private progress = new Map<number, number>();
  private claimed = new Set<number>();

  override bindRedCheck(): void {
    const canGet = ({ id, cost }: ReachGiftRow): boolean =>
      this.getStateMap(id) === ReachState.met && (!cost?.length || ComUtil.checkItemIsEnough(cost, false));
    redMgr.bindCheck(
      REACH_RED,
      [REACH_CHANGED, [ITEMS_CHANGED, 'reachGift.cost']],
      (set: number, tab = 0) => this.getCfgArrByType(set)[tab]?.some(canGet) ?? false,
    );
  }

  n_10102({ progress, claimed }: Msg<10102>): void {
    this.progress = new Map(progress?.map(({ type, value }) => [type, value]));
    this.claimed = new Set(claimed);
    observer.post(REACH_CHANGED);
  }

  /** The free gifts of a set, and those with a price. In both lists claimed gifts come last. */
  getCfgArrByType(set: number): ReachGiftRow[][] {
    const place = ({ id }: ReachGiftRow): number => Number(this.claimed.has(id));
    const rows = (config.reachGift?.list ?? []).filter(({ group }) => group === set);
    rows.sort((a, b) => place(a) - place(b));
    return [rows.filter((row) => !isPriced(row)), rows.filter(isPriced)];
  }
  getStateMap(id: number): number {
    if (this.claimed.has(id)) return ReachState.claimed;
    const row = config.reachGift?.get(id);
    return row && this.getProMap(row.type) >= row.param ? ReachState.met : ReachState.missed;
  }
  getProMap(type: number): number {
    return this.progress.get(type) ?? 0;
  }
  getreachDes(type: number): string {
    return { 1: lanTxt.reachStage, 2: lanTxt.reachRunes, 6: lanTxt.reachGoddesses }[type] ?? '';
  }
}

export const reachModel = new ReachModel();
