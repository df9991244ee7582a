import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import type { VipProgress } from '#common/costs/vipProgress';
import { BaseModel } from '#core/BaseModel';
import { VIP_CHANGED } from '#core/events';
import { BUTTONS_CHANGED } from '#core/mainScreen/buttons';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { VIP_GIFTS_CHANGED } from './events.ts';

/** A VIP level, starting at 0; its id is the level. */
export interface VipRow extends Row {
  /** The total payment in cents that reaches it. */
  readonly exp: number;
  /** The level's privileges, one a line, with markup. */
  readonly desc: string;
  /** The reward that the player can claim once. */
  readonly reward: readonly Pair[];
  /** The reward that the player can claim each day. */
  readonly dayReward?: readonly Pair[];
  /** Hours of offline earnings that count. */
  readonly offline: number;
  /** Escorts that may be bought in a day. */
  readonly buyTimes: number;
}
/** The pack of a VIP level; its id is the level. */
export interface VipGiftRow extends Row {
  /** The former price, which is only shown. */
  readonly original: readonly Pair[];
  readonly price: readonly Pair[];
  /** The first item is shown large. */
  readonly item: readonly Pair[];
  readonly times: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    vip: VipRow;
    vipGift: VipGiftRow;
  }
}

export interface VipGift {
  readonly cfg: VipGiftRow;
  /** How often the player has bought the pack. */
  readonly count: number;
  /** Whether the player's VIP level allows buying the pack. */
  readonly isGet: boolean;
  /** Whether the pack is sold out. */
  readonly isBo: boolean;
}

const VIP_RED = 129;
export const OFFER_RED = 130;
/** The level whose reward is also advertised on a screen of its own. */
export const OFFER_LEVEL = 3;

/** The player's VIP level, with its rewards and packs. */
export class VipModel extends BaseModel {
  vipExp = 0;
  /** Whether the player's VIP level is hidden from other players. */
  isHidden = false;
  isDayGiftClaimed = false;
  private rewarded: readonly number[] = [];
  private bought = new Map<number, number>();

  override bindRedCheck(): void {
    const triggers = [VIP_CHANGED, VIP_GIFTS_CHANGED];
    redMgr.bindCheck(VIP_RED, triggers, () => this.canClaimDayGift() || this.firstToClaim() !== undefined);
    redMgr.bindCheck(OFFER_RED, triggers, () => this.canClaim(OFFER_LEVEL));
  }

  n_3603({ vipLv, vipExp, hidden }: Msg<3603>): void {
    userModel.vipLv = vipLv;
    this.vipExp = vipExp;
    this.isHidden = hidden === 1;
    observer.post(VIP_CHANGED);
  }

  n_3607({ rewarded, dayGift, packs }: Msg<3607>): void {
    this.rewarded = rewarded ?? [];
    this.isDayGiftClaimed = dayGift === 1;
    this.bought = new Map(packs?.map(({ id, count }) => [id, count]));
    observer.post(VIP_GIFTS_CHANGED);
    observer.post(BUTTONS_CHANGED);
  }

  // ---- level ----

  get maxVipLvl(): number {
    return config.vip.list.at(-1)?.id ?? 0;
  }
  /** The row of the player's level. */
  get row(): VipRow | undefined {
    return config.vip?.get(userModel.vipLv);
  }
  get progress(): VipProgress {
    const level = userModel.vipLv;
    const next = Math.min(level + 1, this.maxVipLvl);
    return { level, next, exp: this.vipExp, target: Number(config.vip.get(next)?.exp ?? 0) };
  }
  /** The player's level, and the escorts that it lets him buy. */
  addDragonNum(): { vip: number; buyTimes: number } {
    return { vip: userModel.vipLv, buyTimes: this.row?.buyTimes ?? 0 };
  }

  // ---- rewards ----

  isClaimed(level: number): boolean {
    return this.rewarded.includes(level);
  }
  canClaim(level: number): boolean {
    return level <= userModel.vipLv && !!config.vip?.get(level)?.reward.length && !this.isClaimed(level);
  }
  /** The lowest level whose reward can be claimed. */
  firstToClaim(): number | undefined {
    return config.vip?.list.find(({ id }) => this.canClaim(id))?.id;
  }
  canClaimDayGift(): boolean {
    return !this.isDayGiftClaimed && !!this.row?.dayReward?.length;
  }

  // ---- packs ----

  getVipGiftList(): VipGift[] {
    return config.vipGift.list.map((cfg) => {
      const count = this.bought.get(cfg.id) ?? 0;
      return { cfg, count, isGet: cfg.id <= userModel.vipLv, isBo: count >= cfg.times };
    });
  }
  /** The index of the first pack that can be bought; -1 for none. */
  getMinGiftPacLvl(): number {
    return this.getVipGiftList().findIndex(({ isGet, isBo }) => isGet && !isBo);
  }
}

export const vipModel = new VipModel();
