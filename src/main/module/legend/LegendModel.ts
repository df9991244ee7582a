import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { EquipBoxInfo, PlayerEquipInfo } from '#protocol/equip';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import {
  CLIENT_READY,
  CONDITIONS_CHANGED,
  EQUIP_CHANGED,
  ITEMS_CHANGED,
  LEVEL_CHANGED,
  LIFE_STAGE_CHANGED,
} from '#core/events';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { stageOf } from '#core/player/levelText';
import { answerCompose } from '#module/compose/composeAsks';
import { WEAR_MARKS_CHANGED } from '#module/role/events';
import { answerRole } from '#module/role/roleAsks';
import { roleModel } from '#module/role/RoleModel';
import { COMPOSE_MARKS_CHANGED, EQUIP_RESOLVED, LEGEND_CHANGED, LEGEND_FORGED } from './events.ts';
import { costOf, isForgeableRed, type Piece, rowOf, type Slot, type Slots, upgradeOf } from './slots.ts';
import { ESSENCES, Quality } from './tables.ts';

/** Red keys. `orange` and `red` take whether it is the red set and a part as parameters, `resolve` a quality. */
export const LEGEND_RED = {
  orange: 85,
  red: 86,
  hub: 87,
  suits: 388,
  compose: 40_501,
  resolve: 40_502,
} as const;
/** The red keys of the hub's other pages: saint cloth and holy grace. */
const OTHER_REDS = [180, 98];

/** Before the first job stage, pieces to compose are offered in bands of ten levels, from 30 to the band of 70. */
const COMPOSE = { from: 30, lastBand: 70, band: 10 };

/** Equipment ids by wear level, in ascending order, and by part. */
type IdsByLevel = Record<number, Record<number, number>>;

const canPay = (id: number): boolean => ComUtil.checkItemIsEnough(config.equip.get(id)?.worth, false);
const isReached = (piece: Piece): boolean => userModel.totalLvl >= equipModel.getWearLvl(rowOf(piece));
const qualityOf = (worn?: PlayerEquipInfo): number => config.equip.get(worn?.equipId)?.quality ?? 0;

/** Which orange and which red piece each part should get next, and whether that deserves a dot. */
export class LegendModel extends BaseModel {
  readonly _orangeEquips: Slots = new Map();
  readonly _redEquips: Slots = new Map();
  private _legendIds: Record<number, IdsByLevel> = {};
  private _alreadyGetRedPos: readonly number[] = [];
  private _minLv = 0;
  /** The wear levels that have a piece worth composing. */
  readonly _orangeLvlReds = new Set<number>();
  private readonly _orangeItemIdReds = new Set<number>();
  private _resloveRed = false;

  constructor() {
    super();
    answerRole({ updateResloveRed: () => this.updateResloveRed() });
    answerCompose({
      // A red key is only checked while a control shows it, so the marks may be stale.
      getEquipRedById: (id) => this.markComposables() && this.getEquipRedById(id),
    });
    observer.on(CLIENT_READY, () => this.begin(this._alreadyGetRedPos), this);
    for (const event of [EQUIP_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED])
      observer.on(event, this.updateLegend, this);
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
  }

  override bindRedCheck(): void {
    const { orange, red, hub, suits, compose, resolve } = LEGEND_RED;
    const changes = [LEGEND_CHANGED, CONDITIONS_CHANGED];
    const ofSet = (moduleId: number, slots: Slots, isRedSet: boolean) => (_?: boolean, pos?: number) =>
      ModuleOpenUtil.checkModuleOpenById(moduleId) && this.updateLegensRed(slots, isRedSet, pos);
    redMgr.bindCheck(orange, changes, ofSet(Module.forge, this._orangeEquips, false));
    redMgr.bindCheck(red, changes, ofSet(Module.redForge, this._redEquips, true));
    redMgr.bindCheck(compose, [...changes, WEAR_MARKS_CHANGED], this.orangeEqpComposeRed, this);
    redMgr.bindCheck(resolve, [WEAR_MARKS_CHANGED], this.hasSpare, this);
    redMgr.bindCheck(hub, [suits, red, ...OTHER_REDS]);
  }

  // ---- changes ----

