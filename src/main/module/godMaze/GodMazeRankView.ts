/*
 * Shows the ranking of the maze: the first place with the player's figure, the others in a list.
 * The view draws at once from what `godMazeModel` holds, then sends c_11024 and draws again when
 * GOD_MAZE_RANKS_ARRIVED comes. The figure takes a separate way, as it needs the details that
 * PLAYER_DETAILS_ARRIVED brings. The clock and the figure are started here and have to be released
 * in `destroy`.
 */
import { fill, lanTxt, netSender, observer } from '#pub';
import type { GodMazeRankInfo } from '#protocol/godMaze';
import type { PlayerDetails } from '#protocol/rank';
import { figures } from '#common/appearance/figures';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel } from '#core/items/GridModel';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { looks } from '#core/player/looks';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { PLAYER_DETAILS_ARRIVED } from '#module/rank/events';
import { GOD_MAZE_RANKS_ARRIVED } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { showMazeTime, stopMazeTime } from './mazeTime.ts';
import { MazeCoin, type MazeRankRow } from './tables.ts';

const NAME = { first: 220, row: 170, sizes: [22, 20, 18, 16] };
const cellsOf = (reward: string | undefined) => gridModel.getGridVoList(costs(reward), false, false);

interface Place {
  readonly row: MazeRankRow;
  readonly holder: GodMazeRankInfo | undefined;
}

/** The ranking by how much the players have explored. */
export class GodMazeRankView extends View('GodMazeRankSkin') {
  override onOpen(): void {
    observer.on(GOD_MAZE_RANKS_ARRIVED, this.draw, this);
    observer.on(PLAYER_DETAILS_ARRIVED, this.showFigure, this);
    showMazeTime(this.lblTm);
    this.draw();
    netSender.c_11024();
  }
  override destroy(): void {
    stopMazeTime(this.lblTm);
    figures.painter?.rmv(this.boxAvatar);
  }

  private draw(): void {
    const rank = godMazeModel.getMyRank();
    this.lblMyValue.textFlow = fill(lanTxt.k_2194, itemModel.getCountById(MazeCoin.explored));
    // A rank of 0 or less means no place, and a text stands there instead of the number.
    this.lblMyRank.textFlow = fill(lanTxt.godMazeRank, rank > 0 ? rank : lanTxt.k_100);
    const day = godMazeModel.mazeInfo?.rankDay ?? 0;
    // The table has rows for several values of `day`; those of the current one give the limits and
    // rewards.
    const rows = config.godnessMazeRank.list.filter((row) => row.day === day);
    const first = rows.find(({ order }) => order === 1);
    this.lblLimit.textFlow = fill(lanTxt.k_2240, first?.limit ?? 0);
    this.lstItem.setDataArr(cellsOf(first?.reward));
    const { ranks } = godMazeModel;
    // Without a ranking the table's rows stand in, with no holder, so that limits and rewards can
    // still be seen. `slice(1)` cuts by position, not by `order`: both lists must begin with the
    // first place, which has its own box above.
    this.lstRank.setDataArr(
      (ranks.length ? ranks : rows.map((row) => ({ row, holder: undefined }))).slice(1),
    );
    this.showFirst();
  }
  private showFirst(): void {
    const first = godMazeModel.getFristRankInfo();
    this.boxInfo.visible = !!first;
    this.boxEmpty.visible = !first;
    // Nobody holds the first place, so a figure from an earlier drawing has to go.
    if (!first) return figures.painter?.rmv(this.boxAvatar);
    fitText(this.lblFristName, first.name, NAME.first, NAME.sizes);
    this.fntValue.text = first.rankValue;
  }
  private showFigure(player: PlayerDetails): void {
    // The event may bring the details of some other player. With no first place the id is
    // undefined, and nothing is drawn either.
    if (player.playerId !== godMazeModel.getFristRankInfo()?.id) return;
    this.showFirst();
    figures.painter?.show(looks.of(player, false, true), this.boxAvatar, false, player.sex);
  }
}

/** A place from the second on, with the player who holds it. */
export class GodMazeRankRender extends Row('GodMazeRankRenderSkin')<Place> {
  protected override dataChanged(): void {
    const { row, holder } = this.data;
    this.rankView.setRank(row.order);
    this.boxInfo.visible = !!holder;
    // The limit matters for a free place; a taken one shows its holder instead.
    this.imgEmpty.visible = this.lblLimit.visible = !holder;
    this.lblLimit.textFlow = fill(lanTxt.k_2240, row.limit);
    this.lstItem.setDataArr(cellsOf(row.reward));
    if (!holder) return;
    this.faceView.setHeadInfo(holder.head, holder.headFrame);
    fitText(this.lblName, holder.name, NAME.row, NAME.sizes);
    this.lblValue.text = holder.rankValue;
    // An empty guild name falls back to a fixed text.
    this.lblGuild.text = holder.guild || lanTxt.k_134;
  }
}
