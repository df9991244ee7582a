import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { godDressModel } from '#module/goddessGear/GodDressModel';
import { ATTIRE_COINS, GodSkinShopView } from './goddessShops.ts';
import { GodExtendsView } from './GodExtendsView.ts';
import { GodRecoveryView } from './GodRecoveryView.ts';
import { GodResetView } from './GodResetView.ts';

const PAGES = [GodSkinShopView, GodRecoveryView, GodResetView, GodExtendsView];

/**
 * The page that sells an item: the shop for attires, or the one with the recovery shop. For a goddess, and without a
 * parameter, it is the reset.
 */
function pageFor(id: number): number {
  if (!id || config.goddess.get(id)) return PAGES.indexOf(GodResetView);
  const isAttire = !!godDressModel.itemId2GodId(id) && id !== ATTIRE_COINS;
  return PAGES.indexOf(isAttire ? GodSkinShopView : GodRecoveryView);
}

/**
 * The hub for getting things back: the shop for attires, recycling of goddess items, reset of a goddess and inheritance
 * of her level. `linkModel.doLinkTo(Module.rebirth, false, [id])` opens the page for a goddess or an item.
 */
export class GodRecoverMain extends View('GodRecoverMainSkin') {
  override onOpen(id = 0): void {
    const params = config.goddess.get(id) ? [id] : [];
    this.tabBtn.init(PAGES, this.stackView, this.showOpt.tab || pageFor(id), params);
  }
}

linkModel.register(Module.rebirth, { openView: GodRecoverMain });
