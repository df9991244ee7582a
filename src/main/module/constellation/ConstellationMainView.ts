import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { CONSTELLATION_RED } from './ConstellationModel.ts';
import { StarMapView } from './StarMapView.ts';
import { StarPlaceView } from './StarPlaceView.ts';

const LEGEND_TAB = 2;

/** The star map and the saint cloth. The hub of legends shows both as one page, under the cloth's module. */
export class ConstellationMainView extends View('ConstellationMainSkin') {
  override moduleId = Module.saintCloth;

  override onOpen(): void {
    const { tabBtn } = this;
    this.bindRedCtrl(CONSTELLATION_RED.map, tabBtn.getTabBtn(0)!);
    this.bindRedCtrl(CONSTELLATION_RED.cloth, tabBtn.getTabBtn(1)!);
    tabBtn.init([StarMapView, StarPlaceView], this.stackView, this.showOpt.tab);
  }
}

linkModel.register(Module.saintCloth, { openView: ConstellationMainView });
linkModel.register(Module.constellation, { openView: 'LegendTabBtnView', link: LEGEND_TAB });
