import type { ComponentProps, KindOf } from '#engine';
import { netSender } from '#pub';
import type { BuffShop } from '#battle/buffs/BuffShop';
import { CrossBuffGridView } from '#battle/buffs/CrossBuffGridView';
import { sgzdModel } from './SgzdModel.ts';

declare module '#engine' {
  interface Kinds {
    CrossSgzdBuffGridView: KindOf<CrossSgzdBuffGridView, ComponentProps>;
  }
}

const { crsModel, sceneModel } = sgzdModel;

const warBuffs: BuffShop = {
  getBuffCost: (buffId) => Number(sceneModel.getBuffCost(buffId)?.value ?? 0),
  buyBuff: (buffId) => netSender.c_13013(buffId),
  get buffLogin() {
    return crsModel.buffLogin;
  },
  set buffLogin(on) {
    crsModel.buffLogin = on;
  },
};

/** A buff that can be bought in the war between servers. */
export class CrossSgzdBuffGridView extends CrossBuffGridView {
  override shop = warBuffs;
}
