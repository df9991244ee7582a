/*
 * Runs the popup in which a player fills the slots of a pack, along with the rows of its reward
 * list. Opening it lays out one cell per slot and selects a starting slot, whose pool then fills
 * the list. A selection in the list is written to the selected cell, so the cells hold the unsaved
 * choices while the player moves between slots. Saving gathers the choices from the cells and
 * sends them only when no slot is left open.
 */
import { Ev } from '#engine';
import { ColorUtil, lanTxt, markup, netSender } from '#pub';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import type { Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { ActivityDiyItemRender } from './ActivityDiyGiftView.ts';
import type { DiyNode } from './DataDiyGift.ts';

/**
 * Lies outside the cell range 0 to 4, so the first `drawContentByIndex` after opening cannot take
 * its early return.
 */
const NO_SLOT = -1;
/** The number of slots in the layout. */
const MOST_SLOTS = 5;

export class ActivityDiyRewardRender extends Row('ActivityDiyRewardRenderSkin')<Pair> {
  protected override updateSelected(): void {
    this.grpSelect.visible = this.selected;
  }
  protected override dataChanged(): void {
    this.item.setData(this.data);
    this.item.lblName.visible = false;
  }
}

/** Lets the player choose a reward for each slot of a pack. */
export class ActivityDiyChooseView extends View('ActivityDiyChooseSkin') {
  private pack: DiyNode | undefined;
  private slot = NO_SLOT;

  override onCreate(): void {
    this.list.itemRenderer = ActivityDiyRewardRender;
  }
  override onOpen(node?: DiyNode, slot = 0): void {
    this.pack = node;
    this.slot = NO_SLOT;
    const slots = node ? node.parent.getDiyRewardInfoList(node.subId) : [];
    for (let i = 0; i < MOST_SLOTS; i++) {
      const cell = this.cellOf(i);
      // With 3 slots, cells 0 to 2 are shown, while cells 3 and 4 are hidden and left out of the
      // layout.
      cell.visible = cell.inLayout = i < slots.length;
      if (!cell.visible) continue;
      cell.clk(() => this.itemClick(i), this);
      cell.showSelected(false);
      cell.data = slots[i]!;
      cell.imgRefresh.visible = false;
    }
    this.list.on(Ev.CHANGE, this.selectChange, this);
    this.btnSure.clk(this.saveDiyInfo, this);
    this.btnCancel.clk(() => this.close(), this);
    this.btnDetail.clk(this.showItemTip, this);
    // Keeps the starting slot in range: slot 4 of a pack with 3 slots becomes 2, and a pack
    // without slots gives 0 instead of -1.
    this.drawContentByIndex(Math.max(0, Math.min(slot, slots.length - 1)));
  }
  override destroy(): void {
    this.slot = NO_SLOT;
    this.pack = undefined;
    this.list.selectedIndex = -1;
  }

  private cellOf(slot: number): ActivityDiyItemRender {
    return this.part<ActivityDiyItemRender>('item', slot);
  }
  private itemClick(slot: number): void {
    this.drawContentByIndex(slot);
  }

  drawContentByIndex(slot: number): void {
    if (slot === this.slot) return;
    if (this.slot !== NO_SLOT) this.cellOf(this.slot).showSelected(false);
    this.slot = slot;
    const cell = this.cellOf(slot);
    cell.showSelected(true);
    this.list.setDataArr(this.pack?.cfg.getPoolByPos(slot) ?? []);
    // Brings back the choice made earlier for this slot. Index 0 is a real choice, so only a
    // missing index may turn into -1.
    this.list.selectedIndex = cell.rewardIndex ?? -1;
    // Centres the arrow on the cell. With the group at 20, the cell at 100, a cell width of 80 and
    // an arrow width of 20, x is 20 + 100 + 30 = 150.
    this.imgArrow.x = this.grpSlots.x + cell.x + (cell.width - this.imgArrow.width) / 2;
    this.drawRewardInfo();
  }

  private get picked(): GridVo | undefined {
    return this.list.selectedIndex < 0 ? undefined : gridModel.getGridVo(this.list.selectedItem as Pair);
  }
  drawRewardInfo(): void {
    const { picked, lblName, lblDesc } = this;
    this.btnDetail.visible = !!picked;
    if (picked) {
      const { name, quality = 1, describe } = picked.cfg;
      lblName.text = `${name}*${picked.count}`;
      lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
      lblDesc.textFlow = markup(describe || lanTxt.k_1106);
      lblDesc.textAlign = 'left';
    } else if (this.list.selectedIndex < 0) {
      lblName.text = '';
      lblDesc.textFlow = markup(lanTxt.k_1180);
      lblDesc.textAlign = 'center';
    }
  }
  selectChange(): void {
    const cell = this.cellOf(this.slot);
    cell.rewardIndex = this.list.selectedIndex;
    cell.setReward(this.list.selectedItem as Pair);
    this.drawRewardInfo();
  }
  showItemTip(): void {
    if (this.picked) linkModel.linkItemTips(this.picked);
  }

  /** Sends the choices. The server answers with the updated activity. */
  saveDiyInfo(): void {
    const { pack } = this;
    if (!pack) return;
    const picks = pack.cfg.pooList.map((_, slot) => this.cellOf(slot).rewardIndex);
    // Drops the open slots but keeps the slot numbers: picks of [2, undefined, 0] leave slots 0
    // and 2, and 2 < 3 stops the request below.
    const made = picks.flatMap((pick, slot) => (pick === undefined ? [] : { slot, pick }));
    if (made.length < picks.length) return ui.showMsg(lanTxt.k_712);
    netSender.c_5851(
      pack.activityId,
      pack.subId,
      made.map(({ slot }) => slot),
      made.map(({ pick }) => pick),
    );
    this.close();
  }
}
