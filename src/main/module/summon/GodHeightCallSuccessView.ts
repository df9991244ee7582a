import { Tween } from '#engine';
import { CDUtil, DbCreateItem, FunctionVO, lanTxt, loopMgr, observer, StringUtil } from '#pub';
import type { BonusData } from '#protocol/item';
import { config } from '#core/tables/config';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GodCallSuccesView } from './GodCallSuccesView.ts';
import { goddessCallModel, POOLS_CHANGED } from './GoddessCallModel.ts';
import type { GodHeightCallSuccessItemView } from './GodHeightCallSuccessItemView.ts';
import { dropStars, OPENING, shootStars, STARS_FALL } from './ShootingStars.ts';

/** The show goes on after so long, whether the opening could be loaded or not. */
const OPENING_MS = 2670;
const SLOTS = 10;
const FLASH_MS = 480;
const NEXT_CARD_MS = 170;
const END_MS = 500;
const CLOSES_AFTER = 15;

/** The result of the high pool: the sky opens, stars announce the best of it, and card by card it comes down. */
export class GodHeightCallSuccessView extends View('GodHeightCallSuccessSkin') {
  private pool = 0;
  private count: 1 | 10 = 1;
  private opening: DbCreateItem | null = null;
  /** Grows with each result, so that what waits for an earlier one ends. */
  private show = 0;
  private shown: GodHeightCallSuccessItemView[] = [];

  override onOpen(pool = 0, count: 1 | 10 = 1, bonus: readonly BonusData[] = [], score = 0): void {
    this.top = 0;
    this.bottom = 0;
    this.stop();
    this.pool = pool;
    this.count = count;
    this.btn_sure.clk(() => this.close(), this);
    this.btn_call.clk(this.handleGodCall, this);
    observer.on(POOLS_CHANGED, this.showCost, this);
    this.btn_call.label = StringUtil.substitute(lanTxt.k_794, count);
    this.lbl_score.text = StringUtil.substitute(lanTxt.summonScore, score);
    this.lbl_time.text = '';
    this.showCost();
    this.fillCards(bonus);
    if (goddessCallModel.isSkipped(pool)) void this.reveal();
    else this.openSky();
  }
  override destroy(): void {
    this.stop();
  }
  private stop(): void {
    this.show++;
    loopMgr.clearAll(this);
    CDUtil.ins.remove(this.lbl_time);
    this.dropOpening();
    dropStars(this.group_star);
    for (const part of [this.flash, this.group_bottom]) Tween.removeTweens(part);
    this.img_top.alpha = 0;
    this.flash.visible = this.group_bottom.visible = this.img_title.visible = false;
  }

  private fillCards(bonus: readonly BonusData[]): void {
    const cards = Array.from({ length: SLOTS }, (_, i) => this.part<GodHeightCallSuccessItemView>('item', i));
    for (const card of cards) card.visible = false;
    this.shown = bonus.length === 1 ? [cards[2]!] : cards.slice(0, bonus.length);
    this.shown.forEach((card, i) => card.setData(bonus[i]!));
  }
  /** Before another summons: its result brings the cards back. */
  clearItemsView(): void {
    for (const card of this.shown) card.visible = false;
  }

  // ---- the show ----

  private openSky(): void {
    this.opening = DbCreateItem.get(OPENING, { notSupportUseImg: true });
    this.group_dbEffect.addChild(this.opening);
    loopMgr.once(this.starsFall, this, OPENING_MS);
  }
  private dropOpening(): void {
    this.opening?.removeSelf();
    this.opening?.dispose();
    this.opening = null;
  }

  private starsFall(): void {
    this.dropOpening();
    const rank = ({ grade, quality }: GodHeightCallSuccessItemView) => 100 * grade + quality;
    const best = this.shown.toSorted((a, b) => rank(b) - rank(a));
    shootStars(
      this.group_star,
      best.map(({ quality }) => quality),
    );
    loopMgr.once(() => void this.reveal(), this, STARS_FALL);
  }

  /** Cards come one after the other; a goddess introduces herself before the next one comes. */
  private async reveal(): Promise<void> {
    const { show, flash } = this;
    const speaks = !goddessCallModel.isSkipped(this.pool);
    dropStars(this.group_star);
    this.img_top.alpha = 1;
    this.img_title.visible = true;
    Object.assign(flash, { visible: true, alpha: 1 });
    Tween.get(flash).to({ alpha: 0 }, FLASH_MS);
    for (const card of this.shown) {
      card.appear();
      await this.wait(NEXT_CARD_MS);
      if (!card.goddessId) continue;
      const params: [number, boolean] = [card.goddessId, speaks];
      await ui.popup(GodCallSuccesView, { params, hideCloseImg: true, bgAlpha: 1 }).waitClose();
      if (show !== this.show) return;
    }
    this.finish();
  }
  /** Nothing follows when the screen closes meanwhile. */
  private wait(ms: number): Promise<void> {
    return new Promise((resolve) => loopMgr.once(() => resolve(), this, ms));
  }

  private finish(): void {
    const { group_bottom, flash, lbl_time } = this;
    flash.visible = false;
    Object.assign(group_bottom, { visible: true, alpha: 0 });
    Tween.get(group_bottom).to({ alpha: 1 }, END_MS);
    CDUtil.ins.addTxt(lbl_time, CLOSES_AFTER, () => this.close(), this, lanTxt.k_1615);
  }

  // ---- once more ----

  private showCost(): void {
    const row = config.goddessLottery.get(this.pool);
    const [ticket] = (this.count === 1 ? row?.costItem : row?.costItem10) ?? [];
    if (!ticket) return;
    this.img_cost.source = ResNameUtil.getItemIconById(ticket.key);
    this.lbl_cost.text = `${itemModel.getCountById(ticket.key)}/${ticket.value}`;
  }
  handleGodCall(): void {
    const row = config.goddessLottery.get(this.pool);
    const clear = FunctionVO.create(() => this.clearItemsView(), this);
    if (row) void goddessCallModel.checkStartCallGoddess(row, this.count, clear);
  }
}
