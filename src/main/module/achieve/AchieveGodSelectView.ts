/*
 * Lets the player look through the offered goddesses and choose one for a stage. Heads, arrows and
 * the opening itself all go through one selection step, which keeps the index, the heads and the
 * portrait together, and the claim then sends that index.
 */
import { lanTxt, request } from '#pub';
import { introduce, offeredGoddesses } from '#common/goddess/offeredGoddesses';
import { Portrait } from '#common/goddess/portraits';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { NewGodRow } from '#scene/unit/rows';
import type { ActiveRewardRow } from './tables.ts';

/** A stage of the points gives one of three goddesses. The player can look at them before he has reached the stage. */
export class AchieveGodSelectView extends View('AchieveGodSelectSkin') {
  private readonly heads = [this.god_head0, this.god_head1, this.god_head2];
  private readonly portrait = new Portrait(this.com_god);
  private rows: NewGodRow[] = [];
  private index = 0;

  override onOpen(stage: ActiveRewardRow, reached: boolean): void {
    this.rows = offeredGoddesses();
    const owned = this.rows.map(({ id }) => itemModel.hasGoddess(id));
    this.heads.forEach((head, at) => {
      head.setData(this.rows[at], owned[at]);
      head.clk(() => this.select(at), this);
    });
    this.img_left.clk(() => this.select(this.index - 1), this);
    this.img_right.clk(() => this.select(this.index + 1), this);
    this.btnActive.clk(() => (reached ? this.choose(stage) : ui.showMsg(lanTxt.k_788)), this);
    // Starts at the first goddess that isn't owned; if there is none, indexOf gives -1, which
    // becomes 0.
    this.select(Math.max(0, owned.indexOf(false)));
  }

  private select(at: number): void {
    const { rows } = this;
    // Wraps at both ends: with three rows, -1 becomes 2 and 3 becomes 0. Without rows the
    // remainder is NaN, which becomes 0.
    const index = (this.index = (at + rows.length) % rows.length || 0);
    const row = rows[index];
    introduce(this, this.heads, index, row);
    this.portrait.show(row?.skeletonRes);
  }

  private choose(stage: ActiveRewardRow): void {
    if (this.rows[this.index]) request(6509).c_6503(stage.id, this.index);
    this.close();
  }

  override destroy(): void {
    this.portrait.clear();
  }
}
