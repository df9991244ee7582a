import { Row } from '#core/views/Row';

/** A module where the player gets an item, as a picture. `data` is the module's id. */
export class RoadRender extends Row('RoadRenderSkin')<number> {
  protected override dataChanged(): void {
    this.btnRoad.data = { moduleId: this.data };
    this.imgTJ.visible = this.itemIndex === 0;
  }
}
