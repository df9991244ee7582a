/*
 * Keeps the peerage and merits that the server reports, holds the state of the red dot and decides
 * when a rise is announced. Both messages end in `n_2301`, which posts the change at once but
 * leaves the announcement to `checkLevelUp`. That check runs when the merits currency changes or
 * in the next frame, and the first run uses up the remembered rise.
 */
import { Module } from '#core/jumps/modules';
import { loopMgr, netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CURRENCY_CHANGED, NEXT_DAY } from '#core/events';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { NOBILITY_RED_CHANGED, PEERAGE_CHANGED, PEERAGE_RAISED } from './events.ts';
import { type ChopRow, MERITS, peerageAt } from './tables.ts';

const NOBILITY_RED = 100;

const isUnlocked = (): boolean => ModuleOpenUtil.checkModuleOpenById(Module.nobility);

/** The player's peerage, which follows from his merits. */
export class NobilityModel extends BaseModel {
  peerage = 0;
  merits = 0;
  /** The highest peerage that the player has ever had. */
  hisPeerage = 0;
  lastReduceTime = 0;
  /** The peerage before the last message. */
  prvPeeage = 0;
  private isRed = false;
  private hasRecord = false;
  /** The peerage before a rise that hasn't been announced yet. */
  private raisedFrom: number | undefined;

  constructor() {
    super();
    observer.on(NEXT_DAY, () => isUnlocked() && netSender.c_2303(), this);
    observer.on(CURRENCY_CHANGED, (id: number) => id === MERITS && this.checkLevelUp(), this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(NOBILITY_RED, [NOBILITY_RED_CHANGED], () => this.isRed && isUnlocked());
  }

  n_2301({ peerage, merits, historyMaxPeerage, lastReduceTime }: Msg<2301>): void {
    // `peerage` starts at 0, so the first record lights the dot as well if the player has a
    // peerage. A fall to a lower one above 0 does the same.
    if (peerage > 0 && peerage !== this.peerage) this.setRedState(true);
    this.prvPeeage = this.peerage;
    // The first record only tells what the player already had, so it can't count as a rise.
    if (this.hasRecord && peerage > this.peerage) {
      // `??=` keeps the oldest level if several rises arrive before the check: from 3 to 4 and
      // then to 5, it stays 3.
      this.raisedFrom ??= this.prvPeeage;
      // Usually the change of the currency triggers the check, but its message may have arrived before this one.
      loopMgr.doNextFrame(this.checkLevelUp, this);
    }
    this.peerage = peerage;
    this.merits = merits;
    this.lastReduceTime = lastReduceTime;
    this.hisPeerage = historyMaxPeerage;
    this.hasRecord = true;
    observer.post(PEERAGE_CHANGED);
  }
  n_2302(record: Msg<2302>): void {
    this.n_2301(record);
  }

  private checkLevelUp(): void {
    const from = this.raisedFrom;
    if (from === undefined) return;
    // Cleared before the conditions are tested, so a rise that fails them is dropped and not tried
    // again later.
    this.raisedFrom = undefined;
    const before = this.rowOf(from);
    if (before && this.rowOf(from + 1) && this.merits >= before.need) observer.post(PEERAGE_RAISED);
  }

  setRedState(on: boolean): void {
    // Without a change nothing is posted, so callers can set the state on each redraw.
    if (on === this.isRed) return;
    this.isRed = on;
    observer.post(NOBILITY_RED_CHANGED);
  }

  rowOf(level: number): ChopRow | undefined {
    return config.chop?.getCfgByProp('level', level);
  }
  getPeerageByMerits(merits: number): ChopRow | undefined {
    return peerageAt(config.chop?.list ?? [], merits);
  }
  getFightTotal(): number {
    return PropUtil.getCombat(this.rowOf(this.peerage)?.prop);
  }
}

export const nobilityModel = new NobilityModel();
