/*
 * Holds the two frames in which the guild's pages are shown, one for activities and one for
 * skills. Opening a frame first turns away players without a guild, then posts the title and lets
 * the tab bar fill the stack with the page asked for.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { turnAwayGuildless } from '#module/guild/FamilyModel';

/** The guild's tasks, its activities and its boss. */
export class FamilyActivityView extends View('FamilyActivitySkin') {
  override moduleId = Module.guildTasks;

  override onOpen(): void {
    // Must come first: a player who is turned away gets neither title nor tabs, and so no guild
    // page is built.
    if (turnAwayGuildless(this)) return;
    observer.post(MODULE_TITLE, 'module_title_135_png');
    this.tabBtn.init(null, this.stackView, this.showOpt.tab);
  }
}
linkModel.registerHub(FamilyActivityView, 'FamilyActivitySkin');

/** The skills of the guild, and the player's own. */
export class FamilySkillView extends View('FamilySkillSkin') {
  override moduleId = Module.guildSkills;

  override onOpen(): void {
    if (turnAwayGuildless(this)) return;
    observer.post(MODULE_TITLE, 'module_title_134_png');
    this.tabBtn.init(null, this.stackView, this.showOpt.tab);
  }
}
linkModel.registerHub(FamilySkillView, 'FamilySkillSkin');
