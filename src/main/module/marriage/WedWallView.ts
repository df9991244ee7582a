/*
 * Shows the declarations on the wall and lets the player propose to their writers. Opening the
 * page draws what `wedModel` already holds and then asks the server for the entries; the observed
 * events redraw the list when something changes. A row derives its button from the state of the
 * proposal and the server time, and checks both again when it is tapped.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, loopMgr, markup, netSender, observer } from '#pub';
import type { WedWallEntry } from '#protocol/marriage';
import { showCards, showVip, vipRules } from '#common/players/playerMarks';
import { linkModel } from '#core/jumps/LinkModel';
import { getLvstring } from '#core/player/levelText';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MARRIAGE_CHANGED, PROPOSAL_ANSWERED, WALL_ARRIVED, WALL_ENTRY_CHANGED } from './events.ts';
import { MarriageLoveInfoView } from './MarriageLoveInfoView.ts';
import { MarriageText } from './tables.ts';
import { WedNoticeAlertView } from './WedNoticeAlertView.ts';
import { Apply, wedModel } from './WedModel.ts';

const WHOLE_WALL = 0;

/**
 * The entries in their order: first the recommended one, then players who are online. Weaker ones come first, or nobody
 * would find them.
 */
function listed(): WedWallEntry[] {
  // `filter` below makes a new array, so sorting leaves the order in `wedModel.infos` untouched.
  const entries = wedModel.infos ?? [];
  // The recommended entry stays even when its time on the wall is over, because the time filter
  // only applies to the others.
  const recommended = entries.findLast(({ id }) => id === wedModel.tuiJieTargetId);
  const others = entries
    .filter((entry) => entry !== recommended && entry.wallEndTime > svrTmModel.serverTime)
    .sort((a, b) => b.online - a.online || a.powerNum - b.powerNum);
  return recommended ? [recommended, ...others] : others;
}

/** Declarations of players who look for a partner. */
export class WedWallView extends View('WedWallSkin') {
  override onOpen(): void {
    wedModel.clearWallRed();
    for (const event of [WALL_ENTRY_CHANGED, WALL_ARRIVED, MARRIAGE_CHANGED, PROPOSAL_ANSWERED])
      observer.on(event, this.draw, this);
    this.btnMarry.label = lanTxt.k_1842;
    this.btnMarry.clk(this.declare, this);
    this.lblInfo.textFlow = lanTxt.k_2384;
    this.lblInfo.clk(() => ui.popup(MarriageLoveInfoView), this);
    this.draw();
    // The flag suppresses one request only: it is reset below, so the next opening asks again.
    if (!wedModel.checkWedByChat) netSender.c_8515(WHOLE_WALL);
    wedModel.checkWedByChat = false;
  }

  private draw(): void {
    const entries = listed();
    this.list.setDataArr(entries);
    // Until the entries have arrived, the list isn't known to be empty.
    this.lblNo.visible = !!wedModel.infos && !entries.length;
  }
  private declare(): void {
    if (wedModel.target) ui.showMsg(lanTxt.k_1330);
    else ui.popup(WedNoticeAlertView);
  }
}

export class WedNoticeRender extends Row('WedNoticeRenderSkin')<WedWallEntry> {
  override onToStage(): void {
    this.btn.clk(this.propose, this);
    // A wait ends by the clock and not by an event, so the button is checked again and again.
    loopMgr.loop(this.showButton, this, 1000);
  }

  protected override dataChanged(): void {
    const { id, name, level, powerNum, head, headFrame, vipLv, vipCard, online, msg } = this.data;
    this.lblSvrLvl.text = getLvstring(level);
    this.lblName.text = name;
    this.fntCombat.value = powerNum;
    this.boxFace.setHeadInfo(head, headFrame);
    showCards(this.imgyue, this.imgCard, vipCard);
    showVip(this.vip_bg, this.fntVip, vipLv, vipRules.known);
    this.lblStatus.text = online ? lanTxt.k_974 : lanTxt.k_1274;
    this.lblStatus.textColor = online ? ColorUtil.GREEN : ColorUtil.GRAY;
    this.imgTuiJie.visible = id === wedModel.tuiJieTargetId;
    // Stands in for an entry that has no words of its own.
    const usual = markup(config.sysMSG.get(MarriageText.declarations[0])?.des);
    this.lblDes.textFlow = fill(lanTxt.k_2400, msg || usual);
    this.showButton();
  }

  private get mustWait(): boolean {
    return this.data.endTime > svrTmModel.serverTime;
  }
  /**
   * An entry without a proposal whose `endTime` is still ahead isn't free either: it gets the same
   * label as a waiting one. Only a refusal has its own label.
   */
  private showButton(): void {
    const { id, apply } = this.data;
    const isFree = apply === Apply.none && !this.mustWait;
    this.btn.visible = id !== userModel.playerid;
    this.btn.label = isFree ? lanTxt.k_985 : apply === Apply.refused ? lanTxt.k_1312 : lanTxt.k_1275;
    this.btn.filters = isFree ? null : ColorUtil.FILTER_GRAY;
  }

  /**
   * The gray filter changes the look but doesn't block taps, so a tap in these states explains
   * itself by a message.
   */
  private propose(): void {
    const { id, apply } = this.data;
    if (apply === Apply.refused) return ui.showMsg(lanTxt.k_1332);
    if (apply === Apply.waits || this.mustWait) return ui.showMsg(lanTxt.k_1276);
    netSender.c_8506(id);
    wedModel.isApplyFriend = true;
  }
}

linkModel.register(Module.marriageWall, { openView: WedWallView });
