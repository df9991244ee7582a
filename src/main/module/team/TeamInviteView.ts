/*
 * Offers guild members or friends to be asked into the room, with one tab for each source.
 * Choosing a tab empties the list and sends a request; the event that follows the answer fills the
 * list, provided that its tab is still chosen. Each row sends its own invitation and counts down
 * the wait. The times of the invitations are kept in `teamFbModel`, so the wait goes on when a row
 * or the whole view is gone.
 */
import { lanTxt, netSender, observer, StringUtil } from '#pub';
import type { FriendInfo } from '#protocol/friend';
import type { FamilyMember } from '#protocol/guild';
import { showCard, showVip, vipRules } from '#common/players/playerMarks';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { fitText } from '#common/controls/texts/fitText';
import { FRIENDS_CHANGED } from '#core/events';
import { getLvstring } from '#core/player/levelText';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { gfModel } from '#module/friend/GoodFriendModel';
import { GUILD_MEMBERS_ARRIVED } from '#module/guild/events';
import { familyModel } from '#module/guild/FamilyModel';
import { wedModel } from '#module/marriage/WedModel';
import { showWait } from './invitations.ts';
import { teamFbModel } from './TeamFbModel.ts';

const Source = { guild: 0, friends: 1 } as const;
const InviteKind = { friend: 1, member: 2 } as const;
const SIZES = [20, 18, 16];

/** Invites members of the guild and friends who are online to the room. */
export class TeamInviteView extends View('TeamInviteSkin') {
  override onOpen(): void {
    const { tabBtn } = this;
    observer.on(GUILD_MEMBERS_ARRIVED, this.showGuild, this);
    observer.on(FRIENDS_CHANGED, this.showFriends, this);
    tabBtn.setCheckFun(Source.guild, () => {
      if (!familyModel.familyInfo) ui.showMsg(lanTxt.k_366);
      return !!familyModel.familyInfo;
    });
    tabBtn.on(TAB_CHANGED, this.load, this);
    // Comes last, when the check and the listener are in place. Without a guild the view begins
    // with the friends, because the check returns false for the guild's tab.
    tabBtn.init(null, null, familyModel.familyInfo?.id ? Source.guild : Source.friends);
  }
  override destroy(): void {
    // With -1 neither `showGuild` nor `showFriends` fills the list when an answer comes late.
    this.tabBtn.selectIndex = -1;
  }

  private load(): void {
    const { selectIndex } = this.tabBtn;
    // Removes the rows of the former tab while the new answer is on its way.
    this.show([]);
    if (selectIndex === Source.friends) netSender.c_8700();
    else if (selectIndex === Source.guild && familyModel.familyInfo) netSender.c_3222();
  }
  private showGuild(): void {
    // The answer may come after a change of tabs, and must not replace the friends.
    if (this.tabBtn.selectIndex !== Source.guild) return;
    this.show(
      familyModel.famMemberInfo.filter(({ id, logouttime }) => !logouttime && id !== userModel.playerid),
    );
  }
  private showFriends(): void {
    if (this.tabBtn.selectIndex === Source.friends)
      this.show(gfModel.friendList.filter(({ offlineTime }) => !offlineTime));
  }
  private show(candidates: readonly (FamilyMember | FriendInfo)[]): void {
    this.lst.setDataArr(candidates);
    this.txtEmpty.visible = !candidates.length;
  }
}

const isMember = (one: FamilyMember | FriendInfo): one is FamilyMember => 'joinTime' in one;

export class TeamMyFriendRender extends Row('TeamMyFriendRenderSkin')<FamilyMember | FriendInfo> {
  override onToStage(): void {
    this.btnInvite.clk(this.invite, this);
    // The wait has gone on while the row was off the stage. A row that has no data yet is drawn by
    // `dataChanged`.
    if (this.data) this.showButton();
  }

  protected override dataChanged(): void {
    const { data } = this;
    const [vip, card, level] = isMember(data)
      ? [data.vipLevel, data.hasCard, '']
      : [data.vip, data.vipCard, getLvstring(data.level)];
    // Without the test of the id, a record that has none would match a player without a partner,
    // as both sides would be `undefined`.
    this.imgBl.visible = !!data.id && wedModel.target?.playerId === data.id;
    this.boxFace.setHeadInfo(data.head, data.headFrame);
    fitText(this.lblName, data.name, this.lblName.width, SIZES);
    this.lblFight.text = StringUtil.getDigitString(data.power);
    this.txtLvl.visible = !isMember(data);
    this.lblLvl.text = level;
    showVip(this.vip_bg, this.fntVip, vip, vipRules.known);
    showCard(this.imgCard, card);
    this.imgyue.source = null;
    this.showButton();
  }

  /**
   * The record is read once, so this has to run again for each new one. `showWait` clears the
   * row's former loop before it starts another. With 17,600 ms left the button shows 17.
   */
  private showButton(): void {
    const { btnInvite, data } = this;
    showWait(
      this,
      btnInvite,
      () => teamFbModel.invitations.leftOf(data.id),
      lanTxt.k_2834,
      () => (btnInvite.label = lanTxt.k_2432),
    );
  }
  private invite(): void {
    const { data } = this;
    const { invitations } = teamFbModel;
    if (!data?.id || invitations.refuses(data.id, data.name)) return;
    // Noted before the button is drawn, because `showButton` reads this time to start the wait.
    invitations.note(data.id);
    netSender.c_11209(isMember(data) ? InviteKind.member : InviteKind.friend, data.id);
    this.showButton();
  }
}
