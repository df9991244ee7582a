import { fill, lanTxt, observer } from '#pub';
import { View } from '#core/views/View';
import { FLAGS_CHANGED } from './events.ts';
import { ownFlagCount } from './ownFlagCount.ts';
import { sgzdModel } from './SgzdModel.ts';

/** The flags that the player's guild owns, and how many it may own. */
export class SgzdHoldInfoView extends View('SgzdHoldInfoSkin') {
  override onOpen(): void {
    observer.on(FLAGS_CHANGED, this.showFlags, this);
    this.showFlags();
  }

  private showFlags(): void {
    const flags = sgzdModel.sceneModel.getMyFamilyHoldFLags();
    this.txtNo.visible = !flags.length;
    this.txtInfo.textFlow = fill(lanTxt.k_1749, ...ownFlagCount());
    this.holdLst.setDataArr(flags);
  }
}
