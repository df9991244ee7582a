/*
 * Shows the entry popup for a limited play and, when the player accepts, asks the server to let
 * the hero in. The popup describes whichever play type it was opened with, but its callback goes
 * on to enter() just for the eternal battlefield.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, request } from '#pub';
import { PlayEntryPopup } from '#common/frame/PlayEntryPopup';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { EterTipView } from './EterTipView.ts';

/** Invites the player to the battlefield while it is open. */
export class EternalBattleEnterView extends View('EternalBattleEnterSkin', PlayEntryPopup) {
  override onOpen(type: number = LimitType.eternal): void {
    this.btnWen.clk(() => ui.popup(EterTipView), this);
    this.invite(limitPlayModel.describe(type), () => type === LimitType.eternal && enter());
  }
}

function enter(): void {
  if (!ModuleOpenUtil.checkModuleOpenById(Module.eternalBattle, true)) return;
  // The play may have ended while the popup stood open, so this is checked at the tap. A full bag
  // also stops the request.
  if (!limitPlayModel.isRunning(LimitType.eternal)) ui.showMsg(lanTxt.k_204);
  else if (!ComUtil.checkBagFull()) request(1060).c_6101();
}

linkModel.register(Module.eternalBattle, { openView: EternalBattleEnterView, openType: 1 });
