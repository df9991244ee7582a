import { Currency } from '#core/items/currencies';
import { ColorUtil, fill, lanTxt, purchase } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { commonNum, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { pricesOf } from './shipTexts.ts';
import { BayConst, priceAt } from './tables.ts';
import { treasureBayModel } from './TreasureBayModel.ts';

/** The price of ending the wait counts each ten seconds that have begun. */
const PRICED_MS = 10_000;

interface Refresh {
  /** Milliseconds until the ships can be refreshed again. */
  readonly left: number;
  /** The price of the refresh; `undefined` while it is free or has to wait. */
  readonly price?: Pair | undefined;
  /** Diamonds that end the wait, or what the refresh costs. */
  readonly shown: number;
}

/** Free refreshes that are left today; negative once the player has paid for some. */
export function freeRefreshes(): number {
  const info = treasureBayModel.personalInfo;
  return info ? commonNum(BayConst.freeRefreshes) - info.refreshcarcount : 0;
}

/** How long the next refresh of the ships has to wait, or what it costs. */
export function nextRefresh(): Refresh {
  const info = treasureBayModel.personalInfo;
  const left = info ? info.refreshCdTime - svrTmModel.serverTime : 0;
  if (left > 0) return { left, shown: Math.ceil(left / PRICED_MS) * commonNum(BayConst.waitPrice) };
  const free = freeRefreshes();
  const price = info && free <= 0 ? priceAt(pricesOf(BayConst.refreshPrices), -free) : undefined;
  return { left: 0, price, shown: price?.value ?? 0 };
}

/** Asks the server for other ships, or ends the wait for them. The player is asked before he pays. */
export async function refreshShips(): Promise<void> {
  if (!treasureBayModel.personalInfo) return;
  const { left, price, shown } = nextRefresh();
  if (left > 0) {
    const cost = { key: Currency.diamond, value: shown };
    if ((await ui.ask(fill(lanTxt.k_1391, shown))) && ComUtil.checkItemIsEnough(cost))
      purchase(8815).c_8829();
    return;
  }
  if (price) {
    const colour = ColorUtil.COLOR_STR[gridModel.getIdCfg(price.key)?.quality ?? 1];
    if (!(await ui.ask(fill(lanTxt.k_1423, colour, price.value))) || !ComUtil.checkItemIsEnough(price))
      return;
  }
  purchase(8814).c_8813();
}
