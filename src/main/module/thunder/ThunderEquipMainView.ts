/*
 * Opens the frame page whose tabs hold the worn sets and their energy, and registers it for links
 * to the thunder module.
 */
import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { ThunderRed } from './tables.ts';

/** Thunder equipment: the sets that are worn, and their energy. */
export class ThunderEquipMainView extends View('ThunderEquipMainSkin') {
  override moduleId = Module.thunder;

  override onOpen(...params: unknown[]): void {
    const { tabBtn } = this;
    // The place in the list is the tab's number: wear on tab 0, energy on tab 1.
    [ThunderRed.wear, ThunderRed.energy].forEach((key, tag) => this.bindRedCtrl(key, tabBtn.getTabBtn(tag)!));
    tabBtn.init(null, this.stackView, this.showOpt.tab, params);
  }
}

linkModel.register(Module.thunder, { openView: ThunderEquipMainView });
linkModel.registerHub(ThunderEquipMainView, 'ThunderEquipMainSkin');
