import { Row } from '#core/views/Row';

/** One way to an item as a picture; the item of its list is the module's id. */
export class RoadRender extends Row('RoadRenderSkin')<number> {
  protected override dataChanged(): void {
    this.btnRoad.data = { moduleId: this.data };
    this.imgTJ.visible = this.itemIndex === 0;
  }
}
