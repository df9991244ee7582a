import { lanTxt, netSender } from '#pub';
import type { Msg } from '#protocol/wire';
import { fitText } from '#common/controls/texts/fitText';
import { View } from '#core/views/View';
import { sgzdModel, WarRanks } from './SgzdModel.ts';

const SIZES = [46, 40, 34, 28];

/** The result of the war, with its winner if there is one. The button leaves the war's map. */
export class SgzdResultView extends View('SgzdResultSkin') {
  override onOpen({ kingFamilyName }: Msg<4765>): void {
    fitText(this.txtFamilyName, kingFamilyName || lanTxt.k_134, this.txtFamilyName.width, SIZES);
    this.btnRank.clk(() => sgzdModel.showRanks(WarRanks.last), this);
    this.btnQuiit.clk(() => {
      netSender.c_1053();
      this.close();
    }, this);
  }
}
