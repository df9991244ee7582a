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

/** Size and position of a building's picture, relative to its sign. */
const BUILDING = { size: 200, x: 55, y: -164 } as const;
/** The hall's sign is close to the upper edge, so the palace is larger and stands behind it. */
const PALACE = { size: 300, x: 5, y: -126 } as const;
/** Where the hall's sign takes taps: on the whole palace, down to the roof of the building below. */
const PALACE_AREA = { x: 5, y: -126, width: 300, height: 276 };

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
      const isPalace = row.id === HALL;
      const { size, x, y } = isPalace ? PALACE : BUILDING;
      picture.x = hall.x + x;
      picture.y = hall.y + y;
      picture.width = picture.height = size;
      hall.clk(() => this.enter(row), this);
      if (isPalace) hall.hitArea = PALACE_AREA;
      else picture.clk(() => this.enter(row), this);
    }
    this.btnGet.clk(() => ui.popup(ManorHarvestView), this);
  }

  private enter({ id }: ManorBuildRow): void {
    if (manorModel.checkBuildOpen(id, true)) ui.popup(ManorBuildView, { params: [id] });
  }
}

linkModel.register(Module.manor, { openView: ManorMapView });
cityBuildings.add('right', { moduleId: Module.manor, picture: 'zc_panel_nsld_png', red: MANOR_RED });
