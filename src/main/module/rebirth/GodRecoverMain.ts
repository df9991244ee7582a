import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { GodSkinShopView } from './goddessShops.ts';
import { GodExtendsView } from './GodExtendsView.ts';
import { GodRecoveryView } from './GodRecoveryView.ts';
import { GodResetView } from './GodResetView.ts';

const PAGES = [GodSkinShopView, GodRecoveryView, GodResetView, GodExtendsView];

/** What becomes of growth and goddess items that aren't wanted: `linkModel.doLinkTo(Module.rebirth, false, [goddessId])`. */
export class GodRecoverMain extends View('GodRecoverMainSkin') {
  override onOpen(...params: unknown[]): void {
    this.tabBtn.init(PAGES, this.stackView, this.showOpt.tab || PAGES.indexOf(GodResetView), params);
  }
}

linkModel.register(Module.rebirth, { openView: GodRecoverMain });
