/*
 * Shows the guilds from familyModel with a button to apply to each, and a countdown while the
 * player may not join yet. Opening draws what the model already holds before sending c_3211, and
 * later list or request events run the same draw again. A joined event closes this view and opens
 * the guild's grounds in its place. The rows work out their own button state from their item and
 * familyModel's request list.
 */
import { AppConfig, ColorUtil, DateUtil, fill, lanTxt, loopMgr, netSender, observer, TypeUtil } from '#pub';
import type { FamilySummary } from '#protocol/guild';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_JOINED, GUILD_LIST_CHANGED, GUILD_REQUESTS_CHANGED } from './events.ts';
import { FamilyCreateView } from './FamilyCreateView.ts';
import { familyModel } from './FamilyModel.ts';
import { FamilyView } from './FamilyView.ts';

/** Shown to a player without a guild: the guilds that he can join, and the button that founds one. */
export class FamilyMyApplyView extends View('FamilyMyApplySkin') {
  override onOpen(): void {
    this.bgView.title = 'gh_yzt_cjgh_title_jrgh_png';
    for (const event of [GUILD_LIST_CHANGED, GUILD_REQUESTS_CHANGED]) observer.on(event, this.draw, this);
    observer.on(GUILD_JOINED, this.enter, this);
    this.btn_create.visible = !AppConfig.iosHide;
    this.btn_create.clk(this.openForm, this);
    this.btnGift.setData(1);
    this.draw();
    netSender.c_3211(1);
  }

  private draw(): void {
    const guilds = familyModel.getRankedGuilds();
    this.list_fam.setDataArr(guilds);
    this.lbl_des.visible = !guilds.length;
    // The loop must be started again on each draw, because showWait clears it once no time is
    // left. A later canJoinTime would otherwise show no countdown.
    loopMgr.loop(this.showWait, this, 1000);
    // Called directly too, so that the panel doesn't keep its old state until the loop's first
    // tick.
    this.showWait();
  }

  private showWait(): void {
    // Rounding up keeps the panel until the server's time has reached canJoinTime: 1200 ms left
    // shows 2 seconds, 1 ms still shows 1.
    const seconds = Math.ceil((familyModel.canJoinTime - svrTmModel.serverTime) / 1000);
    this.grp.visible = seconds > 0;
    if (seconds > 0) this.lblTime.text = DateUtil.getTimeStrByFormat(seconds, DateUtil.HMS);
    else loopMgr.clear(this.showWait, this);
  }

  private openForm(): void {
    if (familyModel.canJoinTime > svrTmModel.serverTime) ui.showMsg(lanTxt.guildCreateWaits);
    else ui.popup(FamilyCreateView);
  }
  private enter(): void {
    this.close();
    ui.show(FamilyView, { isReCall: true });
  }
}

export class FamilyMyApplyRender extends Row('FamilyMyApplyRenderSkin')<FamilySummary> {
  override onToStage(): void {
    this.btn_apply.clk(this.apply, this);
  }

  protected override dataChanged(): void {
    const { btn_apply } = this;
    const { id, fname, level, leaderName, memberSize, needCheck, limit } = this.data;
    const room = familyModel.roomAt(level);
    const isFull = memberSize >= room;
    const hasApplied = familyModel.requestList.includes(id);
    this.lblRank.text = this.itemIndex + 1;
    this.lbl_famName.textFlow = fill(lanTxt.k_79, fname, level);
    this.lbl_huizhang.text = leaderName;
    this.lbl_famNums.text = `${memberSize}/${room}`;
    this.lbl_fight.textFlow = needCheck
      ? fill(lanTxt.k_369, TypeUtil.numberUtill(limit))
      : fill(lanTxt.k_260);
    // Being full takes precedence over having applied. Only a full guild disables the button; one
    // already applied to is greyed but still takes taps.
    btn_apply.label = isFull ? lanTxt.k_986 : hasApplied ? lanTxt.k_984 : lanTxt.k_985;
    btn_apply.enabled = !isFull;
    btn_apply.filters = isFull || hasApplied ? ColorUtil.FILTER_GRAY : null;
  }

  private apply(): void {
    const { id, needCheck, limit } = this.data;
    // The limit counts only with needCheck, and equal combat is enough: with a limit of 5000, 4999
    // gets the toast and 5000 applies.
    if (needCheck && userModel.combat < limit) ui.showMsg(lanTxt.k_259);
    else netSender.c_3202(id);
  }
}
