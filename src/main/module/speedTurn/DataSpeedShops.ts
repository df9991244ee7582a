import { observer } from '#pub';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import { POINTS_MALL_CHANGED } from '#activity/events';
import type { CardShopCfg, MallCfg } from './tables.ts';

function byTab<R extends { readonly tab: number }>(rows: readonly R[]): Map<number, R[]> {
  const tabs = new Map<number, R[]>();
  for (const row of rows) tabs.set(row.tab, [...(tabs.get(row.tab) ?? []), row]);
  return tabs;
}

/** The mall, where the points of the board are spent. */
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
}

/** The shop in which cards are exchanged, with a tab for each card. */
export class DataSpeedTurnCardShop extends DataActivity<ActivityNode<CardShopCfg>> {
  tabShopList: readonly { readonly nodes: readonly CardShopCfg[] }[] = [];

  protected override arrangeNode(): void {
    const tabs = byTab(this.children.map(({ cfg }) => cfg));
    this.tabShopList = Array.from({ length: Math.max(0, ...tabs.keys()) }, (_, i) => ({
      nodes: tabs.get(i + 1) ?? [],
    }));
  }
}
