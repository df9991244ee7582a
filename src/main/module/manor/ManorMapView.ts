import { Module } from '#core/jumps/modules';
import { Img } from '#engine';
import { cityBuildings } from '#core/mainScreen/cityBuildings';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ManorBuildView } from './ManorBuildView.ts';
import { ManorHarvestView } from './ManorHarvestView.ts';
import { HALL, MANOR_RED, type ManorBuildRow, manorModel } from './ManorModel.ts';

/** A building's picture stands over its plate. The hall's plate lies near the upper edge, so it covers the palace's foot. */
const PICTURE = { size: 200, x: 55, y: -164, hallY: -100 } as const;

/** The map of the manor, with its buildings and the button for the harvest. */
export class ManorMapView extends View('ManorMapSkin') {
  override moduleId = Module.manor;

  override onOpen(): void {
    const { hall1, hall2, hall3, hall4, hall5, grpDB } = this;
    grpDB.removeChildren();
    for (const [i, hall] of [hall1, hall2, hall3, hall4, hall5].entries()) {
      const row = config.manorbuild?.get(i + 1);
      hall.setData(row);
      if (!row) continue;
      const picture = grpDB.addChild(new Img());
      picture.source = `nsld_panel_${row.id}_png`;
      picture.x = hall.x + PICTURE.x;
      picture.y = hall.y + (row.id === HALL ? PICTURE.hallY : PICTURE.y);
      picture.width = picture.height = PICTURE.size;
      for (const control of [picture, hall]) control.clk(() => this.enter(row), this);
    }
    this.btnGet.clk(() => ui.popup(ManorHarvestView), this);
  }

  private enter({ id }: ManorBuildRow): void {
    if (manorModel.checkBuildOpen(id, true)) ui.popup(ManorBuildView, { params: [id] });
  }
}

linkModel.register(Module.manor, { openView: ManorMapView });
cityBuildings.add('right', { moduleId: Module.manor, picture: 'zc_panel_nsld_png', red: MANOR_RED });
