import { Module } from '#core/jumps/modules';
import { loopMgr } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { GodEquipMaterialComposeView, GodEquipTuZhiComposeView } from './combinePages.ts';
import { ComposeGodJewelryView } from './ComposeGodJewelryView.ts';
import { ComposeView } from './ComposeView.ts';
import { GodTarotComposeView } from './GodTarotComposeView.ts';
import { MingWenComposeView } from './MingWenComposeView.ts';
import { RuneComposeView } from './RuneComposeView.ts';
import { CombineType, ComposeKind, ComposeRed } from './tables.ts';

const { kind, combine } = ComposeRed;
const TABS = [
  [Module.jewelryCompose, ComposeGodJewelryView, kind, ComposeKind.jewelry],
  [Module.blueprintCompose, GodEquipTuZhiComposeView, combine, CombineType.blueprint],
  [Module.compose, ComposeView, kind, ComposeKind.item],
  [Module.materialCompose, GodEquipMaterialComposeView, combine, CombineType.material],
  [Module.runeCompose, RuneComposeView, kind, ComposeKind.rune],
  [Module.tarotCompose, GodTarotComposeView, kind, ComposeKind.tarot],
  [Module.inscriptionCompose, MingWenComposeView, kind, ComposeKind.inscription],
] as const;
const BAG_TAB = 3;
const DOT = { x: 55, y: 5 };
const MOST_WIDTH = 520;
const FIRST_DELAY = 200;

/** All that can be made of other things: the page of the bag's last tab. */
export class ComposeMainView extends View('ComposeMainSkin') {
  private isFirst = true;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, showOpt } = this;
    TABS.forEach(([, , key, argument], tag) => {
      this.bindRedCtrl(key, { ctrl: tabBtn.getTabBtn(tag)!, pos: DOT }, argument);
    });
    // A link names only the recipe; the page finds its kind.
    const opening = params.length === 1 ? [undefined, ...params] : params;
    const pages = TABS.map(([, page]) => page);
    tabBtn.init(pages, this.group_content, showOpt.tab ?? 0, opening, showOpt.childTab);
    this.fitTabs();
    if (this.isFirst) loopMgr.once(this.placeTabs, this, FIRST_DELAY);
    else this.placeTabs();
    this.isFirst = false;
  }

  private placeTabs(): void {
    this.tabBtn.resetPositionByVisible();
    this.fitTabs();
  }
  /** The selected tab comes as near to the middle as the row allows. */
  private fitTabs(): void {
    const { tabBtn, scroll_tab } = this;
    const hidden = tabBtn.getTabBarWidth() - MOST_WIDTH;
    const tab = tabBtn.getTabBtn(tabBtn.selectIndex);
    scroll_tab.horizontal = hidden < 0 ? 'off' : 'on';
    tabBtn.scrollH = tab ? Math.max(0, Math.min(hidden, tab.x + (tab.width - MOST_WIDTH) / 2)) : 0;
  }
}

// The item page shares its module with the bag's tab, so the bag itself says where a link to it leads.
TABS.forEach(([moduleId], childLink) => {
  const isHub = moduleId === Module.compose;
  linkModel.register(
    moduleId,
    isHub ? { openView: ComposeMainView } : { openView: 'BagView', link: BAG_TAB, childLink },
  );
});
