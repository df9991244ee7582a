/*
 * Shows and changes the wishes of a pool in two lists: the top one has a place for each of
 * `WISH_QUALITIES`, the other has the goddesses that fit the selected place. Taps change `wishAt`
 * or `chosen`, and `draw` then rebuilds both lists from these two fields. A choice appears at once
 * and goes to the server; for `ANSWER_MS` after it, `isChoosing` keeps `POOLS_CHANGED` from
 * replacing `chosen`. Then the choice is read again from `goddessCallModel`, whose record decides
 * in the end.
 */
import { Ev } from '#engine';
import { ColorUtil, lanTxt, loopMgr, netSender, observer, StringUtil } from '#pub';
import { config } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { GoddessRow } from '#module/goddess/tables';
import { POOLS_CHANGED } from './events.ts';
import { goddessCallModel, WISH_QUALITIES } from './GoddessCallModel.ts';
import type { WishGoddessRow } from './tables.ts';

/**
 * Takes undefined too, so that callers can pass the wish of an empty place without a check.
 */
const goddessOf = (row: WishGoddessRow | undefined): GoddessRow | undefined =>
  config.goddess.get(row?.goddess);

/** For this time after a choice, the server may still send records with earlier choices. */
const ANSWER_MS = 3000;

/**
 * One entry of the top list. `wish` is missing while nothing is chosen for the quality.
 */
interface WishPlace {
  readonly quality: number;
  readonly pool: number;
  readonly wish?: WishGoddessRow;
}

/** The wish for one quality. It opens after a number of summons from the pool. */
export class GodCommonWishSelectRender extends Row('GodCommonWishSelectRenderSkin')<WishPlace> {
  /**
   * The place opens when the count reaches the threshold: with a threshold of 30 it is locked at
   * 29 and open at 30. Without a record of the pool the count is 0, so a place with a positive
   * threshold stays locked. The view reads this getter as well, before it accepts a tap.
   */
  get isLock(): boolean {
    const { pool, quality } = this.data;
    const count = goddessCallModel.getGodCallInfo(pool)?.count ?? 0;
    return count < goddessCallModel.getCallWishGodOpenCount(quality);
  }
  protected override dataChanged(): void {
    const { pool, quality, wish } = this.data;
    const { isLock } = this;
    // A locked place shows no goddess, even if a wish is set for its quality.
    const row = isLock ? undefined : goddessOf(wish);
    this.img_bg.source = ResNameUtil.getItemColorById(quality);
    // The icon is that of the first item in the goddess's cost, whereas the lower list shows her
    // portrait.
    this.img_icon.source = row?.cost[0] ? ResNameUtil.getItemIconById(row.cost[0].key) : null;
    this.img_add.visible = !isLock && !row;
    this.group_condition.visible = isLock;
    this.lbl_condition.text = StringUtil.substitute(
      lanTxt.k_1986,
      goddessCallModel.getGodCallInfo(pool)?.count ?? 0,
      goddessCallModel.getCallWishGodOpenCount(quality),
    );
    this.updateSelected();
    this.lbl_name.text = row?.name ?? '';
    this.lbl_name.textColor = ColorUtil.COLOR_NUM[quality]!;
  }
}

/** A goddess whom the player can wish for. */
export class GodCommonWishRender extends Row('GodCommonWishRenderSkin')<{
  readonly wish: WishGoddessRow;
  readonly isChosen: boolean;
}> {
  protected override dataChanged(): void {
    const { wish, isChosen } = this.data;
    const row = goddessOf(wish);
    this.img_bg.source = ResNameUtil.getItemColorById(row?.quality ?? 0);
    this.img_icon.source = row?.headPortraitRes ?? null;
    this.img_chosen.visible = isChosen;
    this.lbl_name.text = row?.name;
    this.lbl_name.textColor = ColorUtil.COLOR_NUM[row?.quality ?? 1]!;
  }
}

