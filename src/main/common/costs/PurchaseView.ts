import type { Img, Label } from '#engine';
import { lanTxt } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { Pair } from '#core/tables/config';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';

/** The base of popups that sell several pieces of one item: the player chooses how many, and sees the total price. */
export class PurchaseView extends Component {
  /** Pieces that are chosen. */
  protected count = 1;
  /** The price of one piece. */
  protected price: Pair = { key: 0, value: 0 };
  private stock = 0;
  private owned = 0;
  private line: { icon: Img; label: Label } | null = null;

  /** Begins with one of the `left` pieces; the total shows in `icon` and `label`. */
  protected offer(price: Pair, left: number, icon: Img, label: Label): void {
    this.price = price;
    this.stock = left;
    this.owned = itemModel.getCountById(price.key);
    this.line = { icon, label };
    this.choose(1);
  }

  /** Updates how many pieces are left: others buy, too, while the player chooses. */
  protected restock(left: number): void {
    this.stock = left;
    if (this.count > left) this.choose(Math.max(1, left));
  }

  protected get total(): number {
    return this.price.value * this.count;
  }

  protected choose(count: number): void {
    this.count = count;
    if (!this.line) return;
    this.line.icon.source = ResNameUtil.getItemIconById(this.price.key);
    this.line.label.text = this.total;
  }

  /**
   * Changes the number of pieces; the least is 1. If the player can't buy or pay so many, he is told, and the number
   * stays.
   */
  protected step(by: number): void {
    const count = Math.max(1, this.count + by);
    if (by > 0 && count > this.stock) ui.showMsg(lanTxt.k_164);
    else if (by > 0 && this.owned < this.price.value * count) ui.showMsg(lanTxt.k_1165);
    else this.choose(count);
  }
}
