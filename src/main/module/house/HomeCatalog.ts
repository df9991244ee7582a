import { config } from '#core/tables/config';
import { type HomeRow, HouseStyle } from './tables.ts';

/** A tab of the shop, of the placement screen or of the housekeepers. */
export interface HomeTab {
  /** The group whose rows the tab lists. */
  readonly tabIdx: number;
  readonly tabName: string;
}
export type HomeGroups = Record<number, HomeRow[]>;

const hasPrice = ({ cost, cost1 }: HomeRow): boolean => cost.length > 0 || cost1.length > 0;

/** All furniture and housekeepers that exist, by group. */
export class HomeCatalog {
  furniture: HomeGroups = {};
  keepers: HomeGroups = {};
  private loadedTable: unknown;

  load(): void {
    const { marriageHome } = config;
    if (this.loadedTable === marriageHome) return;
    this.loadedTable = marriageHome;
    this.furniture = {};
    this.keepers = {};
    for (const [id, rows] of Object.entries(marriageHome.getCfgListMapByProp('styleId'))) {
      const areKeepers = rows[0]!.style === HouseStyle.keeper;
      if (areKeepers) rows.sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0));
      (areKeepers ? this.keepers : this.furniture)[Number(id)] = rows;
    }
  }
  private groupsOf(style: number): HomeGroups {
    this.load();
    return style === HouseStyle.keeper ? this.keepers : this.furniture;
  }
  tabsOf(style: number): HomeTab[] {
    return Object.entries(this.groupsOf(style)).map(([id, rows]) => ({
      tabIdx: Number(id),
      tabName: rows[0]!.styleName,
    }));
  }
  /** The rows of a group that can be bought. */
  goodsOf(group: number, style: number): HomeRow[] {
    return (this.groupsOf(style)[group] ?? []).filter(hasPrice);
  }
}

/** The player's relation to a piece, by its id. */
interface Owned {
  readonly isPlaced: (id: number) => boolean;
  readonly isOwned: (id: number) => boolean;
  readonly isNew: (id: number) => boolean;
}

/**
 * Puts the goods of a group in order: stored pieces, placed ones, and missing ones, which come first with
 * `missingFirst`. With `newFirst`, new pieces stand before the placed ones, and the other stored ones after them.
 */
export function orderGoods(
  rows: readonly HomeRow[],
  { isPlaced, isOwned, isNew }: Owned,
  missingFirst: boolean,
  newFirst: boolean,
): HomeRow[] {
  const placed = rows.filter(({ id }) => isPlaced(id));
  const stored = rows.filter(({ id }) => !isPlaced(id) && isOwned(id));
  const missing = rows.filter(({ id }) => !isPlaced(id) && !isOwned(id));
  const ownedRows = newFirst
    ? [...stored.filter(({ id }) => isNew(id)), ...placed, ...stored.filter(({ id }) => !isNew(id))]
    : [...stored, ...placed];
  return missingFirst ? [...missing, ...ownedRows] : [...ownedRows, ...missing];
}
