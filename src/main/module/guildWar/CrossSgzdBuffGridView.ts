/*
 * Adapts the general buff cell and its purchase popup to the cross-server war. Both use one shop
 * object, which reads prices from the war's scene model, sends the purchase and keeps the
 * `buffLogin` choice in the cross-server model.
 */
import type { ComponentProps, KindOf } from '#engine';
import { lanTxt, purchase } from '#pub';
import type { BuffShop } from '#battle/buffs/BuffShop';
import { CrossBuffGridView } from '#battle/buffs/CrossBuffGridView';
import { CrossBuyBuffView } from '#battle/buffs/CrossBuyBuffView';
import { sgzdModel } from './SgzdModel.ts';

declare module '#engine' {
  interface Kinds {
    CrossSgzdBuffGridView: KindOf<CrossSgzdBuffGridView, ComponentProps>;
  }
}

const { crsModel, sceneModel } = sgzdModel;

const warBuffs: BuffShop = {
  // A buff without a price row costs 0, so callers get a number in any case.
  getBuffCost: (buffId) => Number(sceneModel.getBuffCost(buffId)?.value ?? 0),
  buyBuff: (buffId) => void purchase(13_019).c_13013(buffId),
  get buffLogin() {
    return crsModel.buffLogin;
  },
  set buffLogin(on) {
    crsModel.buffLogin = on;
  },
};

/** The question before a buff is bought. */
export class CrossSgzdBuyBuffView extends CrossBuyBuffView {
  /**
   * The default shop lets callers open the popup with a buff id alone.
   */
  override onOpen(buffId: number, shop: BuffShop = warBuffs): void {
    super.onOpen(buffId, shop);
    this.bgView.title = lanTxt.k_1980;
  }
}

/** A buff that can be bought in the war between servers. */
export class CrossSgzdBuffGridView extends CrossBuffGridView {
  override shop = warBuffs;
  protected override readonly question = CrossSgzdBuyBuffView;
}
