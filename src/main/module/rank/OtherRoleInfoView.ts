import { Module } from '#core/jumps/modules';
import { netSender } from '#pub';
import type { PlayerDetails } from '#protocol/rank';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { OtherCompareInfoView } from './OtherCompareInfoView.ts';
import { OtherEquipInfoView } from './OtherEquipInfoView.ts';
import { OtherGoddessInfoView } from './OtherGoddessInfoView.ts';
import { otherModel } from './OtherModel.ts';

/** The details of another player: equipment, goddesses, and a comparison of power. */
export class OtherRoleInfoView extends View('OtherInfoSkin') {
  override moduleId = Module.playerDetails;

  override onOpen(player: number | PlayerDetails): void {
    const playerId = typeof player === 'number' ? player : player.playerId;
    // Until the answer arrives, the pages show the details that the client already has.
    if (typeof player === 'number') netSender.c_6601(playerId);
    // Invented speakers may share one id, so the stored details can be another's.
    else otherModel.storeDetails(player);
    this.tabBtn.pageParams = () => [playerId];
    const pages = [OtherEquipInfoView, OtherGoddessInfoView, OtherCompareInfoView];
    this.tabBtn.init(pages, this.stackView, this.showOpt.tab);
  }
}

linkModel.register(Module.playerDetails, { openView: OtherRoleInfoView });
