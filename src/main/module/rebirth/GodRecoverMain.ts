import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { GodSkinShopView } from './goddessShops.ts';
import { GodExtendsView } from './GodExtendsView.ts';
import { GodRecoveryView } from './GodRecoveryView.ts';
import { GodResetView } from './GodResetView.ts';

const PAGES = [GodSkinShopView, GodRecoveryView, GodResetView, GodExtendsView];

/**
 * The hub for getting things back: the shop for attires, recycling of goddess items, reset of a goddess and inheritance of
 * her level. `linkModel.doLinkTo(Module.rebirth, false, [goddessId])` opens the reset.
 */
export class GodRecoverMain extends View('GodRecoverMainSkin') {
  override onOpen(...params: unknown[]): void {
    this.tabBtn.init(PAGES, this.stackView, this.showOpt.tab || PAGES.indexOf(GodResetView), params);
  }
}

linkModel.register(Module.rebirth, { openView: GodRecoverMain });
