/*
 * Switches between two states: without a pet it adds `firstPage`, otherwise the tabbed pages with
 * the pet list. Opening clears both first, so a repeated opening never shows them together. The
 * selected pet lives in `petModel`, where the tab check reads it. On load the code also registers
 * the links that lead to the screen and to two of its tabs.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PET_GAINED, PETS_ARRIVED } from './events.ts';
import { PetEquipView } from './PetEquipView.ts';
import { PetGradeView } from './PetGradeView.ts';
import { PetGuardView } from './PetGuardView.ts';
import { PetHatchView } from './PetHatchView.ts';
import { petModel } from './PetModel.ts';
import { PetNoneView } from './PetNoneView.ts';
import { UNHELD_PET_TAPPED } from './PetRListView.ts';
import { PetStarView } from './PetStarView.ts';
import { PetRed } from './tables.ts';

const Tab = { growth: 0, star: 1, equip: 2 } as const;
/** The tabs that only open for a pet that the player has. */
const FOR_HELD: readonly number[] = [Tab.star, Tab.equip];
/**
 * `PAGES` and `REDS` share the tab index as their order, so a new page needs its red dot at the
 * same position.
 */
const PAGES = [PetGradeView, PetStarView, PetEquipView, PetGuardView, PetHatchView];
const REDS = [PetRed.growth, PetRed.star, PetRed.equip, PetRed.guard, PetRed.hatch];

/**
 * The list of pets above the pages of the selected one. Until the player has a pet, it shows the way to his first one.
 */
export class PetView extends View('PetSkin') {
  override moduleId = Module.pet;
  private readonly firstPage = new PetNoneView();

  override onCreate(): void {
    this.grpPages.removeSelf();
  }

  override onOpen(eggFalls?: boolean): void {
    this.destroy();
    if (petModel.getPetCount() > 0) return this.showPages();

    this.tabBtn.selectIndex = -1;
    Object.assign(this.firstPage, { top: 0, bottom: 0, showOpt: { params: [eggFalls === true] } });
    this.addChild(this.firstPage);
    // Either event opens the view again, and the pet count then leads to `showPages`.
    for (const event of [PETS_ARRIVED, PET_GAINED]) observer.on(event, () => this.open(), this);
  }
  override destroy(): void {
    this.firstPage.removeSelf();
    this.grpPages.removeSelf();
  }

  private showPages(): void {
    const { tabBtn, petList } = this;
    // The list opens as it reaches the stage, and selects a pet for the pages.
    this.addChild(this.grpPages);
    REDS.forEach((key, tag) => this.bindRedCtrl(key, tabBtn.getTabBtn(tag)!));
    for (const tag of FOR_HELD) tabBtn.setCheckFun(tag, selectedIsHeld);
    // The list shows beside tabs 0 to 2; the guard and hatch pages, 3 and 4, do without it.
    tabBtn.on(TAB_CHANGED, () => (petList.visible = tabBtn.selectIndex <= Tab.equip), this);
    petList.on(UNHELD_PET_TAPPED, this.leaveHeldTabs, this);
    // Comes last, so that the checks and listeners are in place before the bar gets its pages and
    // opening tab.
    tabBtn.init(PAGES, this.stackView, this.showOpt.tab);
  }
  /**
   * The tab check only guards entering a tab. This covers the other way round: an unheld pet is
   * tapped while such a tab is already open.
   */
  private leaveHeldTabs(): void {
    if (FOR_HELD.includes(this.tabBtn.selectIndex)) this.tabBtn.selectIndex = Tab.growth;
  }
}

function selectedIsHeld(): boolean {
  const isHeld = !!petModel.getPetInfoByCfgId(petModel.curSelectPetId);
  if (!isHeld) ui.showMsg(lanTxt.k_2103);
  return isHeld;
}

linkModel.register(Module.pet, { openView: PetView });
for (const [moduleId, tab] of [
  [Module.petStars, Tab.star],
  [Module.petEquipment, Tab.equip],
] as const) {
  // These modules have no view of their own: after their own opening condition holds, they lead to
  // the pet screen with a tab.
  linkModel.register(moduleId, {
    fun: () =>
      ModuleOpenUtil.checkModuleOpenById(moduleId, true) &&
      linkModel.doLinkTo(Module.pet, false, [], undefined, tab),
  });
}
