import { Row } from '#core/views/Row';
import { openModule } from '#core/mainScreen/openModule';

/** A way to become stronger; the item of its list is the module's id. */
export class WayRender extends Row('WayRenderSkin')<number> {
  override onToStage(): void {
    this.clk(() => openModule(this.data), this);
  }
  protected override dataChanged(): void {
    this.btnWay.data = { moduleId: this.data };
  }
}
