/*
 * Lists the talents won in the maze with icon, level and effect. The view hands `talentList` from
 * `godMazeModel` to the list on opening and on each GOD_MAZE_TALENTS_CHANGED, and each row looks
 * up its talent in the table by id.
 */
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import type { GodMazeTalent } from '#protocol/godMaze';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GOD_MAZE_TALENTS_CHANGED } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { chipOf, talentName } from './GodMazeTalentView.ts';

const NAME = { room: 150, sizes: [24, 22, 20, 18] };

export class GodMazeTalentListRender extends Row('GodMazeTalentListRenderSkin')<GodMazeTalent> {
  protected override dataChanged(): void {
    const { talentId, level } = this.data;
    const row = config.godnessMazeTalent.get(talentId);
    // A talent that the table does not know leaves the row as it is.
    if (!row) return;
    this.imgquality.source = `ns_bq_${row.bossTalent}_png`;
    this.imgIcon.source = ResNameUtil.getSkilIcon(row.icon);
    this.imgChip.source = chipOf(row.godnessType);
    this.lblLvl.textFlow = fill(lanTxt.k_81, level);
    // `bossTalent` serves as the quality, for the frame above as well as for the colour of the
    // name.
    this.lblName.textColor = ColorUtil.COLOR_NUM[row.bossTalent]!;
    fitText(this.lblName, talentName(row), NAME.room, NAME.sizes);
    // The level multiplies the numbers in the text: a ratio of 1.5 reads 4.5 at level 3.
    this.lblDesc.textFlow = godMazeModel.getTalentMsg(row, level);
  }
}

/** The talents that the player has won in this maze. */
export class GodMazeTalentListView extends View('GodMazeTalentListSkin') {
  override onOpen(): void {
    observer.on(GOD_MAZE_TALENTS_CHANGED, this.draw, this);
    this.lstTalent.scrollV = 0;
    this.draw();
  }
  private draw(): void {
    const { talentList } = godMazeModel;
    this.lstTalent.setDataArr(talentList);
    this.lblEmpty.visible = !talentList.length;
  }
}
