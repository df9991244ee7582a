/*
 * Shows the ranking twice over: at once from what `chapterModel` already holds, and again when the
 * answer to the request sent at opening arrives. The window keeps no ranks of its own, so a
 * reopened one has the earlier list to show while it waits. The two row classes share `showPlayer`
 * for name and progress.
 */
import type { Label } from '#engine';
import { fill, lanTxt, netSender, observer, StringUtil } from '#pub';
import type { PortRankInfo } from '#protocol/stage';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { chapterModel, STAGE_RANKS_ARRIVED } from './ChapterModel.ts';
import { portModel } from './PortModel.ts';

/**
 * Places 1 to 3 get a picture, later ones a number.
 */
const MEDALS = 3;

/** The ranking of the players who have come furthest in the stages. */
export class GkRankView extends View('GkRankSkin') {
  override onOpen(): void {
    observer.on(STAGE_RANKS_ARRIVED, this.showRanks, this);
    this.showRanks();
    netSender.c_1215();
  }

  private showRanks(): void {
    const { ranks, myRank } = chapterModel;
    this.lstRank.setDataArr(ranks);
    // Before the first answer `ranks` is undefined and the comparison is false, so the text does
    // not appear while waiting.
    this.txtNoRank.visible = ranks?.length === 0;
    // Rank 0 is falsy and gives way to the text for unranked players.
    this.lblRank.textFlow = fill(lanTxt.stageMyRank, myRank || lanTxt.stageNotRanked, portModel.wavePass);
  }
}

function showPlayer({ txtName, txtValue }: { txtName: Label; txtValue: Label }, info: PortRankInfo): void {
  fitText(txtName, info.name, 240, [20, 18, 16]);
  txtValue.text = StringUtil.substitute(lanTxt.k_2520, info.wavePass);
}

export class GkRankItemRender extends Row('GkRankItemRenderSkin')<PortRankInfo> {
  protected override dataChanged(): void {
    const { rank } = this.data;
    const hasMedal = rank <= MEDALS;
    // Picture and number are both set each time, so a row that changes from place 3 to 4 loses its
    // medal.
    this.imgRankIndex.source = hasMedal ? StringUtil.substitute(ResNameUtil.RANK_ITEM_ICON0, rank) : null;
    this.txtIndex.text = hasMedal ? '' : rank;
    showPlayer(this, this.data);
  }
}

/** One of the leaders, on the stage's own page. */
export class GkSpRankRender extends Row('GkSpRankRenderSkin')<PortRankInfo> {
  protected override dataChanged(): void {
    this.txtIndex.text = StringUtil.substitute(lanTxt.stageRank, this.data.rank);
    showPlayer(this, this.data);
  }
}
