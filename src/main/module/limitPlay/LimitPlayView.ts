/*
 * Shows the listed group of limited plays and fills the list anew whenever a record, the player's
 * level or an opening condition changes. Records and order come from `limitPlayModel`, so the view
 * keeps no copy of its own.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { CONDITIONS_CHANGED, LEVEL_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { LIMITED_PLAYS_CHANGED } from './events.ts';
import { limitPlayModel, LISTED_GROUP } from './LimitPlayModel.ts';

/** The limited plays: which run, and when the others start. */
export class LimitPlayView extends View('LimitPlaySkin') {
  override moduleId = Module.limitedPlays;

  override onOpen(): void {
    // Level and conditions count because each row shows the lock of its module.
    for (const event of [LIMITED_PLAYS_CHANGED, LEVEL_CHANGED, CONDITIONS_CHANGED])
      observer.on(event, this.show, this);
    this.show();
  }
  private show(): void {
    const plays = limitPlayModel.getLimitPlays(LISTED_GROUP);
    this.lstPlay.setDataArr(plays);
    this.lblNone.visible = !plays.length;
  }
}

linkModel.register(Module.limitedPlays, { openView: LimitPlayView });
