/*
 * Joins a fashion's table row with the player's progress and derives its star, attributes, next
 * cost and worn state. The progress is fetched from the owner at each access and not stored here,
 * so an instance follows the messages that change it. `nextCost` builds on that progress, and the
 * checks for activating and raising build on `nextCost`.
 */
import type { FashionInfo } from '#protocol/dress';
import { Wearable } from '#common/appearance/Wearable';
import type { KVData } from '#core/items/costs';
import { LookKind, LookPart, shownLookModel } from '#core/player/ShownLookModel';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { DressType, type FashionRow, type FashionStarRow } from './tables.ts';

/**
 * DressModel passes itself as the owner. Naming only this part of it spares an import of
 * DressModel, which itself imports this module.
 */
interface Owner {
  getFashionInfo(id: number): FashionInfo | undefined;
  readonly maxSortId: number;
}

/** A fashion with the player's progress. */
export class TypeFashion extends Wearable<FashionRow> {
  private readonly owner: Owner;

  constructor(cfg: FashionRow, owner: Owner) {
    super(cfg);
    this.owner = owner;
  }

  get type(): number {
    return this.cfg.type;
  }
  get myInfo(): FashionInfo | undefined {
    return this.owner.getFashionInfo(this.id);
  }
  override get hasActive(): boolean {
    return !!this.myInfo;
  }
  protected override get maxSortId(): number {
    return this.owner.maxSortId;
  }

  // ---- stars ----

  get myLvl(): number {
    return this.myInfo?.fashionLv ?? 0;
  }
  get currStarCfg(): FashionStarRow | undefined {
    return config.fashionStar.getCfgByProp('fashionId', this.id);
  }
  get isMax(): boolean {
    // Without a star row the top is 0, so even a fashion that the player lacks counts as being at
    // the top. Callers have to look at `hasActive` first.
    return this.myLvl >= (this.currStarCfg?.maxStar ?? 0);
  }
  /** `undefined` for a fashion without stars or one that the player lacks. */
  get shownStar(): number | undefined {
    return this.currStarCfg?.maxStar ? this.myInfo?.fashionLv : undefined;
  }
  propsAt(star: number): KVData<string, number>[] {
    const { prop, param } = this.currStarCfg ?? {};
    return ComUtil.convertFormulaKVDatas(prop, param, { FASHION_STAR: star });
  }

  // ---- the next step ----

  /** The cost of the activation or of the next star; empty at the top star. */
  get nextCost(): Pair[] {
    if (this.hasActive && this.isMax) return [];
    // Activation is priced at star 0, a raise at the star it leads to: from star 1, the formula
    // gets 2.
    const star = this.hasActive ? this.myLvl + 1 : 0;
    return ComUtil.convertFormulaKVData(this.currStarCfg?.cost, { FASHION_STAR: star });
  }
  get canPay(): boolean {
    const { nextCost } = this;
    // An empty cost means that there is no next step, which must not pass as one that can be paid.
    return nextCost.length > 0 && ComUtil.checkItemIsEnough(nextCost, false);
  }
  override get canActive(): boolean {
    return !this.hasActive && this.canPay;
  }
  override get canUpgradeStar(): boolean {
    return this.hasActive && this.canPay;
  }

  // ---- wearing ----

  get part(): number {
    // Any type other than FASHION is treated as a weapon.
    return this.type === DressType.FASHION ? LookPart.body : LookPart.weapon;
  }
  get isShown(): boolean {
    return shownLookModel.isShown(this.part, LookKind.fashion, this.id);
  }
}