/** The player's wishes for a pool, one for each quality: `ui.popup(GodCommonWishView, { params: [pool] })`. */
export class GodCommonWishView extends View('GodCommonWishSkin') {
  private pool = 0;
  /** The index of the quality for which the player chooses. */
  private wishAt = 0;
  /** The chosen goddesses by quality. If the server refuses a choice, its next record corrects it. */
  private chosen: Record<number, WishGoddessRow | undefined> = {};
  /** Whether the player has just chosen: his choice then holds against records with earlier ones. */
  private isChoosing = false;

  override onOpen(pool = 0): void {
    this.pool = pool;
    this.wishAt = 0;
    // Without this, a choice from an earlier opening could keep `readChosen` from loading the
    // wishes of this pool.
    this.isChoosing = false;
    goddessCallModel.resetGodCallWishRead();
    this.list_top.on(Ev.ITEM_TAP, ({ data }) => this.choosePlace(data.itemIndex), this);
    this.list_god.on(Ev.ITEM_TAP, ({ data }) => this.choose(data.item.wish), this);
    observer.on(POOLS_CHANGED, this.readChosen, this);
    this.readChosen();
  }

  /**
   * Draws even while a choice is held back, because the new record can also change the summons
   * count and so the locks.
   */
  private readChosen(): void {
    if (!this.isChoosing) this.chosen = this.knownChoice();
    this.draw();
  }
  /**
   * Turns the ids of the record into a new object keyed by quality, so that `choose` can change it
   * without touching the model's record. If two ids have the same quality, the later one wins. An
   * id without a goddess lands under 0, which is not in `WISH_QUALITIES` and is therefore not
   * shown or sent.
   */
  private knownChoice(): typeof this.chosen {
    const ids = goddessCallModel.getGodCallInfo(this.pool)?.select ?? [];
    const wishes = ids.map((id) => config.wishGoddess.get(id));
    return Object.fromEntries(wishes.map((wish) => [goddessOf(wish)?.quality ?? 0, wish]));
  }
  private choiceMade(): void {
    this.isChoosing = false;
    this.readChosen();
  }

  private choosePlace(index: number): void {
    if (this.list_top.rowAt(index)?.isLock) ui.showMsg(lanTxt.k_1987);
    else this.wishAt = index;
    // Needed for a locked place too: `draw` sets the list's selection back to `wishAt`, which has
    // not changed.
    this.draw();
  }

  private choose(wish: WishGoddessRow): void {
    const quality = WISH_QUALITIES[this.wishAt]!;
    // `onOpen` selects the first place without looking at its lock, so the check in `choosePlace`
    // is not enough.
    if (this.list_top.rowAt(this.wishAt)?.isLock) return ui.showMsg(lanTxt.k_1987);
    const isDropped = this.chosen[quality]?.id === wish.id;
    this.isChoosing = true;
    loopMgr.once(this.choiceMade, this, ANSWER_MS);
    // Must come before the ids are collected below, since they are read from `chosen`.
    this.chosen[quality] = isDropped ? undefined : wish;
    if (isDropped) netSender.c_9955(this.pool, [wish.id]);
    else {
      // A choice sends the whole set, a removal just the id that goes. With 11 chosen for quality
      // 4 and 23 for quality 5, a tap on 27 of quality 5 sends [11, 27]. Empty qualities add
      // nothing to the list.
      const ids = WISH_QUALITIES.flatMap((one) => this.chosen[one]?.id ?? []);
      netSender.c_9954(this.pool, ids);
    }
    this.draw();
  }

  private draw(): void {
    const { pool, wishAt: place, chosen } = this;
    const current = WISH_QUALITIES[place]!;
    this.list_top.setDataArr(WISH_QUALITIES.map((quality) => ({ quality, pool, wish: chosen[quality] })));
    this.list_top.selectedIndex = place;
    const day = svrTmModel.getPassDay();
    // A wish without `openDay` counts as day 0. One with `openDay` 8 appears once `getPassDay`
    // gives 8. A row whose goddess is not in the table has no quality and drops out here.
    const wishes = config.wishGoddess.list.filter(
      (row) => row.type === pool && (row.openDay ?? 0) <= day && goddessOf(row)?.quality === current,
    );
    this.list_god.setDataArr(wishes.map((wish) => ({ wish, isChosen: chosen[current]?.id === wish.id })));
  }
}
