import { loopMgr, netSender, observer, request } from '#pub';
import type { EquipBoxInfo } from '#protocol/equip';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { equipModel } from '#core/items/EquipModel';
import { commonNum, config } from '#core/tables/config';
import { MINUTE } from '#core/time/durations';
import { HERO, roleModel } from '#module/role/RoleModel';
import { AUTO_SMELT_CHANGED, SMELT_SLOTS_CHANGED, SMELTED } from './events.ts';

/** What the picker would do with an entry, if it was confirmed. */
export const Pending = { add: 1, remove: 2 } as const;

export interface SmeltEntry {
  readonly equip: EquipBoxInfo;
  /** Whether the piece lies in a slot for smelting. */
  select: boolean;
  /** The player has taken the piece out of its slot, so it is never selected by itself again. */
  isSpared?: boolean;
  pending?: number;
}

export const SMELT_SLOTS = 12;
/** Rows of `onetouch`. */
export const SmeltGate = { oneKey: 5, auto: 9 } as const;
/** The best quality that can be smelted. Better pieces are resolved instead. */
const BEST_QUALITY = 4;
const INTERVAL = 3900;

/** Recognises a piece after the server has sent the whole bag again. */
const keyOf = ({ index, equipId, score }: EquipBoxInfo): string => `${index}:${equipId}:${score}`;
const qualityOf = ({ equipId }: EquipBoxInfo): number => config.equip.get(equipId)?.quality ?? Infinity;

/** Whether the piece may be smelted: of a low quality, and no better than what the hero wears. */
function isUseless(piece: EquipBoxInfo): boolean {
  const worn = equipModel.myEquips[config.equip.get(piece.equipId)?.pos ?? 0];
  return qualityOf(piece) <= BEST_QUALITY && !!worn?.equipId && piece.score <= worn.score;
}

/** The pieces that the clones could use. Each clone in turn gets the best remaining piece for each part. */
function keptForClones(): Set<EquipBoxInfo> {
  const kept = new Set<EquipBoxInfo>();
  for (const type of roleModel.typeList.filter((one) => one !== HERO && roleModel.clones.levelOf(one))) {
    const served = new Set<number>();
    const better = roleModel.betterPieces(type);
    better.sort((a, b) => b.piece.score - a.piece.score || a.piece.index - b.piece.index);
    for (const { piece, row } of better) {
      if (kept.has(piece) || served.has(row.pos)) continue;
      kept.add(piece);
      served.add(row.pos);
    }
  }
  return kept;
}

function useless(): EquipBoxInfo[] {
  const kept = keptForClones();
  return equipModel.equips
    .filter((piece) => isUseless(piece) && !kept.has(piece))
    .sort((a, b) => qualityOf(a) - qualityOf(b) || a.score - b.score);
}

/** The choice of equipment to smelt, and the qualities that are smelted by themselves. */
export class SmeltModel extends BaseModel {
  private entries: SmeltEntry[] = [];
  private slots: SmeltEntry[] = [];
  /** Null until the player has chosen qualities for the first time. */
  private colours: readonly number[] | null = null;

  isOpen(gate: number): boolean {
    const row = config.onetouch?.get(gate);
    return !!row && ModuleOpenUtil.checkOpenByCondition(row.openParam);
  }
  hintOf(gate: number): string {
    return config.onetouch?.get(gate)?.desc ?? '';
  }

  // ---- by hand ----

  /**
   * Pieces that were selected stay so. With one-key smelting open, new pieces are selected as long as there is room.
   */
  updateAllSmeltEquips(): void {
    const known = new Map(this.entries.map((entry) => [keyOf(entry.equip), entry]));
    this.entries = useless().map((equip) => known.get(keyOf(equip)) ?? { equip, select: false });
    if (this.isOpen(SmeltGate.oneKey)) {
      const room = SMELT_SLOTS - this.entries.filter(({ select }) => select).length;
      const fresh = this.entries.filter(({ equip }) => !known.has(keyOf(equip)));
      for (const entry of fresh.slice(0, Math.max(0, room))) entry.select = true;
    }
    this.fillSlots();
  }
  /** Puts the worst pieces into the free slots: a full bag has a hundred, and nobody wants to tap each of them. */
  selectWorst(): void {
    const free = SMELT_SLOTS - this.slots.length;
    const offered = this.entries.filter(({ select, isSpared }) => !select && !isSpared);
    for (const entry of offered.slice(0, Math.max(0, free))) entry.select = true;
    this.fillSlots();
  }
  takeOut(entry: SmeltEntry): void {
    entry.select = false;
    entry.isSpared = true;
  }
  private fillSlots(): void {
    this.slots = this.entries.filter(({ select }) => select);
  }

  getSelectEquips(): (SmeltEntry | null)[] {
    return Array.from({ length: SMELT_SLOTS }, (_, i) => this.slots[i] ?? null);
  }
  /** All pieces that can be smelted, the worst first. */
  getCanSelectEquips(): readonly SmeltEntry[] {
    return this.entries;
  }

  /** Called when the picker closes: confirmed, its marks become the selection; else they are dropped. */
  updateSmeltStatus(confirmed: boolean): void {
    for (const entry of this.entries) {
      if (confirmed && entry.pending === Pending.add) entry.select = true;
      if (confirmed && entry.pending === Pending.remove) this.takeOut(entry);
      delete entry.pending;
    }
    if (!confirmed) return;
    this.fillSlots();
    observer.post(SMELT_SLOTS_CHANGED);
  }

  startSmelt(indexes: number[]): void {
    request(1177).c_1176(indexes);
  }
  n_1177(): void {
    this.post(SMELTED);
  }

  // ---- by itself ----

  /** How often the bag is smelted by itself, in minutes. */
  get autoInterval(): number {
    return commonNum(INTERVAL);
  }
  getAutoSmeltColors(): readonly number[] {
    return this.colours ?? [];
  }
  getAutoSmeltInit(): boolean {
    return this.colours !== null;
  }
  setAutoSmelt(quality: number, on: boolean): void {
    const others = this.getAutoSmeltColors().filter((own) => own !== quality);
    this.takeColours(on ? [...others, quality] : others);
    // Several changes in a row are one request.
    loopMgr.once(this.storeColours, this, 0);
  }
  private storeColours(): void {
    netSender.c_1179([...this.getAutoSmeltColors()]);
  }
  n_1188({ isSet, qualities }: Msg<1188>): void {
    this.takeColours(isSet ? qualities : null);
  }

  private takeColours(colours: readonly number[] | null): void {
    this.colours = colours;
    if (!colours?.length) loopMgr.clear(this.smeltColours, this);
    else if (!loopMgr.has(this.smeltColours, this))
      loopMgr.loop(this.smeltColours, this, Math.max(1, this.autoInterval) * MINUTE);
    observer.post(AUTO_SMELT_CHANGED);
  }
  private smeltColours(): void {
    const pieces = useless().filter((piece) => this.colours?.includes(qualityOf(piece)));
    if (pieces.length && this.isOpen(SmeltGate.auto)) this.startSmelt(pieces.map(({ index }) => index));
  }
}

export const smeltModel = new SmeltModel();
