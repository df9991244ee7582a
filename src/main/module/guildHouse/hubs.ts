import { Module } from '#core/jumps/modules';
import { loopMgr, observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import type { Component } from '#core/views/Component';
import { View } from '#core/views/View';
import { familyModel } from '#module/guild/FamilyModel';

/** A jump has led a player without a guild here: he is shown the way into one instead. */
function turnAway(this: Component): void {
  this.close();
  linkModel.showGuildView();
}

/** The guild's tasks, its activities and its boss. */
export class FamilyActivityView extends View('FamilyActivitySkin') {
  override moduleId = Module.guildTasks;

  override onOpen(): void {
    if (!familyModel.familyInfo) return loopMgr.doNextFrame(turnAway, this);
    observer.post(MODULE_TITLE, 'module_title_135_png');
    this.tabBtn.init(null, this.stackView, this.showOpt.tab);
  }
}
linkModel.registerHub(FamilyActivityView, 'FamilyActivitySkin');

/** The skills of the guild, and the player's own. */
export class FamilySkillView extends View('FamilySkillSkin') {
  override moduleId = Module.guildSkills;

  override onOpen(): void {
    if (!familyModel.familyInfo) return loopMgr.doNextFrame(turnAway, this);
    observer.post(MODULE_TITLE, 'module_title_134_png');
    this.tabBtn.init(null, this.stackView, this.showOpt.tab);
  }
}
linkModel.registerHub(FamilySkillView, 'FamilySkillSkin');
