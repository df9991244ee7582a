/*
 * Shows the two rings as tabs of one popup, with a button that leads to the eye. Opening first
 * binds listeners and red dots, then lets the tab bar build its pages, and paints the tabs last. A
 * chosen tab writes its index to `ringModel.ringType`, which the model compares with the ring in
 * an answer to decide whether a new level is celebrated.
 */
import { Module } from '#core/jumps/modules';
import type { PartsOf } from '#engine';
import { ColorUtil, MovieClip, observer } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import type { TabBtn } from '#common/controls/tabs/TabBtn';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { RINGS_CHANGED } from './events.ts';
import { RingGuardView } from './RingGuardView.ts';
import { ringModel, RingRed } from './RingModel.ts';

type RingTab = TabBtn & PartsOf<'RingBtnSkin'>;

const NAMES = ['js_txt_phjz_png', 'js_txt_shjz_png'];
const DOT = { x: 82, y: 15 };
const TAB_SCALE = 0.38;

/** The two rings, each on a tab, and the way to the eye. */
export class RingView extends View('RingSkin') {
  override onOpen(tab = 0): void {
    const { tabBtn, btnEye } = this;
    observer.on(RINGS_CHANGED, this.showTabs, this);
    tabBtn.on(TAB_CHANGED, this.tabChanged, this);
    for (const ctrl of this.tabs) this.bindRedCtrl(RingRed.ring, { ctrl, pos: DOT }, ctrl.tag);
    // The page gets its ring as a parameter, because it opens before `TAB_CHANGED` is posted.
    tabBtn.pageParams = () => [tabBtn.selectIndex];
    // Comes after the `TAB_CHANGED` listener, so that the first selection already sets the model's
    // ring and the title. A negative tab opens the first one.
    tabBtn.init([RingGuardView, RingGuardView], this.stackView, Math.max(0, tab));
    btnEye.clk(() => linkModel.doLinkTo(Module.ringEye), this);
    this.bindRedCtrl(RingRed.eye, btnEye);
    this.showTabs();
  }

  private get tabs(): RingTab[] {
    return this.tabBtn.items as RingTab[];
  }

  private tabChanged(): void {
    ringModel.ringType = this.tabBtn.selectIndex;
    this.bgView.title = ringModel.ringTitle[ringModel.ringType];
  }

  private showTabs(): void {
    const isOpen = ModuleOpenUtil.checkModuleOpenById(Module.ring);
    this.tabs.forEach((tab, type) => {
      const isActive = ringModel.getIsAct(type);
      tab.imgName.source = NAMES[type]!;
      tab.imgLock.visible = !isActive;
      // Gray needs both an inactive ring and a closed module: an activated ring keeps its colours.
      tab.filters = isActive || isOpen ? null : ColorUtil.FILTER_GRAY;
      MovieClip.addDisplayMc(tab.grpEff, { url: ringModel.getRingEff(type), scale: TAB_SCALE }, true);
    });
  }
}

linkModel.register(Module.ring, { openView: RingView, openType: 1 });
