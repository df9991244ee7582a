/*
 * Keeps the revenge data of each kind of play, sends the revenge requests, and opens the notices
 * and results that the server's messages call for. n_3450 replaces the current list and also
 * merges it into a cache, so a kind that a newer message leaves out is missing from getRevengeData
 * but still found by getCacheData. A robbery is held in one field until the player is free, and
 * showRobbery tries again with the clock ticks until then.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer, request, StringUtil } from '#pub';
import type { RevengeData } from '#protocol/pvp';
import type { Msg } from '#protocol/wire';
import { RevengeTipsView, type RobNotice } from '#common/notices/RevengeTipsView';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CLOCK_TICK } from '#core/events';
import { mainAsks } from '#core/mainScreen/asks';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { showDuelResult } from '#battle/result/duelResult';
import { REVENGE_CHANGED, REVENGE_INVITED } from './events.ts';
import { isFreeToDuel } from './mayDuel.ts';

/** The players who have beaten and robbed this player, by the kind of play. */
export class RevengeModel extends BaseModel {
  /** The modules of the kinds. Messages name a kind by its index in this list. */
  readonly btnList: readonly number[] = [Module.encounter, Module.worldBoss, Module.escort];
  /**
   * An index into btnList, like the kinds in messages. At the initial -1, btnList yields undefined
   * instead of a module id.
   */
  curShowType = -1;
  private kinds: readonly RevengeData[] = [];
  /** The last record of each kind, also of kinds that newer messages leave out. */
  private readonly lastKnown = new Map<number, RevengeData>();
  /** The last robbery. */
  private robbery: RobNotice | undefined;

  getRevengeData(index: number): RevengeData | undefined {
    return this.kinds.find(({ kind }) => kind === index);
  }
  getCacheData(index: number): RevengeData | undefined {
    return this.lastKnown.get(index);
  }
  getCurTypeNmae(): string {
    return config.revengeKind.get(this.btnList[this.curShowType])?.name ?? '';
  }
  rvgStr({
    assistCount,
    inventCount,
    revengeCount,
  }: RevengeData): Record<'xzStr' | 'yqStr' | 'fcStr', string> {
    return {
      xzStr: StringUtil.substitute(lanTxt.pvpAssistsLeft, assistCount),
      yqStr: StringUtil.substitute(lanTxt.pvpInvitationsLeft, inventCount),
      fcStr: StringUtil.substitute(lanTxt.pvpRevengesLeft, revengeCount),
    };
  }

  reqRevenge(kind: number, enemyId: number, time: number, potions: number): void {
    request(1206).c_3453(kind, enemyId, time, potions);
  }
  reqAssistRevenge(kind: number, invitationId: number, enemyId: number, time: number, potions: number): void {
    request(1206).c_3454(kind, invitationId, enemyId, time, potions);
  }

  n_3450({ kinds }: Msg<3450>): void {
    this.kinds = kinds ?? [];
    for (const data of this.kinds) this.lastKnown.set(data.kind, data);
    observer.post(REVENGE_CHANGED);
  }
  n_3451({ type, name, robEquip }: Msg<3451>): void {
    // A type past the end of btnList yields undefined and is dropped: with three entries, type 2
    // is the last one that passes. Robberies are also dropped, not kept for later, while the
    // revenge module is closed.
    if (!ModuleOpenUtil.checkModuleOpenById(Module.revenge) || !this.btnList[type]) return;
    // There is room for one robbery only. A newer one replaces one that is still waiting, and the
    // notice then shows the newer.
    this.robbery = { type: type as RobNotice['type'], name, robEquip };
    this.showRobbery();
  }
  /** Shows the notice of a robbery, but not during a fight or a guide, nor above another screen. */
  private showRobbery(): void {
    const isFree = isFreeToDuel() && ui.isAllPnlClose() && !mainAsks.isGuiding();
    if (!isFree) return observer.on(CLOCK_TICK, this.showRobbery, this);
    // The listener has to go before the popup opens. If it stayed, later ticks would show the same
    // notice again whenever the player is free.
    observer.off(CLOCK_TICK, this.showRobbery, this);
    ui.popup(RevengeTipsView, { params: [this.robbery!] });
  }
  n_3456(result: Msg<3456>): void {
    showDuelResult(Play.revenge, result, { name: result.name });
  }
  n_3458({ kind, enemyId, time, invitationId }: Msg<3458>): void {
    openNamed('RevengeAlertView', { params: [kind, enemyId, time, invitationId] });
  }
  n_3462(): void {
    observer.post(REVENGE_INVITED);
  }
}

export const revengeModel = new RevengeModel();
