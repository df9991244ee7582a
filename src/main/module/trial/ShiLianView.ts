import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { ESCORT_RED } from '#module/escort/EscortModel';
import { HolyRed } from '#module/holyLand/HolyLandModel';
import { TarotRed } from '#module/tarotRealm/TarotRealmModel';
import { DayShiLianView } from './DayShiLianView.ts';
import { TRIAL_TAB_CHANGED } from './events.ts';
import { GodShiLianView } from './GodShiLianView.ts';
import { TrialRed } from './tables.ts';

/** The red dots of the tabs, in their order. */
const HUB_REDS = [TrialRed.hub, HolyRed.holyLand, ESCORT_RED, TarotRed.realm];
const REDS = [TrialRed.dungeon, TrialRed.goddess, TrialRed.tower];
const DOT = { right: 0, top: 12 };
const GAP = 20;
const MODULES = [Module.trial, Module.goddessTrial, Module.runeTower, Module.teamDungeon];

/** The hub of the trials, the holy land, the dragon race and the tarot realm. */
export class ShiLianView extends View('ShiLianSkin') {
  override moduleId = Module.trial;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, showOpt } = this;
    for (const item of tabBtn.items) item.visible = !!linkModel.getPageClass(item.moduleId);
    HUB_REDS.forEach((key, i) => this.bindRedCtrl(key, tabBtn.getTabBtn(i)!));
    // Listen before the tabs open: the first page already posts its tab, and with it the title, while it opens.
    observer.on(TRIAL_TAB_CHANGED, this.showTitle, this);
    tabBtn.on(TAB_CHANGED, this.tabChanged, this);
    tabBtn.init(null, stackView, showOpt.tab, params, showOpt.childTab, 0, true);
  }

  private tabChanged(): void {
    const { selectIndex } = this.tabBtn;
    if (selectIndex > 0) this.showTitle(this.tabBtn.getTabBtn(selectIndex)!.moduleId);
  }
  private showTitle(moduleId: number): void {
    observer.post(MODULE_TITLE, ResNameUtil.getTitleByModuleId(moduleId));
  }
}

const PLAY_PAGES = [DayShiLianView, GodShiLianView, 'TowerView', 'TeamFbView'] as const;
/** The material dungeons, the goddess trial, the rune tower and the team dungeon. */
export class TryToPlayView extends View('TryToPlaySkin') {
  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, showOpt } = this;
    tabBtn.on(TAB_CHANGED, this.tabChanged, this);
    REDS.forEach((key, i) => this.bindRedCtrl(key, { ctrl: tabBtn.getTabBtn(i)!, pos: DOT }));
    tabBtn.init(PLAY_PAGES, stackView, showOpt.tab, params, showOpt.childTab, GAP, true);
  }
  /** Deselects the tab, so that the next opening selects one again and shows its title. */
  override destroy(): void {
    this.tabBtn.selectIndex = -1;
  }

  private tabChanged(): void {
    const tab = Math.min(Math.max(this.tabBtn.selectIndex, 0), MODULES.length - 1);
    observer.post(TRIAL_TAB_CHANGED, MODULES[tab]);
  }
}

linkModel.registerHub(ShiLianView, 'ShiLianSkin');
linkModel.register(Module.trial, { openView: TryToPlayView });
MODULES.forEach((moduleId, childLink) => {
  if (childLink) linkModel.register(moduleId, { openView: ShiLianView, childLink });
});
