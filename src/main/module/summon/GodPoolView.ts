import type { Group, Img, Label } from '#engine';
import { CDUtil, DbCreateItem, lanTxt, loopMgr, observer, StringUtil } from '#pub';
import { config, type Pair } from '#core/tables/config';
import { ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GodCallRecodeView } from './GodCallRecodeView.ts';
import { GodCallRewardPreView } from './GodCallRewardPreView.ts';
import { GodCommonWishView } from './GodCommonWishView.ts';
import { goddessCallModel, Pool, POOLS_CHANGED, SUMMON_RED } from './GoddessCallModel.ts';
import { OPENING } from './ShootingStars.ts';
import type { GoddessLotteryRow } from './tables.ts';

const CIRCLE = 'godcj_choujiang';
const PREPARES_AFTER = 3000;
const ENOUGH = 0x6eb84a;
const SHORT = 0xff0c0c;

/** A pool: what a summons costs, what is free, and who may come. */
abstract class GodPoolView extends View('GodPoolSkin') {
  protected abstract readonly pool: number;
  /** The goddess who stands for it. */
  protected abstract readonly goddess: number;
  private shown: DbCreateItem[] = [];

  private get row(): GoddessLotteryRow {
    return config.goddessLottery.get(this.pool)!;
  }

  override onOpen(): void {
    const { pool } = this;
    this.top = 0;
    this.bottom = 0;
    this.btn_one.clk(() => this.summon(1), this);
    this.btn_ten.clk(() => this.summon(10), this);
    this.img_preViewReward.clk(() => ui.popup(GodCallRewardPreView, { params: [pool] }), this);
    this.img_recode.clk(() => ui.popup(GodCallRecodeView, { params: [pool] }), this);
    this.btn_wish.clk(() => ui.popup(GodCommonWishView, { params: [pool] }), this);
    this.btn_wish.visible = this.select_skipAnimation.visible = pool === Pool.high;
    this.bindRedCtrl(SUMMON_RED.wish, this.btn_wish);
    this.select_skipAnimation.selected = goddessCallModel.isSkipped(pool);
    this.select_skipAnimation.clk(
      () => goddessCallModel.setSkipAnimation(pool, this.select_skipAnimation.selected),
      this,
    );
    for (const event of [POOLS_CHANGED, ITEMS_CHANGED]) observer.on(event, this.draw, this);
    this.img_title.source = `zh_txt_pool_${pool}_png`;
    this.lbl_rate.text = lanTxt.summonTenSure;
    this.showGoddess();
    this.draw();
  }
  override destroy(): void {
    CDUtil.ins.remove(this.lbl_rate);
    for (const item of this.shown.splice(0)) {
      item.removeSelf();
      item.dispose();
    }
  }

  private showGoddess(): void {
    const { skeletonRes } = config.goddess.get(this.goddess)!;
    this.add(this.group_effect, CIRCLE);
    this.add(this.group_god, skeletonRes);
    if (this.pool === Pool.high) loopMgr.once(this.prepareShow, this, PREPARES_AFTER);
  }

  private add(place: Group, key: string): DbCreateItem {
    const item = DbCreateItem.get(key, { notSupportUseImg: true });
    place.addChild(item);
    this.shown.push(item);
    return item;
  }
  /** Who stays is likely to summon: the show's opening is then there at once. */
  private prepareShow(): void {
    this.add(this.group_effect, OPENING).visible = false;
  }

  private summon(count: 1 | 10): void {
    void goddessCallModel.checkStartCallGoddess(this.row, count);
  }

  private draw(): void {
    const { pool, row } = this;
    const [ticket] = row.costItem;
    this.img_itemIcon.source = ResNameUtil.getItemIconById(ticket!.key);
    this.lbl_hasNum.text = itemModel.getCountById(ticket!.key);
    this.showCost(ticket!, this.img_one, this.costOneItem);
    this.showCost(row.costItem10[0]!, this.img_ten, this.costTenItem);
    this.lbl_today.text = StringUtil.substitute(lanTxt.summonsLeft, goddessCallModel.getLeftToday(pool));
    this.showFree();
  }
  private showCost({ key, value }: Pair, icon: Img, label: Label): void {
    icon.source = ResNameUtil.getItemIconById(key);
    icon.visible = true;
    label.text = `x${value}`;
    label.textColor = itemModel.getCountById(key) >= value ? ENOUGH : SHORT;
  }
  private showFree(): void {
    const { pool, costOneItem, img_one } = this;
    const isFree = (goddessCallModel.getGodCallInfo(pool)?.freeCount ?? 0) > 0;
    const wait = goddessCallModel.getFreeWait(pool);
    CDUtil.ins.remove(this.lbl_rate);
    this.btn_one.showEffect = isFree;
    if (isFree) {
      img_one.visible = false;
      costOneItem.text = lanTxt.summonFree;
      costOneItem.textColor = ENOUGH;
    } else if (wait > 0) {
      // The server tells when it is over.
      this.lbl_rate.text = '';
      CDUtil.ins.addTxt(this.lbl_rate, Math.ceil(wait / 1000), null, this, lanTxt.summonFreeIn);
    } else this.lbl_rate.text = lanTxt.summonTenSure;
  }
}

export class GodHeightCallView extends GodPoolView {
  protected readonly pool = Pool.high;
  protected readonly goddess = 10;
}

export class GodCommonCallView extends GodPoolView {
  protected readonly pool = Pool.common;
  protected readonly goddess = 4;
}
