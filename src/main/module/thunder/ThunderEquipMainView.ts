import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { THUNDER_MODULE, ThunderRed } from './tables.ts';

/** Thunder equipment: the sets that are worn, and their energy. */
export class ThunderEquipMainView extends View('ThunderEquipMainSkin') {
  override moduleId = THUNDER_MODULE;

  override onOpen(...params: unknown[]): void {
    const { tabBtn } = this;
    [ThunderRed.wear, ThunderRed.energy].forEach((key, tag) => this.bindRedCtrl(key, tabBtn.getTabBtn(tag)!));
    tabBtn.init(null, this.stackView, this.showOpt.tab, params);
  }
}

linkModel.register(THUNDER_MODULE, { openView: ThunderEquipMainView });
linkModel.registerHub(ThunderEquipMainView, 'ThunderEquipMainSkin');
