/*
 * Sets up the tabs of the goddesses' hub: it binds red dots to three of them and gives the tab bar
 * its four pages and the stack they are shown in.
 */
import { View } from '#core/views/View';
import { STAR_LIGHT_RED } from './events.ts';
import { GodContractView } from './GodContractView.ts';
import { CONTRACT_RED } from './GodHuiJuanModel.ts';
import { GodHuiJuanView } from './GodHuiJuanView.ts';
import { BOARD_RED } from './GodKanBanModel.ts';
import { GodKanBanView } from './GodKanBanView.ts';

/**
 * The values are positions in the array for `tabBtn.init`, so both must keep the same order: 3
 * opens GodHuiJuanView.
 */
export const ContractTab = { contract: 0, starLight: 1, board: 2, scroll: 3 } as const;

/** The page of the goddesses' hub with the contract, the star chart, the board and the scroll. */
export class GodQiYueMain extends View('GodQiYueMainSkin') {
  override onOpen(): void {
    const { tabBtn } = this;
    this.bindRedCtrl(CONTRACT_RED, tabBtn.getTabBtn(ContractTab.contract)!);
    this.bindRedCtrl(STAR_LIGHT_RED, tabBtn.getTabBtn(ContractTab.starLight)!);
    this.bindRedCtrl(BOARD_RED.entrance, tabBtn.getTabBtn(ContractTab.board)!);
    tabBtn.init(
      [GodContractView, 'GodDessStarLightView', GodKanBanView, GodHuiJuanView],
      this.stackView,
      this.showOpt.tab,
    );
  }
}
