/*
 * Shows how far the player has come in the layers, and leads into a room, the ranks and an
 * explanation. The numbers come from `teamFbModel`, which stores the server's message first and
 * then posts the event that redraws the view and its list. The rows compare their layer with the
 * model's best, so they have to be drawn again whenever it changes.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, netSender, observer } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { gridModel } from '#core/items/GridModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TEAM_INFO_CHANGED } from './events.ts';
import { type TeamLayerRow } from './tables.ts';
import { teamFbModel } from './TeamFbModel.ts';
import { TeamRankView } from './teamPopups.ts';

/** The team dungeon among the trials: what its layers give, and the way into a room. */
export class TeamFbView extends View('TeamFbSkin') {
  override onOpen(): void {
    this.btnTeam.clk(() => {
      // Nothing is opened here: the model opens the room when message 11201 brings one.
      if (ModuleOpenUtil.checkModuleOpenById(Module.teamDungeon, true)) netSender.c_11200();
    }, this);
    this.btnRank.clk(() => ui.popup(TeamRankView), this);
    this.btnWen.clk(() => ui.popup(ExplainPlayView, { params: [Module.teamDungeon] }), this);
    observer.on(TEAM_INFO_CHANGED, this.showInfo, this, true);
  }
  private showInfo(): void {
    this.txtBest.textFlow = fill(lanTxt.teamBest, teamFbModel.best);
    this.txtLeft.textFlow = fill(lanTxt.teamLeft, teamFbModel.left);
    // Filled first, so that the scroll below finds its rows. A best of 7 scrolls to index 6, and a
    // best of 0 stays at index 0 instead of -1.
    this.lstLayer.setDataArr(config.teamFbLayer.list);
    // Scroll to the last layer that was passed; the next ones follow below it.
    this.lstLayer.scrollToIndex(Math.max(0, teamFbModel.best - 1), 0, true);
  }
}

export class TeamLayerRender extends Row('TeamLayerRenderSkin')<TeamLayerRow> {
  protected override dataChanged(): void {
    const { id, monsters, extraReward } = this.data;
    this.txtLayer.textFlow = fill(lanTxt.teamLayer, id);
    // A layer with exactly one monster counts as a boss layer.
    this.imgBoss.visible = monsters.length === 1;
    this.imgDone.visible = id <= teamFbModel.best;
    this.rewardList.setDataArr(gridModel.getGridVoList(extraReward));
  }
}
