import { observer } from '#pub';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import { POINTS_MALL_CHANGED } from '#activity/events';
import { costs } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { CARD_GOODS, type CardShopCfg, type MallCfg } from './tables.ts';

function byTab<R extends { readonly tab: number }>(rows: readonly R[]): Map<number, R[]> {
  const tabs = new Map<number, R[]>();
  for (const row of rows) tabs.set(row.tab, [...(tabs.get(row.tab) ?? []), row]);
  return tabs;
}

export interface MallCellState {
  /** The cell can be bought now, but hasn't been bought yet. */
  readonly select: boolean;
  /** The cell is shown in colour. */
  readonly filter: boolean;
  readonly red: boolean;
}
/** The tab whose first cell needs the privilege card. */
const PRIVILEGE_TAB = 2;

/** The mall, where the points of the board are spent. Each purchase opens further cells. */
export class DataSpeedScoreTurnTable extends DataActivity<ActivityNode<MallCfg>> {
  private tabs = new Map<number, MallCfg[]>();

  protected override arrangeNode(): void {
    this.tabs = byTab(this.children.map(({ cfg }) => cfg));
  }
  override updatePromotionInfo(): void {
    observer.post(POINTS_MALL_CHANGED);
  }

  get tabScoreList(): { tab: number; nodes: readonly MallCfg[] }[] {
    return [...this.tabs].map(([tab, nodes]) => ({ tab, nodes }));
  }
  getTab(tab: number): readonly MallCfg[] {
    return this.tabs.get(tab) ?? [];
  }

  /** How often a cell was bought. */
  purchases(tab: number, grid: number): number {
    const row = this.getTab(tab).find((one) => Number(one.grid) === grid);
    return row ? this.getProgress(row.id) : 0;
  }
  stateOf({ tab, grid, limit, priceKv }: MallCfg, points: number, hasPrivilege: boolean): MallCellState {
    const purchases = this.purchases(tab, grid);
    const isOpen = grid === 1 ? tab !== PRIVILEGE_TAB || hasPrivilege : this.isOpened(tab, grid);
    const select = !purchases && isOpen;
    // Only the first cell of a tab is in colour before it was bought.
    const filter = purchases > 0 || (select && grid === 1);
    const isAffordable = points >= (priceKv[0]?.value ?? Infinity);
    return { select, filter, red: (filter || select) && purchases < limit && isAffordable };
  }
  /** Whether a cell that opens this one was bought. */
  private isOpened(tab: number, grid: number): boolean {
    return this.getTab(tab).some(
      ({ pos, id }) => (pos ?? '').split(',').map(Number).includes(grid) && this.getProgress(id) > 0,
    );
  }
}

/** The item or card that a cell of the mall sells. */
export const goodsOf = ({ type, condition, reward }: MallCfg): GridVo | undefined =>
  gridModel.getGridVo(type === CARD_GOODS ? Number(condition) : costs(reward)[0]);

/** The shop in which cards are exchanged, with a tab for each card. */
export class DataSpeedTurnCardShop extends DataActivity<ActivityNode<CardShopCfg>> {
  tabShopList: readonly { readonly nodes: readonly CardShopCfg[] }[] = [];
  /** How often each row was exchanged, by its id; `undefined` until the server has sent it. */
  exchanges: ReadonlyMap<number, number> | undefined;

  protected override arrangeNode(): void {
    const tabs = byTab(this.children.map(({ cfg }) => cfg));
    this.tabShopList = Array.from({ length: Math.max(0, ...tabs.keys()) }, (_, i) => ({
      nodes: tabs.get(i + 1) ?? [],
    }));
  }
  /** The rows of a tab, or of all tabs. Tabs count from 1. */
  rowsOf(tab?: number): readonly CardShopCfg[] {
    const tabs = tab === undefined ? this.tabShopList : this.tabShopList.slice(tab - 1, tab);
    return tabs.flatMap(({ nodes }) => nodes);
  }
}
