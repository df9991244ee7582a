import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { CONSTELLATION_RED } from './ConstellationModel.ts';
import { StarMapView } from './StarMapView.ts';
import { StarPlaceView } from './StarPlaceView.ts';
import { ConstellationModule } from './tables.ts';

const { starMap, saintCloth } = ConstellationModule;
const LEGEND_TAB = 2;

/** The star map and the saint cloth. The hub of legends shows both as one page, under the cloth's module. */
export class ConstellationMainView extends View('ConstellationMainSkin') {
  override moduleId = saintCloth;

  override onOpen(): void {
    const { tabBtn } = this;
    this.bindRedCtrl(CONSTELLATION_RED.map, tabBtn.getTabBtn(0)!);
    this.bindRedCtrl(CONSTELLATION_RED.cloth, tabBtn.getTabBtn(1)!);
    tabBtn.init([StarMapView, StarPlaceView], this.stackView, this.showOpt.tab);
  }
}

linkModel.register(saintCloth, { openView: ConstellationMainView });
linkModel.register(starMap, { openView: 'LegendTabBtnView', link: LEGEND_TAB });
