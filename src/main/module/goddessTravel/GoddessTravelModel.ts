import { fill, lanTxt, observer } from '#pub';
import type { TravelExplorer, TravelJourney, TravelLog } from '#protocol/goddessTravel';
import type { BonusData } from '#protocol/item';
import type { Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED } from '#core/events';
import { Module } from '#core/jumps/modules';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { wedFlowerModel } from '#module/garden/WedFlowerModel';
import { GODDESS_ADDED, GODDESS_CHANGED, GODDESSES_RECEIVED } from '#module/goddess/events';
import { answerGoddess } from '#module/goddess/goddessAsks';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { wedTaskModel } from '#module/houseTasks/WedTaskModel';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import { manorModel } from '#module/manor/ManorModel';
import { TRAVEL_LOG_CHANGED, TRAVEL_RED, TRAVELS_CHANGED } from './events.ts';
import { NO_BONUS } from './journeys.ts';
import { type GoddessTravelLevelRow, type GoddessTravelRow, type TravelBonus } from './tables.ts';
import { colourOf } from './texts.ts';

/** The kind of the small tip on the main screen that tells of rewards to claim. */
export const INCOME_TIP = 26;

/** The goddesses' journeys to secret realms, and what they have brought back. */
export class GoddessTravelModel extends BaseModel {
  journeys: readonly TravelJourney[] = [];
  /** The rewards that goddesses have brought back and the player hasn't claimed yet. */
  income: readonly BonusData[] = [];
  /** The log of finished journeys, the newest first; `undefined` until the server has sent it. */
  logs: readonly TravelLog[] | undefined;
  private explorers = new Map<number, TravelExplorer>();

  override bindRedCheck(): void {
    const roster = [GODDESSES_RECEIVED, GODDESS_ADDED, GODDESS_CHANGED, TRAVELS_CHANGED, CONDITIONS_CHANGED];
    const isOpen = (): boolean => ModuleOpenUtil.checkModuleOpenById(Module.goddessTravel);
    redMgr.bindCheck(TRAVEL_RED.module, [TRAVEL_RED.income, TRAVEL_RED.send, TRAVEL_RED.level]);
    redMgr.bindCheck(TRAVEL_RED.income, [TRAVELS_CHANGED], () => this.income.length > 0);
    redMgr.bindCheck(
      TRAVEL_RED.send,
      [...roster, CURRENCY_CHANGED],
      (realmId?: number) =>
        isOpen() && this.realms.some((realm) => (!realmId || realm.id === realmId) && this.canSend(realm)),
    );
    redMgr.bindCheck(
      TRAVEL_RED.level,
      roster,
      (id?: number) =>
        isOpen() && (id ? [id] : goddessModel.allActGodIds).some((goddessId) => this.canRaise(goddessId)),
    );
  }

  // ---- realms ----

  get realms(): readonly GoddessTravelRow[] {
    return config.goddessTravel?.list ?? [];
  }
  journeyTo(realmId: number): TravelJourney | undefined {
    return this.journeys.find((journey) => journey.realmId === realmId);
  }
  /** A realm is open as soon as one of the player's goddesses is able to go there, even if she has no time now. */
  isOpen(realm: GoddessTravelRow): boolean {
    return goddessModel.allActGodIds.some((id) => this.isAble(id, realm));
  }
  /** Whether only power is missing for a realm that isn't open. */
  hasLevelFor({ level }: GoddessTravelRow): boolean {
    return goddessModel.allActGodIds.some((id) => this.explorerOf(id).level >= level);
  }
  private isAble(goddessId: number, { level, power }: GoddessTravelRow): boolean {
    return this.explorerOf(goddessId).level >= level && this.powerOf(goddessId) >= power;
  }
  /** The goddesses who are able to go there: free ones first, then by exploration level and power. */
  candidatesFor(realm: GoddessTravelRow): GoddessRow[] {
    const rank = ({ id }: GoddessRow): number =>
      (this.errandOf(id) ? 0 : 1e12) + this.explorerOf(id).level * 1e10 + this.powerOf(id);
    return goddessModel.actGodDess
      .filter(({ id }) => this.isAble(id, realm))
      .sort((one, two) => rank(two) - rank(one));
  }
  private canSend(realm: GoddessTravelRow): boolean {
    const isFree = (id: number): boolean => this.isAble(id, realm) && !this.errandOf(id);
    return (
      !this.journeyTo(realm.id) &&
      goddessModel.allActGodIds.some(isFree) &&
      ComUtil.checkItemIsEnough(realm.cost, false)
    );
  }