  n_9521({ parts }: Msg<9521>): void {
    this._alreadyGetRedPos = parts;
    // At the login, `begin` runs once all messages have arrived.
    if (userModel.clientIsReady) this.begin(parts);
  }
  n_9522({ equipId }: Msg<9522>): void {
    if (config.equip.get(equipId)) observer.post(LEGEND_FORGED, equipId);
  }
  n_9523(): void {
    observer.post(EQUIP_RESOLVED);
  }

  private begin(obtained: readonly number[]): void {
    this.initLvEquips(obtained);
    this.updateLegend();
  }
  private itemsChanged(ids: readonly number[] = []): void {
    if (Object.values(ESSENCES).some((id) => ids.includes(id))) this.updateLegend();
  }

  updateLegend(): void {
    if (!this._legendIds[Quality.orange]) return;
    this.updateOrangeEquips();
    this.updateRedEquips();
    this.updateLegensRed(this._orangeEquips, false);
    this.updateLegensRed(this._redEquips, true);
    observer.post(LEGEND_CHANGED);
  }

  // ---- the tiers ----

  initLvEquips(obtained: readonly number[] = []): void {
    this._legendIds = {};
    this._alreadyGetRedPos = obtained;
    for (const row of config.equip.list) {
      const byLevel = (this._legendIds[row.quality] ??= {});
      (byLevel[equipModel.getWearLvl(row)] ??= {})[row.pos] ??= row.id;
    }
  }
  getLegendIdsByQuality(quality: number): Readonly<IdsByLevel> {
    return this._legendIds[quality] ?? {};
  }
  /** Forging begins with the first orange tier. */
  initMinLv(): void {
    this._minLv = Number(Object.keys(this.getLegendIdsByQuality(Quality.orange))[0] ?? 0);
  }

  /**
   * Orange: the highest tier that the player's level allows and that he can pay, or the highest allowed one if he can
   * pay none. Red: always the first tier.
   */
  getEquipByQuality(pos: number, quality: number): Piece | undefined {
    this.initMinLv();
    const ids = Object.entries(this.getLegendIdsByQuality(quality))
      .filter(([level]) => Number(level) >= this._minLv)
      .filter(([level], at) => !at || (quality !== Quality.red && Number(level) <= userModel.totalLvl))
      .flatMap(([, byPart]) => byPart[pos] ?? []);
    return equipModel.getEquipInfoById(ids.findLast(canPay) ?? ids.at(-1));
  }

  // ---- the slots ----

  updateOrangeEquips(): void {
    this.fill(this._orangeEquips, equipModel.myEquips, Quality.orange);
  }
  updateRedEquips(): void {
    this.fill(this._redEquips, equipModel.myRedEquips, Quality.red);
  }
  private fill(slots: Slots, set: Readonly<Record<number, PlayerEquipInfo>>, quality: number): void {
    const isRedSet = quality === Quality.red;
    slots.clear();
    for (const pos of EquipPosList) {
      const worn = qualityOf(set[pos]) === quality ? set[pos] : undefined;
      const own = worn ?? this.getEquipByQuality(pos, quality);
      const found = isRedSet ? this.getCanWearRedEquip(pos) : undefined;
      const equip = found && found.equipId > (own?.equipId ?? 0) ? found : own;
      if (!equip) continue;
      const nextEquip = worn && equipModel.getEquipInfoById(rowOf(worn).nextId);
      slots.set(pos, {
        pos,
        equip,
        nextEquip,
        hasEeuip: equipModel.getBagEquipInfoById(equip.equipId),
        isWorn: equip === worn,
        isMax: !!worn && !nextEquip,
        alreadyGet: isRedSet && this._alreadyGetRedPos.includes(pos),
        isRed: false,
      });
    }
  }

  /** For each part of a clone the best piece that it can wear, or what it wears if that is as good. */
  getCloneSlots(type: number): Slots {
    const cap = roleModel.clones.equipLevelCap(type);
    const tiers = Object.entries(this.getLegendIdsByQuality(Quality.orange));
    const idsByPart = tiers.findLast(([level]) => Number(level) <= cap)?.[1] ?? {};
    const slots: Slots = new Map();
    for (const worn of Object.values(roleModel.getEquipsByType(type))) {
      const { pos } = worn;
      const best = equipModel.getEquipInfoById(idsByPart[pos]);
      if (!best) continue;
      const isMax = worn.equipId > 0 && worn.score >= best.score;
      slots.set(pos, {
        pos,
        equip: isMax ? worn : best,
        nextEquip: undefined,
        hasEeuip: equipModel.getBagEquipInfoById(best.equipId),
        isWorn: isMax,
        isMax,
        alreadyGet: false,
        isRed: false,
      });
    }
    return slots;
  }

