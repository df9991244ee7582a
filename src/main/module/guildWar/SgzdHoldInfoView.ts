import { coloured, fill, lanTxt, observer } from '#pub';
import { commonNum } from '#core/tables/config';
import { View } from '#core/views/View';
import { FLAGS_CHANGED } from './events.ts';
import { sgzdModel } from './SgzdModel.ts';
import { WarCommon } from './tables.ts';

const Colour = { held: '#53FF00', full: '#ff0c0c' } as const;

/** The flags that the player's guild holds, and how many it may hold. */
export class SgzdHoldInfoView extends View('SgzdHoldInfoSkin') {
  override onOpen(): void {
    observer.on(FLAGS_CHANGED, this.showFlags, this);
    this.showFlags();
  }

  private showFlags(): void {
    const flags = sgzdModel.sceneModel.getMyFamilyHoldFLags();
    const limit = commonNum(WarCommon.flagLimit);
    const count = coloured(flags.length, flags.length >= limit ? Colour.full : Colour.held);
    this.txtNo.visible = !flags.length;
    this.txtInfo.textFlow = fill(lanTxt.k_1749, count, limit);
    this.holdLst.setDataArr(flags);
  }
}
