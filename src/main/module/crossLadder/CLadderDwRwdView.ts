/*
 * Lists the division rewards of the ladder beside the player's own division, and lets him claim
 * what he has reached. The view redraws from cLadderModel on CROSS_LADDER_CHANGED, so a claim
 * shows its effect once that event follows. Each line works out for itself whether its reward has
 * been claimed.
 */
import { RewardState } from '#core/items/rewardState';
import { lanTxt, observer, request } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { cLadderModel, placeOf } from './CLadderModel.ts';
import { CROSS_LADDER_CHANGED } from './events.ts';
import { showPlace } from './ladderWidgets.ts';
import { RewardType, type WorldRankRewardRow } from './tables.ts';

/** The rewards for reaching each division, once a season. */
export class CLadderDwRwdView extends View('CLadderDwRwdSkin') {
  override onOpen(): void {
    this.btnRwd.clk(this.claim, this);
    observer.on(CROSS_LADDER_CHANGED, this.draw, this, true);
  }
  private draw(): void {
    this.lstRwd.setDataArr(cLadderModel.getRankRwdCfgs(RewardType.division));
    this.imgIcon.source = showPlace(placeOf(cLadderModel.getCLadderInfo()), this.stageView, this.startView);
    this.btnRwd.showEffect = cLadderModel.hasDivisionReward;
    // The stars and the hint about the first match take turns: exactly one of them is visible.
    this.startView.visible = this.hasFought;
    this.txtFirstMatch.visible = !this.hasFought;
  }
  /** The lowest division is shown to newcomers as well, but nobody has reached it before his first match. */
  private get hasFought(): boolean {
    return cLadderModel.getCLadderInfo().dan > 0;
  }
  private claim(): void {
    // One request without a division in it covers the claim. With nothing to claim, the message
    // depends on whether the player has fought yet.
    if (cLadderModel.hasDivisionReward) request(5513).c_5516();
    else ui.showMsg(this.hasFought ? lanTxt.crossLadderNoReward : lanTxt.crossLadderFirstMatch);
  }
}

export class CLadderKingAwardRender extends Row('CLadderKingAwardRenderSkin')<WorldRankRewardRow> {
  protected override dataChanged(): void {
    const row = config.worldRank.get(this.data.dan);
    this.imgIcon.source = row ? `${row.icon}_png` : null;
    this.imgStage0.source = row ? `${row.icon}_txt_png` : null;
    // Only a claimed reward gets the mark; all other states look alike here.
    this.imgHasGet.visible = cLadderModel.divisionState(this.data) === RewardState.claimed;
    this.lstRwd.setDataArr(gridModel.getGridVoList(this.data.bonus));
  }
}
