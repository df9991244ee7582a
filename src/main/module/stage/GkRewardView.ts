/*
 * Shows the progress towards the next chronicle as numbers and a bar, and marks when one can be
 * activated. It redraws on stage, chronicle and condition events, as each can change that.
 */
import { observer } from '#pub';
import { CONDITIONS_CHANGED, STAGE_PROGRESS } from '#core/events';
import { View } from '#core/views/View';
import { CHRONICLE_CHANGED } from '#module/chronicle/events';
import { canActivateChronicle, groupOf, openChronicle, waitingChronicle } from './chronicleLink.ts';
import { portModel } from './PortModel.ts';

/** How many stages it takes until the next chronicle. */
export class GkRewardView extends View('GkRewardSkin') {
  override onOpen(): void {
    // A waiting chronicle goes first; otherwise the tap opens the group of the one in progress.
    this.clk(() => openChronicle(waitingChronicle() || groupOf(portModel.curRwd.jigsawId)), this);
    for (const event of [STAGE_PROGRESS, CHRONICLE_CHANGED, CONDITIONS_CHANGED])
      observer.on(event, this.update, this);
    this.update();
  }

  private update(): void {
    const { progress, total } = portModel.curRwd;
    const { rdBar } = this;
    this.txtPrg.text = `${progress}/${total}`;
    // With 3 of 12 a quarter of the bar shows. A total of 0 is replaced by 1 to avoid dividing by
    // zero.
    rdBar.mask = { x: 0, y: 0, width: (rdBar.width * progress) / (total || 1), height: rdBar.height };
    this.img_tip.visible = canActivateChronicle();
  }
}
