import { Module } from '#core/jumps/modules';
import type { ViewClass } from '#core/views/ShowOpt';
import { findClass, type PartsOf } from '#engine';
import { observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { GODDESS_SELECTED } from './events.ts';
import { GODDESS_RED, goddessModel } from './GoddessModel.ts';
import { GodDessOverLookView } from './GodDessOverLookView.ts';
import { GodDessView } from './GodDessView.ts';

const [ATTIRE_RED, STORY_RED] = [33, 224];
/** The dots of both hubs' tabs, by the tab; 0 for none. */
const REDS_OF_ALL = [GODDESS_RED.one, GODDESS_RED.casting, GODDESS_RED.contract];
const REDS_OF_ONE = [GODDESS_RED.develop, 0, ATTIRE_RED, STORY_RED];

/** A page that has no neighbours takes the room of the bar, too. */
function hideSingleTab({ tabBtn, boxBar, stackView }: PartsOf<'GodDessMainSkin'>): void {
  if (tabBtn.items.filter((item) => item.visible).length > 1) return;
  boxBar.visible = false;
  stackView.bottom = 0;
}

/** The screens that concern all goddesses, each on a tab. */
export class GodDessMain extends View('GodDessMainSkin') {
  override moduleId = Module.goddesses;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    const { tabBtn } = this;
    for (const item of tabBtn.items) item.visible = !!linkModel.getPageClass(item.moduleId);
    tabBtn.resetPositionByVisible();
    REDS_OF_ALL.forEach((key, i) => this.bindRedCtrl(key, tabBtn.getTabBtn(i)!));
    tabBtn.init(null, this.stackView, tab, params, childTab);
    hideSingleTab(this);
  }
}

/** The screens of one goddess: `linkModel.doLinkTo(Module.goddess, false, [goddessId])`. */
export class GodDevelopMain extends View('GodDevelopMainSkin') {
  override moduleId = Module.goddess;

  override onOpen(goddessId?: number): void {
    const { tab, childTab } = this.showOpt;
    const { tabBtn } = this;
    const own = (name: string) => findClass(name) as ViewClass | undefined;
    const pages = [GodDessView, own('GodEquipMainView'), own('GodDressView'), own('GodDessStoryView')];
    for (const item of tabBtn.items) item.visible = !!pages[item.tag];
    tabBtn.resetPositionByVisible();
    // The pages lead on to other goddesses, and the next page stays with her.
    goddessModel.godSelectId = goddessId || goddessModel.godSelectId;
    tabBtn.pageParams = () => [goddessModel.godSelectId];
    tabBtn.init(pages as ViewClass[], this.stackView, tab, null, childTab);
    hideSingleTab(this);
    observer.on(GODDESS_SELECTED, this.bindReds, this);
    this.bindReds();
  }

  private bindReds(): void {
    for (const [i, key] of REDS_OF_ONE.entries())
      if (key) this.bindRedCtrl(key, this.tabBtn.getTabBtn(i)!, goddessModel.godSelectId);
  }
}

linkModel.register(Module.goddesses, { openView: GodDessOverLookView });
linkModel.registerHub(GodDessMain, 'GodDessMainSkin');
linkModel.register(Module.goddess, { openView: GodDevelopMain });
