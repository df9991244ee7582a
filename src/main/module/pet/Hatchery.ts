import type { PetHatchMasterInfo, PetHatchSlotInfo } from '#protocol/pet';
import { loopMgr, observer } from '#pub';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { HATCH_MASTER_CHANGED, HATCH_SLOTS_CHANGED } from './events.ts';
import type { PetSlotRow } from './tables.ts';

export const HatchState = { locked: -1, empty: 0, hatching: 1, hatched: 2 } as const;
/** The hatch master's `takeState` once the reward of his level is claimed. */
export const REWARD_CLAIMED = 1;

export interface HatchSlot {
  readonly cfg: PetSlotRow;
  readonly info: PetHatchSlotInfo | undefined;
  readonly state: number;
}

function stateOf(info: PetHatchSlotInfo | undefined): number {
  if (!info) return HatchState.locked;
  if (!info.itemId) return HatchState.empty;
  return svrTmModel.serverTime < info.hatchEndTime ? HatchState.hatching : HatchState.hatched;
}

/** The slots in which eggs hatch, and the hatch master, who gains experience with each egg. */
export class Hatchery {
  master: PetHatchMasterInfo | undefined;
  private openSlots: readonly PetHatchSlotInfo[] = [];

  setSlots(slots: readonly PetHatchSlotInfo[]): void {
    this.openSlots = slots;
    this.postSlots();
  }
  /** Announces the slots now, and again as soon as the next egg is ready. */
  private postSlots(): void {
    const hatching = this.openSlots.filter((info) => stateOf(info) === HatchState.hatching);
    const next = Math.min(...hatching.map(({ hatchEndTime }) => hatchEndTime));
    loopMgr.clear(this.postSlots, this);
    if (hatching.length) loopMgr.once(this.postSlots, this, next - svrTmModel.serverTime);
    observer.post(HATCH_SLOTS_CHANGED);
  }
  setMaster(master: PetHatchMasterInfo | undefined): void {
    this.master = master;
    observer.post(HATCH_MASTER_CHANGED);
  }

  infoOf(slotId: number): PetHatchSlotInfo | undefined {
    return this.openSlots.find((info) => info.slotId === slotId);
  }
  /** Hatched eggs first, then those that are hatching, each by their start; then empty and locked slots. */
  get slots(): HatchSlot[] {
    const slots = config.petSlot.list.map((cfg) => {
      const info = this.infoOf(cfg.id);
      return { cfg, info, state: stateOf(info) };
    });
    const start = ({ info, state }: HatchSlot): number =>
      state > HatchState.empty ? info!.hatchStartTime : 0;
    return slots.sort((a, b) => b.state - a.state || start(a) - start(b));
  }
  get emptySlotIds(): number[] {
    return this.slots.filter(({ state }) => state === HatchState.empty).map(({ cfg }) => cfg.id);
  }
  /** Whether there is a hatched egg or a reward to claim. */
  get canClaim(): boolean {
    const hasReward = !!this.master && this.master.takeState !== REWARD_CLAIMED;
    return hasReward || this.slots.some(({ state }) => state === HatchState.hatched);
  }
}
