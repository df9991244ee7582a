/*
 * Sets up the tab bar of the abyss equipment screen when it opens, with red dots, gates and title,
 * and registers the screen for links. A link to the inscriptions leads to this same view with
 * another tab.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ABYSS_RED } from './AbyssChecks.ts';
import { abyssEquip } from './AbyssEquipModel.ts';

/**
 * The position in this list is the tab's index.
 */
const TAB_REDS = [ABYSS_RED.equips, ABYSS_RED.stars, ABYSS_RED.inscriptions];
const GATED_TABS = [1, 2, 3];
const INSCRIPTION_TAB = 2;

/** The hub of the abyss equipment. Until its task is claimed only the first tab opens. */
export class AbyssEquipMainView extends View('AbyssEquipMainSkin') {
  override moduleId = Module.abyssEquipment;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, showOpt } = this;
    TAB_REDS.forEach((key, tab) => this.bindRedCtrl(key, tabBtn.getTabBtn(tab)!));
    // Called without an argument, the check also tells the player why a tab stays shut.
    for (const tab of GATED_TABS) tabBtn.setCheckFun(tab, () => abyssEquip.checkAbyssEquipOpen());
    tabBtn.on(TAB_CHANGED, () => observer.post(MODULE_TITLE, 'module_title_80_png'), this);
    // Comes last, so that gates and listener are in place for the requested tab.
    tabBtn.init(null, this.stackView, showOpt.tab, params, showOpt.childTab);
  }
}

linkModel.registerHub(AbyssEquipMainView, 'AbyssEquipMainSkin');
linkModel.register(Module.inscriptions, { openView: AbyssEquipMainView, link: INSCRIPTION_TAB });
