import type { PetHatchMasterInfo, PetHatchSlotInfo } from '#protocol/pet';
import type { Msg } from '#protocol/wire';
import { loopMgr, netSender, observer, sendEach } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { EquippedPets } from './EquippedPets.ts';
import { HATCH_MASTER_CHANGED, HATCH_SLOTS_CHANGED } from './events.ts';
import { isOpen } from './HeldPets.ts';
import type { PetSlotRow } from './tables.ts';

export const HatchState = { locked: -1, empty: 0, hatching: 1, hatched: 2 } as const;
export const REWARD_TAKEN = 1;

export interface HatchSlot {
  readonly cfg: PetSlotRow;
  readonly info: PetHatchSlotInfo | undefined;
  readonly state: number;
}
/** One egg of the bag in the choice. */
export interface EggEntry {
  readonly itemId: number;
  readonly quality: number;
  readonly index: number;
  /** Whether it is chosen. */
  selectItems?: boolean;
  /** Where it goes if it is. */
  slotId?: number;
}

function stateOf(info: PetHatchSlotInfo | undefined): number {
  if (!info) return HatchState.locked;
  if (!info.itemId) return HatchState.empty;
  return svrTmModel.serverTime < info.hatchEndTime ? HatchState.hatching : HatchState.hatched;
}

/** The pets with the slots in which new ones hatch, and the choice of eggs for them. */
export class Hatchery extends EquippedPets {
  selectItems: EggEntry[] = [];
  private hatchSlots: readonly PetHatchSlotInfo[] = [];
  private master: PetHatchMasterInfo | undefined;
  private freeSlots: readonly number[] = [];
  private eggs: EggEntry[] = [];

  n_10356({ slots }: Msg<10356>): void {
    this.hatchSlots = slots ?? [];
    this.tellSlots();
  }
  /** Again when the next egg is ready. */
  private tellSlots(): void {
    const hatching = this.hatchSlots.filter((info) => stateOf(info) === HatchState.hatching);
    const next = Math.min(...hatching.map(({ hatchEndTime }) => hatchEndTime));
    loopMgr.clear(this.tellSlots, this);
    if (hatching.length) loopMgr.once(this.tellSlots, this, next - svrTmModel.serverTime);
    observer.post(HATCH_SLOTS_CHANGED);
  }
  n_10376({ master }: Msg<10376>): void {
    this.master = master ?? undefined;
    observer.post(HATCH_MASTER_CHANGED);
  }

  getHatchInfo(): PetHatchMasterInfo | undefined {
    return this.master;
  }
  getHatchInfoByHatchId(slotId: number): PetHatchSlotInfo | undefined {
    return this.hatchSlots.find((info) => info.slotId === slotId);
  }
  openSlot(slotId: number): boolean {
    return !!this.getHatchInfoByHatchId(slotId);
  }
  /** The hatched first, then the hatching, each by their start; then the empty and the locked. */
  get petSlotArr(): HatchSlot[] {
    const slots = config.petSlot.list.map((cfg) => {
      const info = this.getHatchInfoByHatchId(cfg.id);
      return { cfg, info, state: stateOf(info) };
    });
    const start = ({ info, state }: HatchSlot): number =>
      state > HatchState.empty ? info!.hatchStartTime : 0;
    return slots.sort((a, b) => b.state - a.state || start(a) - start(b));
  }
  checkHatchRed(): boolean {
    if (!isOpen() || !this.getPetCount()) return false;
    const states = this.petSlotArr.map(({ state }) => state);
    if (states.includes(HatchState.hatched) || (this.master && this.master.takeState !== REWARD_TAKEN))
      return true;
    return states.includes(HatchState.empty) && this.getPetItems().length > 0;
  }

  // ---- the choice of eggs ----

  /** The item of each egg in the bag; of one kind no more than there are slots. */
  getPetItems(): number[] {
    const most = config.petSlot.list.length;
    return config.petAwaken.list.flatMap(({ id }) =>
      Array.from({ length: Math.min(most, itemModel.getCountById(id)) }, () => id),
    );
  }
  /** Makes the list anew, or marks in it whether this egg is chosen. */
  getPetItemsData(tapped?: EggEntry): EggEntry[] {
    if (tapped) {
      const egg = this.eggs.find(({ index }) => index === tapped.index);
      if (egg) egg.selectItems = this.selectData(tapped) >= 0;
    } else {
      this.eggs = this.getPetItems()
        .map((itemId, i) => ({ itemId, quality: config.item.get(itemId)?.quality ?? 0, index: i + 1 }))
        .sort((a, b) => a.quality - b.quality);
    }
    return this.eggs;
  }
  /** Notes the slots that a choice can fill. */
  setPetPointArr(): void {
    this.freeSlots = this.petSlotArr
      .filter(({ state }) => state === HatchState.empty)
      .map(({ cfg }) => cfg.id);
  }
  /** Gives an egg that isn't chosen yet the first slot that no chosen one has. */
  setPetPoint(egg: EggEntry): void {
    if (this.selectData(egg) >= 0) return;
    egg.slotId = this.freeSlots.find((id) => !this.selectItems.some(({ slotId }) => slotId === id));
  }
  /** Its place among the chosen, or -1. */
  selectData(egg: EggEntry): number {
    return this.selectItems.findIndex(({ index }) => index === egg.index);
  }
  hatchEggs(eggs: readonly EggEntry[]): void {
    sendEach(eggs, ({ slotId, itemId }) => netSender.c_10358(slotId!, itemId));
  }
  get pushSoltData(): { islimit: boolean; soltLen: number; soltMaxLen: number } {
    const [soltLen, soltMaxLen] = [this.selectItems.length, this.freeSlots.length];
    return { islimit: soltLen >= soltMaxLen, soltLen, soltMaxLen };
  }
}