  /** The parts of the red set that the player's level opens, or that he has had a piece of. */
  getRedOpens(): number[] {
    return EquipPosList.filter(
      (pos) =>
        userModel.totalLvl >= (config.redEquipPart?.get(pos)?.level ?? 0) ||
        this._alreadyGetRedPos.includes(pos) ||
        equipModel.myRedEquips[pos]?.equipId,
    );
  }
  /** The highest red tier in the bag that the hero can wear there. */
  getCanWearRedEquip(pos: number): EquipBoxInfo | undefined {
    return equipModel
      .getEquipListByQuality(Quality.red)
      .filter((piece) => rowOf(piece).pos === pos && isReached(piece))
      .sort((a, b) => b.equipId - a.equipId)[0];
  }

  // ---- red dots ----

  updateLegensRed(slots: Slots, isRedSet: boolean, pos?: number): boolean {
    const open = isRedSet ? this.getRedOpens() : EquipPosList;
    for (const slot of slots.values()) {
      if (pos && slot.pos !== pos) continue;
      slot.isRed = open.includes(slot.pos) && this.canImprove(slot, isRedSet);
      if (slot.isRed) return true;
    }
    return false;
  }
  private canImprove(slot: Slot, isRedSet: boolean): boolean {
    const { equip, hasEeuip } = slot;
    if (slot.isMax || !isReached(equip)) return false;
    const { key, value } = costOf(slot);
    const holdsCost = itemModel.getCountById(key) >= value;
    const next = upgradeOf(slot);
    if (next) return isReached(next) && holdsCost;
    const worn = (isRedSet ? equipModel.myRedEquips : equipModel.myEquips)[slot.pos];
    const wornScore = worn?.score ?? 0;
    const isBetter = equip.score > wornScore;
    if (!isRedSet && qualityOf(worn) >= Quality.red && !isBetter) return false;
    if (hasEeuip && hasEeuip.score > wornScore) return true;
    return isBetter && holdsCost && (!isRedSet || isForgeableRed(slot));
  }

  orangeEqpComposeRed(): boolean {
    if (!this.markComposables()) return false;
    observer.post(COMPOSE_MARKS_CHANGED);
    return this._orangeItemIdReds.size > 0 || this._resloveRed;
  }
  /** Marks the orange pieces of the player's own levels that are worth composing. False while forging is locked. */
  private markComposables(): boolean {
    this._orangeLvlReds.clear();
    this._orangeItemIdReds.clear();
    if (!ModuleOpenUtil.checkModuleOpenById(Module.forge)) return false;
    for (const [level, byPart] of Object.entries(this.getLegendIdsByQuality(Quality.orange))) {
      if (!isOwnLevel(Number(level))) continue;
      for (const id of Object.values(byPart).filter(isWorthComposing)) {
        this._orangeLvlReds.add(Number(level));
        this._orangeItemIdReds.add(id);
      }
    }
    return true;
  }
  getEquipRedById(id: number): boolean {
    return this._orangeItemIdReds.has(id);
  }

  updateResloveRed(): void {
    this._resloveRed = Object.values(Quality).some((quality) => this.hasSpare(quality));
  }
  /** Whether the bag has a piece that neither the hero nor a clone needs, though the hero's level allows it. */
  private hasSpare(quality: number): boolean {
    return equipModel
      .getEquipListByQuality(quality)
      .some((piece) => isReached(piece) && !roleModel.wearEquipIds.includes(piece.equipId));
  }
}

function isOwnLevel(level: number): boolean {
  const { from, lastBand, band } = COMPOSE;
  const stage = stageOf(userModel.totalLvl);
  if (level < from) return false;
  if (stage) return stageOf(level) === stage;
  return Math.floor(level / band) === Math.floor(Math.min(userModel.totalLvl, lastBand) / band);
}

function isWorthComposing(id: number): boolean {
  const { pos, prop } = rowOf({ equipId: id });
  const worn = equipModel.myEquips[pos];
  if (!canPay(id) || equipModel.getBagEquipInfoById(id)) return false;
  return !worn?.equipId || worn.score < PropUtil.getCombat(prop);
}

export const legendModel = new LegendModel();
