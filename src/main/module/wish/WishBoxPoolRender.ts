import { Ev, type ItemTap } from '#engine';
import { fill, lanTxt, markup, StringUtil } from '#pub';
import { ActivityBaseRender, wearing } from '#activity/ActivityBaseRender';
import { ui } from '#core/views/UIMgr';
import type { WishPool, WishReward } from './DataWishPool.ts';
import { WishboxCtrl } from './WishboxCtrl.ts';

/** Bubbles up from a pool when the player has selected or deselected a reward. */
export const ITEM_CLICK = 'WishBoxPoolRender:item_click';
const CELL_WIDTH = 102;
const GAP = 10;
/** Distance from the left side of one reward to that of the next. */
const PITCH = CELL_WIDTH + GAP;

/** The number of whole cells in a width. The gap after the last one may be missing. */
const cellsIn = (width: number): number => Math.floor(width / PITCH) + Number(width % PITCH >= CELL_WIDTH);

/** While the player chooses, selected rewards have a tick; later, drawn ones do. */
export const isTicked = ({ inBonusPool, poolState, selected }: WishReward): boolean =>
  inBonusPool ? poolState !== 0 : selected;

export class WishBoxRewardRender extends wearing('WishBoxRewardRenderSkin', ActivityBaseRender<WishReward>) {
  protected override dataChanged(): void {
    if (!this.data) return;
    this.itemView.setData(this.data.cfg.itemId);
    this.imgSelected.visible = isTicked(this.data);
  }
  /** Whether the player has selected the reward. The list's own selection isn't used here. */
  get isPicked(): boolean {
    return this.data.selected;
  }
  set isPicked(v: boolean) {
    this.data.selected = this.imgSelected.visible = v;
  }
}

/** A pool, from which the player may choose a few rewards. */
export class WishBoxPoolRender extends wearing('WishBoxPoolRenderSkin', ActivityBaseRender<WishPool>) {
  override onToStage(): void {
    this.list.on(
      Ev.ITEM_TAP,
      ({ data }: { data: ItemTap<WishReward, WishBoxRewardRender> }) => this.tapped(data.itemRenderer!),
      this,
    );
    this.btnLeft.clk(() => this.page(-1), this);
    this.btnRight.clk(() => this.page(1), this);
    this.scroller.on(Ev.CHANGE, this.showArrows, this);
  }
  override destroy(): void {
    this.list.setDataArr(null);
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { list } = this;
    const { type, nodes } = this.data;
    const { scrollH } = list;
    this.lblLimit.textFlow = fill(lanTxt.k_2140, this.limit);
    this.showCount();
    list.setDataArr(nodes);
    list.scrollH = Math.min(scrollH, this.farthest);
    this.showArrows();
    this.imgTitle.source = WishboxCtrl.ins.geTitleImage(type) ?? null;
  }

  private get limit(): number {
    return WishboxCtrl.ins.getLimit(this.data.type);
  }
  private get picked(): number {
    return this.data.nodes.filter(({ selected }) => selected).length;
  }
  private showCount(): void {
    this.lblSelect.textFlow = markup(lanTxt.k_2141 + StringUtil.getLimitNumStr(this.picked, this.limit));
  }

  private tapped(cell: WishBoxRewardRender): void {
    if (!cell.isPicked && this.picked >= this.limit) return ui.showMsg(lanTxt.k_2139);
    cell.isPicked = !cell.isPicked;
    this.showCount();
    this.post(ITEM_CLICK, undefined, true);
  }

  // ---- paging ----

  private get farthest(): number {
    return Math.max(0, PITCH * this.data.nodes.length - GAP - this.scroller.width);
  }
  private page(by: number): void {
    const last = Math.max(0, this.data.nodes.length - cellsIn(this.scroller.width));
    const index = Math.min(last, Math.max(0, cellsIn(this.list.scrollH) + by));
    this.scroller.stop();
    this.list.scrollH = index === last ? this.farthest : index * PITCH;
    this.showArrows();
  }
  private showArrows(): void {
    const { scrollH } = this.list;
    this.btnLeft.visible = scrollH > 0;
    this.btnRight.visible = !!this.data && scrollH < this.farthest;
  }
}
