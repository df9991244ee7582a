import type { ViewClass } from '#core/views/ShowOpt';
import { findClass, type PartsOf } from '#engine';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { GodDessOverLookView } from './GodDessOverLookView.ts';
import { GodDessView } from './GodDessView.ts';

const ALL = 20;
const ONE = 14;

/** A page that has no neighbours takes the room of the bar, too. */
function hideSingleTab({ tabBtn, boxBar, stackView }: PartsOf<'GodDessMainSkin'>): void {
  if (tabBtn.items.filter((item) => item.visible).length > 1) return;
  boxBar.visible = false;
  stackView.bottom = 0;
}

/** The screens that concern all goddesses, each on a tab. */
export class GodDessMain extends View('GodDessMainSkin') {
  override moduleId = ALL;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    const { tabBtn } = this;
    for (const item of tabBtn.items) item.visible = !!linkModel.getPageClass(item.moduleId);
    tabBtn.resetPositionByVisible();
    tabBtn.init(null, this.stackView, tab, params, childTab);
    hideSingleTab(this);
  }
}

/** The screens of one goddess: `linkModel.doLinkTo(14, false, [goddessId])`. */
export class GodDevelopMain extends View('GodDevelopMainSkin') {
  override moduleId = ONE;

  override onOpen(goddessId?: number): void {
    const { tab, childTab } = this.showOpt;
    const { tabBtn } = this;
    const own = (name: string) => findClass(name) as ViewClass | undefined;
    const pages = [GodDessView, own('GodEquipMainView'), own('GodDressView'), own('GodDessStoryView')];
    for (const item of tabBtn.items) item.visible = !!pages[item.tag];
    tabBtn.resetPositionByVisible();
    tabBtn.pageParams = () => [goddessId];
    tabBtn.init(pages as ViewClass[], this.stackView, tab, null, childTab);
    hideSingleTab(this);
  }
}

linkModel.register(ALL, { openView: GodDessOverLookView });
linkModel.registerHub(GodDessMain, 'GodDessMainSkin');
linkModel.register(ONE, { openView: GodDevelopMain });
