/*
 * Shows the ranking of the play and, on a second tab, the rewards for places and scores.
 * `GoddessGuardRankView` is the frame that switches between the two pages. It can be opened during
 * the play with both tabs, or as the final result, without tabs and with a countdown. The ranking
 * page redraws itself whenever the model receives new ranks.
 */
import { groundOfPlace, MEDALS, readRank } from '#common/players/RankItemView';
import type { ComponentProps, KindOf } from '#engine';
import { CDUtil, lanTxt, netSender, StringUtil } from '#pub';
import type { GuardRank } from '#protocol/goddessGuard';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { RANKS_CHANGED } from './events.ts';
import { goddessGuardModel } from './GoddessGuardModel.ts';
import type { GoddessRankRow, GoddessRewardRow } from './tables.ts';

/**
 * Adds the preview page to the engine's kinds for type checking only; nothing of this runs.
 */
declare module '#engine' {
  interface Kinds {
    GoddessGuardRwdPreviewView: KindOf<GoddessGuardRwdPreviewView, ComponentProps>;
  }
}

/**
 * In the order of the tabs, as the selected index picks the title.
 */
const TITLES = ['main_title_jfph_png', 'szgd_jltxt_jlyl_png'];
const CLOSES_AFTER_SECONDS = 10;

export class GoddessGuardRankRender extends Row('GoddessGuardRankRenderSkin')<GuardRank> {
  protected override dataChanged(): void {
    const { playerId, name, familyName, score } = this.data;
    const place = this.itemIndex + 1;
    const { imgIcon, imgRank, lblRank, lblGuild, lblName } = this;
    this.imgBg.source = groundOfPlace(place);
    // Places up to `MEDALS` show a picture, all later ones a number; exactly one of the two is
    // visible.
    const hasMedal = place <= MEDALS;
    imgRank.visible = hasMedal;
    imgRank.source = hasMedal ? StringUtil.substitute(ResNameUtil.RANK_ITEM_ICON0, place) : null;
    imgIcon.visible = lblRank.visible = !hasMedal;
    lblRank.text = place;
    // A player without a family gets a fixed text instead of an empty label.
    fitText(lblGuild, familyName || lanTxt.k_134, lblGuild.width);
    fitText(lblName, name, lblName.width);
    // Makes the player's own line stand out; it is set for every row, so bold type does not remain
    // when a row gets other data.
    lblName.bold = playerId === userModel.playerid;
    this.lblScore.text = score;
  }
}

/** The ranking of all players by score. */
export class GoddessGuardPlayerRankView extends View('GoddessGuardPlayerRankSkin') {
  override onOpen(): void {
    goddessGuardModel.on(RANKS_CHANGED, this.draw, this);
    this.draw();
  }
  private draw(): void {
    const { ranks } = goddessGuardModel;
    this.listRank.setDataArr(ranks);
    this.lblNone.visible = !ranks.length;
  }
}

export class GoddessGuardRewardRender extends Row('GoddessGuardRewardRenderSkin')<GoddessRankRow> {
  protected override dataChanged(): void {
    // A row for a single place, such as 1 to 1, shows just the number in `grpHigh`; a row for
    // places 4 to 10 shows "4-10".
    const [first, last] = readRank(this.data.rank);
    this.grpHigh.visible = first === last;
    this.lblRank.visible = first !== last;
    this.fntRank.text = first;
    this.lblRank.text = `${first}-${last}`;
    this.list.setDataArr(gridModel.getGridVoList(this.data.reward));
  }
}
export class GoddessGuardScoreRender extends Row('GoddessGuardScoreRenderSkin')<GoddessRewardRow> {
  protected override dataChanged(): void {
    this.lblNum.text = this.data.score;
    this.list.setDataArr(this.data.reward);
  }
}

/** The rewards for places and for scores. */
export class GoddessGuardRwdPreviewView extends View('GoddessGuardRwdPreSkin') {
  override onOpen(): void {
    this.listRank.setDataArr(config.goddessRank.list);
    this.listScore.setDataArr(config.goddessReward.list);
  }
}

/** The ranking and its rewards. At the end of the play it closes by itself, and the player leaves the play. */
export class GoddessGuardRankView extends View('GoddessGuardRankSkin') {
  private isEnd = false;

  override onOpen(tab = 0, isEnd = false): void {
    const { tabBtn, btnClose } = this;
    this.isEnd = isEnd;
    tabBtn.pageParams = () => [isEnd];
    tabBtn.on(TAB_CHANGED, this.showTitle, this);
    // The tab may come as any number: 1.7 becomes 1, while a negative value or NaN becomes 0.
    tabBtn.init(
      [GoddessGuardPlayerRankView, GoddessGuardRwdPreviewView],
      this.grpContent,
      Math.max(0, Math.trunc(tab) || 0),
      [isEnd],
    );
    // Sets the title for the tab shown on opening; later changes come through `TAB_CHANGED`.
    this.showTitle();
    btnClose.visible = isEnd;
    tabBtn.visible = !isEnd;
    if (!isEnd) return;
    btnClose.clk(() => this.close(), this);
    // The button and the countdown on its label both end in `close`, so the player leaves the play
    // in the same way.
    CDUtil.ins.addTxt(btnClose.labelDisplay, CLOSES_AFTER_SECONDS, () => this.close(), this, lanTxt.k_245);
  }
  override onClose(): void {
    // Closing the ranking during the play must not throw the player out, and after the end the
    // message is sent only if he is still in this play.
    if (this.isEnd && userModel.playsType === Play.goddessGuard) netSender.c_1053();
  }
  override destroy(): void {
    // Stops the countdown, which would otherwise try to close the view again after it is gone.
    if (this.btnClose.labelDisplay) CDUtil.ins.remove(this.btnClose.labelDisplay);
  }

  private showTitle(): void {
    this.bgView.title = TITLES[this.tabBtn.selectIndex] ?? TITLES[0];
  }
}
