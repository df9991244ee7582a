import type { Button, ColorRect } from '#engine';
import { awaitPictures } from '#pub';
import { QufuComponent } from './QufuComponent.ts';

/** A popup over the login screen: its close button and the dimmed screen beside it close it. */
export abstract class QufuPopup extends QufuComponent {
  declare maskRect: ColorRect;
  declare btnClose: Button;

  protected override onAdded(): void {
    super.onAdded();
    this.btnClose.clk(this.close, this);
    this.maskRect.clk(this.close, this);
    // The dimmed background is shown at once, the rest when its pictures are loaded.
    for (const part of this.children) if (part !== this.maskRect) awaitPictures(part);
  }

  override onStageResize(): void {
    this.fillStage();
  }
}
