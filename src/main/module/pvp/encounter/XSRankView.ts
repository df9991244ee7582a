import { lanTxt, observer } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { ENCOUNTERS_CHANGED } from '../events.ts';
import type { MeetRankRow } from '../tables.ts';
import { xsModel } from '../XsModel.ts';

/** The number of backgrounds: one for each of the first places, and the last one for all others. */
const BACKGROUNDS = 4;

/** The daily rewards for the places in the ranking of encounters. */
export class XSRankView extends View('XSRankSkin') {
  override onOpen(): void {
    observer.on(ENCOUNTERS_CHANGED, this.draw, this);
    this.draw();
  }

  private draw(): void {
    this.lstRank.setDataArr(config.meetRank.list);
    this.lblRank.text = xsModel.rank || lanTxt.k_100;
    this.lblValue.text = xsModel.pk;
  }
}

export class XSRankRender extends Row('XSRankRenderSkin')<MeetRankRow> {
  protected override dataChanged(): void {
    const { rank, reward } = this.data;
    const [first, last] = rank;
    this.imgBg.source = `phb_bg_pw${Math.min(first, BACKGROUNDS)}_png`;
    this.rankItem.setRank(rank);
    this.lblRank.text = xsModel.rank >= first && xsModel.rank <= last ? lanTxt.pvpOwnPlace : '';
    this.lstItem.setDataArr(gridModel.getGridVoList(reward));
  }
}
