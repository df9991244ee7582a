/*
 * Invites the player to the goddess guard play and, on acceptance, asks the server to let him in.
 * The popup is registered as what the module's link opens.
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

/** The popup that invites the player to the play. */
export class GoddessGuardEnterView extends View('GoddessGuardEnterSkin', PlayEntryPopup) {
  override onOpen(type: number = LimitType.goddessGuard): void {
    this.invite(limitPlayModel.describe(type), () => type === LimitType.goddessGuard && enter());
  }
}

/**
 * The checks run in this order: the module must be open to the player, the play must be running,
 * and the bag must not be full. Only then is the request sent.
 */
function enter(): void {
  if (!ModuleOpenUtil.checkModuleOpenById(Module.goddessGuard, true)) return;
  if (!limitPlayModel.isRunning(LimitType.goddessGuard)) ui.showMsg(lanTxt.k_204);
  else if (!ComUtil.checkBagFull()) request(1060).c_4800();
}

linkModel.register(Module.goddessGuard, { openView: GoddessGuardEnterView, openType: 1 });
