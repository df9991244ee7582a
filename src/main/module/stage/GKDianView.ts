import { Module } from '#core/jumps/modules';
import type { DisplayObject } from '#engine';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { GUIDE_RED } from '#module/guide/events';
import { STAGE_RED } from './events.ts';

/** The window of the stages: the present one, the goals of growth, the world and its chronicle. */
export class GKDianView extends View('GKDianSkin') {
  override moduleId = Module.stage;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, showOpt } = this;
    for (const tab of tabBtn.items) tab.visible = !!linkModel.getPageClass(tab.moduleId);
    this.bindRedCtrl(STAGE_RED.any, tabBtn.getTabBtn(0)!);
    this.bindRedCtrl(GUIDE_RED.growth, tabBtn.getTabBtn(1)!);
    tabBtn.init(null, stackView, showOpt.tab, params, showOpt.childTab, 0, true);
  }

  /** The page that is shown; guides find its controls by this name. */
  get page(): DisplayObject | undefined {
    return this.stackView.children[0];
  }
}

linkModel.registerHub(GKDianView, 'GKDianSkin');
