/*
 * Shows the top places of the ladder with their rewards, including places that nobody holds. The
 * reward table decides which lines exist, and the players in cLadderModel.kings are matched to
 * them by rank. The view draws what is known, requests the list and draws again when it arrives.
 */
import { netSender, observer } from '#pub';
import type { CrossLadderKing } from '#protocol/crossLadder';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel } from '#core/items/GridModel';
import { loadServerName } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { cLadderModel, kingPlace } from './CLadderModel.ts';
import { CROSS_KINGS_ARRIVED } from './events.ts';
import { showPlace } from './ladderWidgets.ts';
import { RewardType } from './tables.ts';

const NAME = { room: 150 };

interface King {
  readonly rank: number;
  readonly info: CrossLadderKing | undefined;
}

/** The best players of the highest division, with what their places give. */
export class CLadderKingView extends View('CLadderKingSkin') {
  override onOpen(): void {
    observer.on(CROSS_KINGS_ARRIVED, this.draw, this);
    this.draw();
    netSender.c_5517();
  }
  private draw(): void {
    const places = cLadderModel.getRankRwdCfgs(RewardType.king);
    this.lstKing.setDataArr(
      places.map(({ rank = 0 }): King => ({ rank, info: cLadderModel.kings?.[rank - 1] })),
    );
  }
}

export class CLadderKingItemRender extends Row('CLadderKingItemRenderSkin')<King> {
  protected override dataChanged(): void {
    const { rank, info } = this.data;
    this.fntRank.text = rank;
    this.boxRank.visible = !!info;
    // A place is called empty only after the list has arrived; before that neither box is visible.
    this.boxEmpty.visible = !info && !!cLadderModel.kings;
    const reward = cLadderModel.getRankRwdCfgs(RewardType.king).find((row) => row.rank === rank);
    this.lstItem.setDataArr(gridModel.getGridVoList(reward?.bonus));
    this.lblSvrName.text = '';
    if (!info) return;
    fitText(this.lblName, info.name, NAME.room);
    void loadServerName(info.id).then((server) => {
      // The name arrives later, when this line may already show another king, so it is written
      // only if the data is still the same.
      if (this.data.info === info) this.lblSvrName.text = server;
    });
    const place = kingPlace(info.star);
    this.imgIcon.visible = this.stageView.visible = this.starView.visible = !!place;
    if (place) this.imgIcon.source = showPlace(place, this.stageView, this.starView);
  }
}
