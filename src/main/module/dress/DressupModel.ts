import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { DRESS_UP_CHANGED } from './events.ts';
import { type DressUpRow, DressUpType } from './tables.ts';

export { DressUpType };
export type { DressUpRow };

/** An entry can be activated; with a type as parameter, an entry of that type. */
export const DRESS_UP_RED = 183;
/** The head that every player has. The server's number for it is 0. */
export const FIRST_HEAD = 1;

export interface DressUpEntry {
  readonly cfg: DressUpRow;
  /** Whether the player may wear the entry. */
  readonly isAct: boolean;
  /** Whether the player can pay for the activation. */
  readonly isBo: boolean;
}

/** The player's heads, head frames and chat frames; he wears one of each. */
export class DressupModel extends BaseModel {
  head = FIRST_HEAD;
  headFrame = 0;
  chatFrame = 0;
  /** The active entries, with the server time at which each ends; 0 for those that last. */
  private endTimes = new Map<number, number>();

  override bindRedCheck(): void {
    const triggers = [DRESS_UP_CHANGED, CONDITIONS_CHANGED, [ITEMS_CHANGED, 'dressUp.cost']] as const;
    redMgr.bindCheck(DRESS_UP_RED, triggers, this.checkRed, this);
  }
  private checkRed(type?: number): boolean {
    const types = type ? [type] : Object.values(DressUpType);
    return (
      ModuleOpenUtil.checkModuleOpenById(Module.dressUp) &&
      types.some((one) => this.getDressUpArrByType(one).some(canActivate))
    );
  }

  n_8201({ infos, head, headFrame, chatFrame }: Msg<8201>): void {
    this.endTimes = new Map(infos?.map(({ id, endTime }) => [id, endTime]));
    this.head = head || FIRST_HEAD;
    this.headFrame = headFrame;
    this.chatFrame = chatFrame;
    observer.post(DRESS_UP_CHANGED);
  }

  /** All entries of a type in the order of the table. They never change places. */
  getDressUpArrByType(type: number): DressUpEntry[] {
    return this.rowsOf(type).map((cfg) => ({
      cfg,
      isAct: this.endTimes.has(cfg.id),
      isBo: ComUtil.checkItemIsEnough(cfg.cost?.[0], false),
    }));
  }
  private rowsOf(type: number): DressUpRow[] {
    return config.dressUp.list.filter((row) => row.type === type);
  }

  /** The index of the entry that a tab selects first: one that can be activated, else the worn one. */
  getId(type: number): number {
    const entries = this.getDressUpArrByType(type);
    const first = entries.find(canActivate) ?? entries.find(({ cfg }) => this.isWorn(cfg));
    return first ? entries.indexOf(first) : 0;
  }
  isWorn({ id, type }: DressUpRow): boolean {
    return id === [this.head, this.headFrame, this.chatFrame][type - 1];
  }
  /** The server time at which an entry ends. */
  getTimeId(id: number): number {
    return this.endTimes.get(id) ?? 0;
  }

  // ---- by the item that activates an entry ----

  getDressUpCfgById(itemId: number): DressUpRow | undefined {
    return config.dressUp.getCfgByProp('itemId', itemId);
  }
  isDressUpAct(itemId: number): boolean {
    const row = this.getDressUpCfgById(itemId);
    return !!row && this.endTimes.has(row.id);
  }
  /** The index of the item's entry among the entries of its type. */
  getIndexById(itemId: number): number {
    const row = this.getDressUpCfgById(itemId);
    return row ? this.rowsOf(row.type).indexOf(row) : 0;
  }
}

export const canActivate = ({ isAct, isBo }: DressUpEntry): boolean => isBo && !isAct;

export const dressupModel = new DressupModel();
