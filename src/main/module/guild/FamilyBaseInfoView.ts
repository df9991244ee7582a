/*
 * Shows the guild's figures, notice and fund progress on top of the member list inherited from
 * `MemberList`. Opening sets up this screen's buttons first and then hands over to the base, which
 * subscribes to guild and member changes and calls `draw`, so the override here refreshes both
 * parts together. The red dot also follows the count of applications on its own, without a full
 * redraw.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, MovieClip, observer } from '#pub';
import type { ViewClass } from '#core/views/ShowOpt';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_APPLICATIONS_COUNTED } from './events.ts';
import { MemberList } from './FamilyMemberView.ts';
import { FamilyModel, familyModel } from './FamilyModel.ts';
import { FamilyNoticeView } from './FamilyNoticeView.ts';
import { FamilyOtherApplyView } from './FamilyOtherApplyView.ts';

/** Opens a popup that only some posts permit. */
function popupWithPermission(order: number, view: ViewClass): void {
  if (familyModel.getSelfCanOrder(order)) ui.popup(view);
  else ui.showMsg(lanTxt.k_975);
}

/** The player's guild: its figures and its notice above the members. */
export class FamilyBaseInfoView extends View('FamilyBaseInfoSkin', MemberList) {
  /** A light at the end of the progress bar. */
  private spark: MovieClip | null = null;

  override onOpen(): void {
    // The clip is created on the first opening and kept until `destroy` gives it back. Without
    // `??=`, each reopening would add another light to the group.
    this.spark ??= this.grpEff.addChild(MovieClip.get(true).play('us_jdt', 0));
    this.grp_apply.clk(() => popupWithPermission(FamilyModel.ORDER_2, FamilyOtherApplyView), this);
    this.btn_edit.clk(() => popupWithPermission(FamilyModel.ORDER_4, FamilyNoticeView), this);
    this.btnExplin.clk(() => openNamed('ExplainPlayView', { params: [Module.guild] }), this);
    observer.on(GUILD_APPLICATIONS_COUNTED, this.showRed, this);
    super.onOpen();
  }
  override destroy(): void {
    this.spark?.recoverMc();
    this.spark = null;
  }

  protected override draw(): void {
    super.draw();
    const { expBar } = this;
    const { name, leaderName, notice, level = 0, wholeVote = 0 } = familyModel.familyInfo ?? {};
    const [fund, need] = familyModel.getFundProgress();
    this.lbl_famName.text = name;
    this.lbl_huizhang.text = leaderName;
    this.lbl_famLvl.text = level + lanTxt.k_698;
    this.lbl_famNum.textFlow = fill(lanTxt.k_4, familyModel.famMemberInfo.length, familyModel.roomAt(level));
    this.lbl_famhas.text = wholeVote;
    this.lbl_notice.text = notice || lanTxt.guildNoNotice;
    expBar.setValue(fund, need);
    // The light sits where the filled part ends: a fund of 300 out of 1200 puts it at a quarter of
    // the bar's width. `Math.min` stops it at the right edge when the fund exceeds the need, and
    // `need || 1` avoids 0 / 0 when both are zero.
    this.grpEff.x = expBar.x + expBar.width * Math.min(1, fund / (need || 1));
    this.showRed();
  }
  private showRed(): void {
    this.imgRed.visible = familyModel.famInfoApplyRed();
  }
}
