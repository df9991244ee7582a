/*
 * Looks up the item once, in the constructor, and derives the rest from that result on each
 * access. The kind tests compare its type and guard the row lookups, which give undefined for an
 * item of another kind. Goddess and star rows are found in reverse, by searching their costs for
 * the item's id.
 */
import { ColorUtil, HtmlUtil, StringUtil } from '#pub';
import { costs, type CostSource, firstCost } from '#core/items/costs';
import { type GridCfg, gridModel, GridType, type GridVo } from '#core/items/GridModel';
import { tableOf } from '#core/tables/config';
import type { GoddessRow } from '#module/goddess/tables';
import { petOf, type PetRow, type StarRow } from '#common/appearance/tables';

/** For previews: what kind of item a reward is, and the row of the goddess, pet, wing or fashion that it activates. */
export class TypeActivityReward {
  readonly gridVo: GridVo | undefined;

  constructor(readonly itemId: number) {
    this.gridVo = gridModel.getGridVo(itemId);
  }

  get itemCfg(): GridCfg | undefined {
    return this.gridVo?.cfg;
  }
  get htmlName(): string {
    if (!this.itemCfg) return '';
    // An item without a quality takes the colour of quality 1.
    const { quality = 1, name } = this.itemCfg;
    return StringUtil.substitute(HtmlUtil.HTML_FORMAT, ColorUtil.COLOR_STR[quality], name);
  }
  get itemType(): number | undefined {
    return this.gridVo?.type;
  }

  get isGoddess(): boolean {
    return this.itemType === GridType.goddess;
  }
  get isFashion(): boolean {
    return this.itemType === GridType.fashion;
  }
  get isTitle(): boolean {
    return this.itemType === GridType.title;
  }
  get isWing(): boolean {
    return this.itemType === GridType.wing;
  }
  get isPet(): boolean {
    return this.itemType === GridType.pet;
  }
  get isRune(): boolean {
    return this.itemType === GridType.rune;
  }

  getWingStarCfg(): StarRow | undefined {
    return this.isWing ? this.starRowIn('wingStar') : undefined;
  }
  getFashionStarCfg(): StarRow | undefined {
    return this.isFashion ? this.starRowIn('fashionStar') : undefined;
  }
  getGoddessCfg(): GoddessRow | undefined {
    if (!this.isGoddess) return undefined;
    // The item may stand anywhere among the costs, unlike in `starRowIn`, which compares the first
    // cost only.
    return rowsOf<GoddessRow>('goddess').find(({ cost }) =>
      costs(cost).some(({ key }) => key === this.itemId),
    );
  }
  getPetCfg(): PetRow | undefined {
    return this.isPet ? petOf(this.itemId) : undefined;
  }

  private starRowIn(table: string): StarRow | undefined {
    // Where several rows have this first cost, the earliest in the list wins.
    return rowsOf<StarRow>(table).find(({ cost }) => firstCost(cost)?.key === this.itemId);
  }
}

/**
 * A missing table counts as empty, so searches end in undefined. The cast is unchecked: `R` must
 * fit the named table.
 */
const rowsOf = <R extends { cost: CostSource }>(table: string): readonly R[] =>
  (tableOf(table)?.list ?? []) as unknown as readonly R[];
