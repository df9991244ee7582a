/*
 * Offers players or chat channels to invite, with one list for the three tabs. `draw` runs on a
 * change of tab, of the candidates or of the team, and picks both the data and the kind of row.
 * Rows of both kinds send their request, note it in `kfTeamModel.invitations` and then redraw
 * their button, which shows the wait that is left. Player ids and channel numbers are keys in that
 * same store.
 */
import { getTimer, type List } from '#engine';
import { ColorUtil, lanTxt, netSender, observer, StringUtil } from '#pub';
import type { TeamCandidate } from '#protocol/team';
import { showCard, showVip, vipRules } from '#common/players/playerMarks';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { fitText } from '#common/controls/texts/fitText';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { Channel } from '#module/chat/ChatModel';
import { familyModel } from '#module/guild/FamilyModel';
import { wedModel } from '#module/marriage/WedModel';
import { KF_CANDIDATES_CHANGED, KF_TEAM_CHANGED } from './events.ts';
import { showWait } from './invitations.ts';
import { kfTeamModel } from './KFTeamModel.ts';

const Tab = { guild: 0, channels: 1, friends: 2 } as const;
const CHANNELS = [Channel.cross, Channel.world, Channel.guild];
const ASK_AGAIN = 5000;
const COOLING = 11_621;
const SIZES = [20, 18, 16];

const channelName = (channel: number): string =>
  ({ [Channel.guild]: lanTxt.k_775, [Channel.world]: lanTxt.k_2831, [Channel.cross]: lanTxt.k_2832 })[
    channel
  ] ?? '';

/** Invites players to the team: members of the guild and friends who are online, or everybody in a chat channel. */
export class KFTeamInviteView extends View('KFTeamInviteSkin') {
  /**
   * Makes the first opening ask in any case. With 0 it would not ask while `getTimer` is still at
   * 5000 or below.
   */
  private askedAt = -Infinity;

  override onOpen(): void {
    // There is no direct call of `draw` here, so the listeners have to be set before `init`
    // chooses a tab.
    this.tabBtn.on(TAB_CHANGED, this.draw, this);
    observer.on(KF_CANDIDATES_CHANGED, this.draw, this);
    observer.on(KF_TEAM_CHANGED, this.draw, this);
    this.tabBtn.init(null, null, this.showOpt.tab);
    if (getTimer() - this.askedAt <= ASK_AGAIN) return;
    this.askedAt = getTimer();
    netSender.c_12115();
  }

  private draw(): void {
    const { list_items, tabBtn } = this;
    const tab = tabBtn.selectIndex;
    const { inviteOnlineFamily, inviteOnlineFriends } = kfTeamModel;
    const players = tab === Tab.guild ? inviteOnlineFamily : tab === Tab.friends ? inviteOnlineFriends : [];
    const rows = this.candidates(players);
    const isCall = tab === Tab.channels;
    // Empty the list before its kind of row changes, or rows for players could be given channel
    // numbers.
    list_items.setDataArr([]);
    list_items.itemRenderer = isCall ? KFTeamInviteChatRender : KFTeamInviteRender;
    (list_items as List).setDataArr(isCall ? CHANNELS : rows);
    this.txtEmpty.visible = !isCall && !rows.length;
  }
  /** The players who can be invited, the last ones first. */
  private candidates(players: readonly TeamCandidate[]): TeamCandidate[] {
    // Without a grade the power isn't checked. The model's list keeps its order, because
    // `toReversed` makes a new array: A, B, C is offered as C, B, A.
    const { grade } = kfTeamModel;
    return players
      .toReversed()
      .filter(({ id, power }) => !kfTeamModel.isInTeam(id) && (!grade || kfTeamModel.isInPower(grade, power)))
      .map((player) => ({ ...player }));
  }
}

export class KFTeamInviteRender extends Row('KFTeamInviteRenderSkin')<TeamCandidate> {
  override onToStage(): void {
    this.btn_invite.clk(this.invite, this);
    if (this.data) this.showButton();
  }

  protected override dataChanged(): void {
    const { id, name, head, headFrame, power, vip, vipCard } = this.data;
    this.img_banlv.visible = wedModel.target?.playerId === id;
    this.faceView.setHeadInfo(head, headFrame);
    fitText(this.lbl_name, name, this.lbl_name.width, SIZES);
    this.lbl_combat.text = StringUtil.getDigitString(power);
    showVip(this.vip_bg, this.fntVip, vip, vipRules.known);
    showCard(this.img_card, vipCard);
    this.img_yue.source = null;
    this.showButton();
  }

  /**
   * A member of the team keeps a gray button, even if a fight is noted for him. Others in a fight
   * get a text instead of the button, and for the rest the button shows the wait.
   */
  private showButton(): void {
    const { btn_invite, data } = this;
    const isInTeam = kfTeamModel.isInTeam(data.id);
    const isFighting = !isInTeam && data.sceneEndTime > svrTmModel.serverTime;
    btn_invite.visible = !isFighting;
    this.lbl_fighting.visible = isFighting;
    showWait(
      this,
      btn_invite,
      () => (isInTeam || isFighting ? 0 : kfTeamModel.invitations.leftOf(data.id)),
      lanTxt.k_2834,
      () => {
        btn_invite.label = lanTxt.k_2432;
        btn_invite.filters = isInTeam ? ColorUtil.FILTER_GRAY : null;
      },
    );
  }
  private invite(): void {
    const { id, name } = this.data;
    const { invitations } = kfTeamModel;
    if (kfTeamModel.isInTeam(id) || invitations.refuses(id, name)) return;
    // `note` has to come before `showButton`, which reads the wait from it.
    invitations.note(id);
    netSender.c_12113(id);
    this.showButton();
  }
}

/** A channel of the chat in which the player calls for others. */
export class KFTeamInviteChatRender extends Row('KFTeamInviteChatRenderSkin')<number> {
  override onToStage(): void {
    this.btn_invite.clk(this.call, this);
    if (this.data) this.showButton();
  }

  protected override dataChanged(): void {
    // Channel 3, for example, takes the picture `kfzd_icn_3_png`.
    this.img_chatIcon.source = `kfzd_icn_${this.data}_png`;
    this.lbl_channel.text = channelName(this.data);
    this.showButton();
  }
  private showButton(): void {
    const left = (): number => kfTeamModel.invitations.leftOf(this.data);
    showWait(this, this.btn_invite, left, lanTxt.k_2837, () => (this.btn_invite.label = lanTxt.k_2840));
  }
  private call(): void {
    const { data: channel } = this;
    const { invitations } = kfTeamModel;
    const left = invitations.leftOf(channel);
    // A player without a guild hears of that first, whatever the wait. Milliseconds are rounded
    // down for the message: 4700 left are told as 4 seconds.
    if (channel === Channel.guild && !familyModel.familyInfo) return ui.showMsg(lanTxt.k_2838);
    if (left) return ui.showMsg(config.sysMSG.get(COOLING)?.des ?? '', [Math.floor(left / 1000)]);
    netSender.c_12122(channel);
    ui.showMsg(lanTxt.k_2836, [channelName(channel)]);
    invitations.note(channel);
    this.showButton();
  }
}
