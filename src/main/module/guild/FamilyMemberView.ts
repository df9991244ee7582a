/*
 * Provides the shared part of the member screens: the sorted list, the player's own post, the fund
 * and the button to leave. Opening draws at once from the data in `familyModel` and then sends a
 * request; later changes to the members or the guild trigger `draw` again.
 */
import { Module } from '#core/jumps/modules';
import type { Label, List } from '#engine';
import { netSender, observer } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_INFO_CHANGED, GUILD_MEMBERS_CHANGED } from './events.ts';
import { FamilyAlertView } from './FamilyAlertView.ts';
import { familyModel } from './FamilyModel.ts';

/** The base of two screens that list the members, with the player's post and the button to leave the guild. */
export class MemberList extends Component {
  /**
   * `declare` creates no fields, so the skin of each subclass has to supply parts with these
   * names.
   */
  declare readonly list: List;
  declare readonly lbl_myOffer: Label;
  declare readonly lbl_barNum: Label;
  declare readonly btn_fam_ext: ScaleButton;

  /**
   * A subclass that overrides this must call it, or the list is neither drawn nor kept up to date.
   */
  override onOpen(): void {
    this.btn_fam_ext.clk(() => ui.popup(FamilyAlertView), this);
    for (const event of [GUILD_MEMBERS_CHANGED, GUILD_INFO_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
    netSender.c_3222();
  }

  protected draw(): void {
    const guild = familyModel.familyInfo;
    this.list.setDataArr(familyModel.getSortedMembers());
    this.lbl_myOffer.text = guild ? familyModel.postNameOf(guild.offer) : '';
    this.lbl_barNum.text = guild?.fund ?? 0;
  }
}

export class FamilyMemberView extends View('FamilyMemberSkin', MemberList) {
  override moduleId = Module.guild;
}
