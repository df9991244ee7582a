/*
 * Puts a button for the book of features on the main screen and keeps it in step with the player's
 * progress. Each watched event runs `refresh`, which hides the button while the module is locked
 * and removes it once all gifts are claimed. The column entry at the end applies the same two
 * tests.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED, QUEST_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { addColumnEntry } from '#core/mainScreen/columnEntries';
import { View } from '#core/views/View';
import { GUILD_APPLICATIONS_CHANGED, GUILD_MEMBERS_CHANGED } from '#module/guild/events';
import { GIFT_BUTTON_CHANGED, MODULE_GIFTS_CHANGED } from '../events.ts';
import { GIFT_RED, moduleGiftModel } from '../ModuleGiftModel.ts';

const WATCHED = [
  MODULE_GIFTS_CHANGED,
  CONDITIONS_CHANGED,
  LEVEL_CHANGED,
  QUEST_CHANGED,
  LIFE_STAGE_CHANGED,
  GUILD_MEMBERS_CHANGED,
  GUILD_APPLICATIONS_CHANGED,
];

const isUnlocked = (): boolean => ModuleOpenUtil.checkModuleOpenById(Module.unlockGifts);

/** The way to the book of features in the main screen's right column, until the last gift is claimed. */
export class MainModuleGiftBtnView extends View('MainModuleGiftBtnSkin') {
  override onOpen(): void {
    for (const part of [this.btn, this.lblName]) part.clk(() => linkModel.doLinkTo(Module.unlockGifts), this);
    this.bindRedCtrl(GIFT_RED, { ctrl: this.btn, pos: { x: 87, y: 16 } });
    for (const event of WATCHED) observer.on(event, this.refresh, this);
    this.refresh();
  }

  /**
   * A locked module only hides the view, so a later event can show it again. Removal is final,
   * which fits because claimed gifts stay claimed. The event is posted last, after both changes,
   * and on every run, even if nothing changed.
   */
  private refresh(): void {
    this.visible = isUnlocked();
    this.lbl_time.visible = false;
    this.img_time.source = null;
    if (moduleGiftModel.getIsComplete()) this.removeSelf();
    observer.post(GIFT_BUTTON_CHANGED);
  }
}

addColumnEntry({
  name: 'moduleGiftView',
  view: MainModuleGiftBtnView,
  shows: () => isUnlocked() && !moduleGiftModel.getIsComplete(),
});
