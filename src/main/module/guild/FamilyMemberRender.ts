/*
 * Fills one row of the member list and offers the actions open to the player: appointing, kicking,
 * passing on the leadership or impeaching the leader. Button visibility is worked out anew
 * whenever the row receives data. The click handlers read the row's current data, and kicking and
 * impeaching ask for confirmation before anything is sent.
 */
import { DateUtil, fill, lanTxt, netSender, purchase } from '#pub';
import type { FamilyMember } from '#protocol/guild';
import { secondsAway, showMember } from '#common/players/showMember';
import { costs } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { common, commonNum } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { FamilyAppointView } from './FamilyAppointView.ts';
import { FamilyModel, familyModel } from './FamilyModel.ts';
import { FamilyPassView } from './FamilyPassView.ts';
import { GuildConstant, Post } from './tables.ts';

/** A member, with the buttons that the player's post permits. */
export class FamilyMemberRender extends Row('FamilyMemberRenderSkin')<FamilyMember> {
  override onToStage(): void {
    this.btn_appoint.clk(() => ui.popup(FamilyAppointView, { params: [this.data] }), this);
    this.btn_kick.clk(this.kick, this);
    // One button serves two actions, matching the label set in `dataChanged`: the leader passes
    // his post on, anyone else impeaches him.
    this.btn_leader.clk(() => (this.isSelf ? passOn() : impeach()), this);
  }

  private get isSelf(): boolean {
    return this.data.id === userModel.playerid;
  }

  protected override dataChanged(): void {
    const { data: member, isSelf } = this;
    showMember(this, member, familyModel.postNameOf(member.offer));
    this.blueView.setData(member.blueDiamondInfo);
    // The comparison is strict: a player with offer 3 gets the buttons for a member with offer 2,
    // but not for another 3 or for himself. Without a guild he counts as 0.
    const outranks = (familyModel.familyInfo?.offer ?? 0) > member.offer;
    this.btn_appoint.visible = outranks && familyModel.getSelfCanOrder(FamilyModel.ORDER_1);
    this.btn_kick.visible = outranks && familyModel.getSelfCanOrder(FamilyModel.ORDER_3);
    this.btn_leader.visible = member.offer === Post.leader && (isSelf || canBeImpeached(member));
    this.btn_leader.label = isSelf ? lanTxt.k_2767 : lanTxt.k_2766;
  }

  private async kick(): Promise<void> {
    // Id and name are taken before the question, so the member named in it is the one kicked, even
    // if the row shows somebody else by the time of the answer.
    const { id, name } = this.data;
    if (await ui.ask(fill(lanTxt.k_73, name))) netSender.c_3218(id);
  }
}

/** A leader can be impeached once he has been offline for some days. */
const canBeImpeached = (leader: FamilyMember): boolean =>
  leader.logouttime > 0 && secondsAway(leader) >= commonNum(GuildConstant.absentDays) * DateUtil.PerDay_S;

function passOn(): void {
  const vices = familyModel.getOfferMembers(Post.vice);
  if (vices.length) ui.popup(FamilyPassView, { params: [vices] });
  else ui.showMsg(lanTxt.k_69);
}

/**
 * The question shows the amount of the first cost entry, and whether the player can pay is checked
 * only after he agrees.
 */
async function impeach(): Promise<void> {
  const cost = common(GuildConstant.impeachCost);
  const sure = await ui.ask(fill(lanTxt.k_75, costs(cost)[0]?.value ?? 0));
  if (sure && ComUtil.checkItemIsEnough(cost)) purchase(3201).c_3234();
}
