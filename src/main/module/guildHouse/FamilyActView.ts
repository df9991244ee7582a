/*
 * Shows the rows of the guild's activity table and sets the list anew whenever something that a
 * row displays may have changed. Currency is among the events because a row's condition can depend
 * on what the player holds.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { CURRENCY_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import {
  GUILD_ACTIVITIES_CHANGED,
  GUILD_DONATIONS_CHANGED,
  GUILD_SKILL_CHANGED,
  INVASION_CHANGED,
} from '#module/guild/events';

/** What can be done in the guild each day. */
export class FamilyActView extends View('FamilyActSkin') {
  override onOpen(): void {
    for (const event of [
      GUILD_ACTIVITIES_CHANGED,
      GUILD_DONATIONS_CHANGED,
      GUILD_SKILL_CHANGED,
      INVASION_CHANGED,
      CURRENCY_CHANGED,
    ]) {
      observer.on(event, this.draw, this);
    }
    this.draw();
  }
  private draw(): void {
    this.list.setDataArr(config.guildActivity.list);
  }
}

// Runs when the module loads, so the link works only once this file is imported.
linkModel.register(Module.guildActivities, { openView: FamilyActView });
