import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { GODDESS_SELECTED } from './events.ts';
import { GODDESS_RED, goddessModel } from './GoddessModel.ts';
import { GodDessOverLookView } from './GodDessOverLookView.ts';
import { GodDessView } from './GodDessView.ts';

const [ATTIRE_RED, STORY_RED] = [33, 224];
// The red keys of the tabs of both hubs; 0 for a tab without one.
const REDS_OF_ALL = [GODDESS_RED.one, GODDESS_RED.casting, GODDESS_RED.contract];
const REDS_OF_ONE = [GODDESS_RED.develop, 0, ATTIRE_RED, STORY_RED];

/** The hub of the screens that are about all goddesses. */
export class GodDessMain extends View('GodDessMainSkin') {
  override moduleId = Module.goddesses;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    const { tabBtn } = this;
    REDS_OF_ALL.forEach((key, i) => this.bindRedCtrl(key, tabBtn.getTabBtn(i)!));
    tabBtn.init(null, this.stackView, tab, params, childTab);
  }
}

const DEVELOP_PAGES = [GodDessView, 'GodEquipMainView', 'GodDressView', 'GodDessStoryView'] as const;
/** The hub of the screens of one goddess: `linkModel.doLinkTo(Module.goddess, false, [goddessId])`. */
export class GodDevelopMain extends View('GodDevelopMainSkin') {
  override moduleId = Module.goddess;

  override onOpen(goddessId?: number): void {
    const { tab, childTab } = this.showOpt;
    const { tabBtn } = this;
    // On each page the player can turn to another goddess; the next page then shows the same one.
    goddessModel.godSelectId = goddessId || goddessModel.godSelectId;
    tabBtn.pageParams = () => [goddessModel.godSelectId];
    tabBtn.init(DEVELOP_PAGES, this.stackView, tab, null, childTab);
    observer.on(GODDESS_SELECTED, this.bindReds, this);
    this.bindReds();
  }
  override destroy(): void {
    // The frame opens the hub with the same options again when the player comes back to it.
    this.showOpt.params = [goddessModel.godSelectId];
  }

  private bindReds(): void {
    for (const [i, key] of REDS_OF_ONE.entries())
      if (key) this.bindRedCtrl(key, this.tabBtn.getTabBtn(i)!, goddessModel.godSelectId);
  }
}

linkModel.register(Module.goddesses, { openView: GodDessOverLookView });
linkModel.registerHub(GodDessMain, 'GodDessMainSkin');
linkModel.register(Module.goddess, { openView: GodDevelopMain });
