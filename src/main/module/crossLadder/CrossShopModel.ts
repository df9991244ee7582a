import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import type { CrossGood } from '#protocol/crossLadder';
import type { Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CLIENT_READY, CURRENCY_CHANGED, LEVEL_CHANGED, NEXT_DAY, STATE_AGAIN } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { CROSS_GOODS_CHANGED } from './events.ts';
import { CrossRed } from './tables.ts';

const isOpen = (): boolean => ModuleOpenUtil.checkModuleOpenById(Module.crossShop);

/** A price after the discount of its goods; not yet rounded. */
export const discounted = (price: number, { discount }: CrossGood): number =>
  (price * (discount || 100)) / 100;

/** The shop that takes the coins won against other servers. Its goods change with each period. */
export class CrossShopModel extends BaseModel {
  goodArr: readonly CrossGood[] = [];
  /** When the present period began. */
  startTime = 0;

  constructor() {
    super();
    observer.once(
      CLIENT_READY,
      () => {
        observer.on(LEVEL_CHANGED, this.askGoods, this);
        observer.on(NEXT_DAY, this.askGoods, this, true);
        // The answer to a purchase may have been lost.
        observer.on(STATE_AGAIN, this.askGoods, this);
      },
      this,
    );
  }
  private askGoods(): void {
    if (!isOpen()) return;
    observer.off(LEVEL_CHANGED, this.askGoods, this);
    this.goodArr = [];
    netSender.c_9001();
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(CrossRed.shop, [CROSS_GOODS_CHANGED, CURRENCY_CHANGED], () => this.checkRed());
  }
  checkRed(): boolean {
    return isOpen() && this.goodArr.some(({ goodId }) => this.checkRedById(goodId, false));
  }
  /** Whether the player can buy one more and pay for it. With `show` he is told what he lacks. */
  checkRedById(goodId: number, show = true): boolean {
    const good = this.goodArr.find((one) => one.goodId === goodId);
    const row = config.worldShop.get(goodId);
    const price = row?.price[0];
    if (!good || !price || (row.limit && good.buyCount >= row.limit)) return false;
    return ComUtil.checkItemIsEnough(price.key, Math.ceil(discounted(price.value, good)), show);
  }

  /** Known goods keep their places in the list. */
  private take(goods: readonly CrossGood[]): void {
    const known = new Map(this.goodArr.map((good) => [good.goodId, good]));
    for (const good of goods) known.set(good.goodId, good);
    this.goodArr = [...known.values()];
    observer.post(CROSS_GOODS_CHANGED);
  }
  n_9002({ startTime, goods }: Msg<9002>): void {
    this.startTime = startTime;
    if (goods) this.take(goods);
  }
  n_9004({ good, Bonus }: Msg<9004>): void {
    if (good) this.take([good]);
    msgModel.showModuleRwdTipsView(Bonus);
  }
}

export const crossShopModel = new CrossShopModel();
