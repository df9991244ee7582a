/*
 * Joins a skin's table row with the player's progress to tell its stars, attributes, next cost and
 * possible steps. Progress is read from the owner on each access, so an instance never holds an
 * outdated star.
 */
import type { WingSkinInfo } from '#protocol/wing';
import { Wearable } from '#common/appearance/Wearable';
import type { KVData } from '#core/items/costs';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import type { WingRow, WingStarRow } from './tables.ts';

/**
 * WingModel passes itself as the owner; this interface keeps the class from importing it.
 */
interface Owner {
  getWingInfo(wingId: number): WingSkinInfo | undefined;
  readonly maxSortId: number;
}

/** A wing skin with the player's progress. */
export class TypeWing extends Wearable<WingRow> {
  private readonly owner: Owner;

  constructor(cfg: WingRow, owner: Owner) {
    super(cfg);
    this.owner = owner;
  }

  get quality(): number {
    return this.cfg.quality;
  }
  get myInfo(): WingSkinInfo | undefined {
    return this.owner.getWingInfo(this.id);
  }
  override get hasActive(): boolean {
    return !!this.myInfo;
  }
  protected override get maxSortId(): number {
    return this.owner.maxSortId;
  }

  // ---- stars ----

  get myStar(): number {
    return this.myInfo?.star ?? 0;
  }
  get starCfg(): WingStarRow | undefined {
    return config.wingStar.getCfgByProp('wingId', this.id);
  }
  get isMax(): boolean {
    // A skin without a star row counts as complete, since 0 >= 0.
    return this.myStar >= (this.starCfg?.maxStar ?? 0);
  }
  propsAt(star: number): KVData<string, number>[] {
    const { prop, param } = this.starCfg ?? {};
    return ComUtil.convertFormulaKVDatas(prop, param, { WING_STAR: star });
  }

  // ---- the next step ----

  /** The cost of the activation, or of the next star. */
  get nextCost(): Pair[] {
    // Before activation the star is 0, so the formula gets 1; from star 3 it gets 4.
    return ComUtil.convertFormulaKVData(this.starCfg?.cost, { WING_STAR: this.myStar + 1 });
  }
  get canPay(): boolean {
    // Without a star row there is no cost to check, which must not pass for a free step.
    return !!this.starCfg && ComUtil.checkItemIsEnough(this.nextCost, false);
  }
  override get canActive(): boolean {
    return !this.hasActive && this.canPay;
  }
  override get canUpgradeStar(): boolean {
    return this.hasActive && !this.isMax && this.canPay;
  }
}