  // ---- goddesses ----

  powerOf(goddessId: number): number {
    return Number(goddessModel.getGoddessByID(goddessId)?.info?.power ?? 0);
  }
  explorerOf(goddessId: number): TravelExplorer {
    return this.explorers.get(goddessId) ?? { goddessId, level: 1, hours: 0 };
  }
  levelOf(goddessId: number): GoddessTravelLevelRow | undefined {
    return config.goddessTravelLevel.get(this.explorerOf(goddessId).level);
  }
  /** The bonus of the goddess's exploration level. The id 0 stands for no goddess, and gives no bonus. */
  bonusOf(goddessId: number): TravelBonus {
    return this.levelOf(goddessId) ?? NO_BONUS;
  }
  nextLevelOf(goddessId: number): GoddessTravelLevelRow | undefined {
    return config.goddessTravelLevel.get(this.explorerOf(goddessId).level + 1);
  }
  canRaise(goddessId: number): boolean {
    const next = this.nextLevelOf(goddessId);
    return !!next && this.explorerOf(goddessId).hours >= next.hours && this.powerOf(goddessId) >= next.power;
  }
  /** A word for what keeps a goddess from a journey, or an empty text. Goddesses in the hero's team can travel. */
  errandOf(goddessId: number): string {
    if (this.journeys.some((journey) => journey.goddessId === goddessId)) return lanTxt.goddessTravelAway;
    if (manorModel.getGoddessOn(goddessId)) return lanTxt.goddessTravelInManor;
    if (wedTaskModel.hasTravelGodIds.includes(goddessId)) return lanTxt.goddessTravelOnTask;
    if (wedFlowerModel.getOtherGodInfo().includes(goddessId)) return lanTxt.goddessTravelInGarden;
    return '';
  }

  // ---- messages ----

  n_11707({ journeys, explorers, income }: Msg<11707>): void {
    this.journeys = journeys ?? [];
    this.explorers = new Map(explorers?.map((explorer) => [explorer.goddessId, explorer]));
    this.income = income ?? [];
    // Drops the log, so that it is requested again when it opens: it lacks the journeys that are over now.
    this.logs = undefined;
    this.showTip();
    observer.post(TRAVELS_CHANGED);
  }
  n_11709({ journey }: Msg<11709>): void {
    if (!journey) return;
    this.journeys = [...this.journeys.filter(({ realmId }) => realmId !== journey.realmId), journey];
    observer.post(TRAVELS_CHANGED);
  }
  n_11713({ rewards }: Msg<11713>): void {
    this.income = [];
    this.showTip();
    msgModel.showModuleRwdTipsView(rewards);
    observer.post(TRAVELS_CHANGED);
  }
  n_11715({ logs }: Msg<11715>): void {
    this.logs = logs ?? [];
    observer.post(TRAVEL_LOG_CHANGED);
  }
  n_11717({ explorer }: Msg<11717>): void {
    if (!explorer) return;
    this.explorers.set(explorer.goddessId, explorer);
    const goddess = config.goddess.get(explorer.goddessId);
    if (goddess) ui.showMsg(fill(lanTxt.k_511, goddess.name, explorer.level, colourOf(goddess)));
    observer.post(TRAVELS_CHANGED);
  }
  private showTip(): void {
    observer.post(this.income.length ? LITTLE_TIP_ADD : LITTLE_TIP_REMOVE, INCOME_TIP);
  }
}

export const goddessTravelModel = new GoddessTravelModel();

answerGoddess({
  journeyEnd: (goddessId) =>
    goddessTravelModel.journeys.find((journey) => journey.goddessId === goddessId)?.endTime ?? 0,
});
