/*
 * Shows the page from which a player enters the guild trial, with the boxes that his score opens.
 * The page and its rows read the same base info from the trial model, and a redraw sets the list
 * of boxes again along with the texts. The button and the boxes send requests, and the page
 * changes when news of the trial arrives. Loading the module also makes the page reachable by
 * links.
 */
import { Module } from '#core/jumps/modules';
import { coloured, ColorUtil, fill, lanTxt, MovieClip, observer, request } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { RewardPreviewView } from '#common/rewards/RewardPreviewView';
import { NEXT_HOUR } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_TRIAL_CHANGED } from '#module/guild/events';
import { GuildActivity, type GuildChallengeGiftRow, turnAwayGuildless } from '#module/guild/FamilyModel';
import { familySLModel } from '#module/guild/FamilySLModel';
import { FamilySLRankView } from './rankViews.ts';

/** The guild trial: the day's entries, the score with its boxes, and the button that enters. */
export class FamilySLView extends View('FamilySLSkin') {
  override moduleId = Module.guildTrial;

  override onOpen(): void {
    // This has to come first: for a player without a guild no listener is added and nothing is
    // drawn.
    if (turnAwayGuildless(this)) return;
    observer.post(MODULE_TITLE, 'module_title_129_png');
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.guildTrial] }), this);
    this.btnRank.clk(() => ui.popup(FamilySLRankView), this);
    this.btnFight.clk(this.enter, this);
    // Whether the trial is open depends on the time of day, so the page is also redrawn on the
    // hour, without news from the server.
    for (const event of [GUILD_TRIAL_CHANGED, NEXT_HOUR]) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { familyExerciseTimes: left = 0, score = 0 } = familySLModel.getBaseInfo() ?? {};
    const times = config.guildActivity.get(GuildActivity.trial)?.times ?? 0;
    const isOpen = familySLModel.checkIsOpen();
    this.txtScore.textFlow = fill(lanTxt.guildTrialScore, score);
    this.txtTimes.textFlow = fill(
      lanTxt.guildTrialTimes,
      coloured(left, left > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S),
      times,
    );
    this.txtOpen.text = config.guildActivity.get(GuildActivity.trial)?.noteId ?? '';
    this.txtOpen.textColor = isOpen ? ColorUtil.GREEN : ColorUtil.RED;
    // The button gleams just when `enter` would let the player through.
    this.btnFight.showEffect = isOpen && left > 0;
    this.lstBox.setDataArr(config.guildChallengeGift?.list);
  }

  private enter(): void {
    // The model is asked again at the tap, as the page may have been drawn earlier. A closed trial
    // is reported before used-up attempts.
    const { familyExerciseTimes: left = 0 } = familySLModel.getBaseInfo() ?? {};
    if (!familySLModel.checkIsOpen()) return ui.showMsg(lanTxt.guildTrialClosed);
    if (left <= 0) return ui.showMsg(lanTxt.guildUsedUp);
    request(5907).c_5900();
  }
}
linkModel.register(Module.guildTrial, { openView: FamilySLView });

const GLEAM = { url: 'win_star', pos: { x: 71, y: 60 } };

/** A box that a score opens. */
export class FamilySLRwdRender extends Row('FamilySLRwdRenderSkin')<GuildChallengeGiftRow> {
  /**
   * Set when the row is drawn and read at a tap, so the tap does what the row shows.
   */
  private isReady = false;

  override onToStage(): void {
    this.clk(this.claim, this);
  }
  protected override dataChanged(): void {
    const { id, need } = this.data;
    const { rewardedBoxes = [], score = 0 } = familySLModel.getBaseInfo() ?? {};
    const isClaimed = rewardedBoxes.includes(id);
    // The exact score is enough: with a need of 100, a score of 99 isn't ready and 100 is.
    this.isReady = !isClaimed && score >= need;
    this.imgCan.visible = this.imgRed.visible = this.isReady;
    this.imgHas.visible = isClaimed;
    // The name contains the row's id, so a new row in the table needs a picture with its number.
    this.imgIcon.source = `gh_ghsl_icn_bx${id}_png`;
    const colour = score >= need ? ColorUtil.GREEN_S : ColorUtil.NORMAL_S;
    // The first figure stops at the need: a score of 130 reads 100 of 100, a score of 40 reads 40
    // of 100.
    this.lblCount.textFlow = fill(lanTxt.k_77, Math.min(score, need), need, colour);
    MovieClip.addDisplayMc(this.grpEff, this.isReady ? GLEAM : null, this.isReady);
  }
  private claim(): void {
    const { id, reward } = this.data;
    // A box that is still closed or already claimed shows its contents instead.
    if (this.isReady) request(5902).c_5904(id);
    else ui.popup(RewardPreviewView, { params: [[{ caption: lanTxt.guildTrialBox, items: reward }]] });
  }
}
