import { lanTxt } from '#pub';
import { GodPropInfoView } from '#common/goddess/GodPropInfoView';
import type { PropSource } from '#core/player/PropUtil';
import { godMazeModel } from './GodMazeModel.ts';
import { joinedGrowth } from './mazeProps.ts';

/** The attributes that a goddess has in the maze. */
export class GodMazeGodInfoView extends GodPropInfoView {
  /** Whether the attributes of her weapon are included. */
  private arms = false;
  /** Whether she has joined the player only for this maze. */
  private joined = false;

  override onOpen(godCfgId = 0, arms = false, joined = false): void {
    this.arms = arms;
    this.joined = joined;
    super.onOpen(godCfgId);
    // The note says where a goddess's attributes come from outside the maze, which isn't true here.
    this.lblTips.visible = false;
    if (!joined) return;
    const { level, star } = joinedGrowth();
    this.lblStar.text = star;
    this.lblLvl.text = level + lanTxt.k_698;
  }

  protected override propsOf(godId: number): PropSource {
    const { level, star } = this.joined ? joinedGrowth() : {};
    return godMazeModel.getGodPropsByCfgId(godId, this.arms, level, star);
  }
}
