import type { RechargeRow, VoucherRow } from '#core/pay/RechargeModel';
import type { Content } from '../Content.ts';

/** A dollar is sold at seven yuan; the other currencies by their usual price steps. */
const goods = (id: number, yuan: number, type = 0): RechargeRow => ({
  id,
  orderId: 1000 + id,
  price: yuan * 100,
  type,
  dollar: Math.max(0.99, Math.round(yuan / 7) - 0.01),
  price2: yuan * 5,
  price7: Math.max(0.99, Math.round(yuan / 7.5) - 0.01),
  currency: yuan * 200,
});

const recharge: RechargeRow[] = [
  ...[6, 30, 68, 128, 198, 328, 648, 998].map((yuan, i) => goods(i + 1, yuan)),
  goods(21, 30, 1),
  goods(22, 98, 2),
  // Bought through offers, which name them by their order id.
  ...[1, 3, 6, 12, 18, 30, 68, 98, 128, 198, 328, 648].map((yuan, i) => goods(31 + i, yuan, 3)),
];
const rechargeVouchers: VoucherRow[] = [{ id: 1, itemId: 1401 }];

export const tables: Content['tables'] = { recharge, rechargeVouchers };

export const texts = { k_1104: '元', k_1393: '活动已结束' };
