import { View } from '#core/views/View';
import { GodEquipShenLianView } from './GodEquipShenLianView.ts';
import { CASTING_RED } from './GodEquipShenZhuModel.ts';
import { GodEquipShenZhuView } from './GodEquipShenZhuView.ts';
import { GodEquipSplitView } from './GodEquipSplitView.ts';

/** The page of the goddesses' hub where their equipment is cast, refined and recycled. */
export class GodDessShenZhuMain extends View('GodDessShenZhuMainSkin') {
  override onOpen(...params: unknown[]): void {
    const { tabBtn } = this;
    this.bindRedCtrl(CASTING_RED.any, tabBtn.getTabBtn(0)!);
    tabBtn.init(
      [GodEquipShenZhuView, GodEquipShenLianView, GodEquipSplitView],
      this.stackView,
      this.showOpt.tab,
      params,
    );
  }
}
