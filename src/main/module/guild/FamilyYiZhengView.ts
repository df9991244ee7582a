/*
 * Sets up two tabs, the second listing guilds, with the applications' red dot on the first.
 */
import { Module } from '#core/jumps/modules';
import { View } from '#core/views/View';
import { FamilyBaseInfoView } from './FamilyBaseInfoView.ts';
import { FamilyInfoListView } from './FamilyInfoListView.ts';
import { GuildRed } from './tables.ts';

/** The council: the player's own guild, and the others. */
export class FamilyYiZhengView extends View('FamilyYiZhengSkin') {
  override moduleId = Module.guild;

  override onOpen(): void {
    // Index 0 matches FamilyBaseInfoView below; reordering the tabs would put the dot on the wrong
    // one.
    this.bindRedCtrl(GuildRed.applications, this.tabBtn.getTabBtn(0)!);
    this.tabBtn.init([FamilyBaseInfoView, FamilyInfoListView], this.stackView, this.showOpt.tab);
  }
}
