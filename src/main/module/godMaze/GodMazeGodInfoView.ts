import { lanTxt } from '#pub';
import { GodPropInfoView } from '#common/goddess/GodPropInfoView';
import type { PropSource } from '#core/player/PropUtil';
import { godMazeModel } from './GodMazeModel.ts';
import { joinedGrowth } from './mazeProps.ts';

/** A goddess as she is in the maze, with her arm or without. `joined` for one who isn't the player's own. */
export class GodMazeGodInfoView extends GodPropInfoView {
  private arms = false;
  private joined = false;

  override onOpen(godCfgId = 0, arms = false, joined = false): void {
    this.arms = arms;
    this.joined = joined;
    super.onOpen(godCfgId);
    // What her attributes are made of outside doesn't hold here.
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
