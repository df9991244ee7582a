/*
 * Fills the slots of a star with materials and posts the result as `STAR_MATERIALS_CHOSEN`.
 * `handleRefush` is the full redraw: it replaces `picks`, restores the earlier choice if it may,
 * then draws slots, rows and button. Taps on a material and the fill button change the present
 * `picks` and go through the lighter `showCounts`. `curWanNengInfos` and `curShowIndex` are shared
 * through the star model and are set before the lists drawn after them.
 */
import { Ev } from '#engine';
import { lanTxt, observer } from '#pub';
import { STEP_WANTED } from '#common/cells/BaseTouchAddRemoveItem';
import { ITEMS_CHANGED, STATE_AGAIN } from '#core/events';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_STAR, STAR_MATERIALS_CHOSEN } from './events.ts';
import { goddessStarModel } from './GoddessStarModel.ts';
import type { ChosenMaterial, GodStarSlot, StarPicks } from './StarPicks.ts';
import type { GodDessStarUpRender } from './starRenders.ts';

/** Here the player selects the materials for a goddess's next star. The star tab gets the selection and sends it. */
export class GodDessStarUpView extends View('GodDessStarUpSkin') {
  private godId = 0;
  private picks: StarPicks | undefined;

  override onOpen(godId = 0, slotIndex = 0, chosen: readonly ChosenMaterial[] = []): void {
    this.godId = godId;
    this.btn_levelUp.clk(this.handleClkLevelUp, this);
    this.btn_oneKeyAdd.clk(this.handleClkOneKeyAdd, this);
    this.list_topItems.on(Ev.ITEM_TAP, this.handleRefushList, this);
    this.list_material.on(STEP_WANTED, this.handleMatrialChange, this);
    for (const event of [ITEMS_CHANGED, STATE_AGAIN]) observer.on(event, this.handleItemRefush, this);
    observer.on(GODDESS_STAR, this.handleStarSuccess, this);
    this.handleRefush(slotIndex, chosen);
  }
  override destroy(): void {
    this.godId = 0;
    this.picks = undefined;
  }

  private get slot(): GodStarSlot | undefined {
    return this.picks?.data.showList[this.list_topItems.selectedIndex];
  }

  private handleItemRefush(): void {
    // Both arguments are read before `handleRefush` replaces `picks`, so the open slot and the
    // choice can outlast a change of items.
    this.handleRefush(this.list_topItems.selectedIndex, this.picks?.chosen ?? []);
  }
  private handleStarSuccess(): void {
    // After a star change the old choice is dropped and the first slot is selected.
    this.handleRefush(0, []);
  }
  private handleRefush(slotIndex: number, chosen: readonly ChosenMaterial[]): void {
    const before = this.picks;
    const picks = (this.picks = goddessStarModel.newPicks(this.godId));
    const slots = picks?.data.showList ?? [];
    // The new `picks` get the old choice only if `mayTakeOver` agrees. On the first drawing
    // `before` is undefined.
    if (picks?.mayTakeOver(before)) picks.restore(chosen);
    goddessStarModel.curWanNengInfos = picks?.data.wanNeng ?? {};
    this.list_topItems.setDataArr(slots);
    // An index without a slot, such as 3 in a list of two, falls back to the first slot.
    this.list_topItems.selectedIndex = slots[slotIndex] ? slotIndex : 0;
    // Setting the index in code is not a tap, so the material rows are drawn by a direct call.
    this.handleRefushList();
    this.handleCheckIsFull();
  }

  private handleRefushList(): void {
    const { picks, slot } = this;
    const rows = (slot && picks?.rowsOf(slot)) ?? [];
    goddessStarModel.curShowIndex = slot?.index ?? 0;
    this.list_material.setDataArr(rows);
    this.scroll_material.visible = rows.length > 0;
    this.group_none.visible = !rows.length;
  }

  private handleMatrialChange({ target, data: step }: { target: unknown; data?: unknown }): void {
    const { picks, slot } = this;
    const { data: row } = target as GodDessStarUpRender;
    if (!picks || !slot) return;
    if (row.isWholeCard) return void openNamed('GodItemResolveView', { params: [row.id, row.total] });
    // A step that is not a negative number counts as up, even a missing one, since `NaN < 0` is
    // false.
    const isDown = Number(step) < 0;
    // A full slot refuses more materials but still lets them be taken out.
    if (!isDown && slot.num >= slot.total) return ui.showMsg(lanTxt.k_1751);
    picks.add(row, slot, isDown ? -1 : 1);
    this.showCounts();
  }

  private handleClkOneKeyAdd(): void {
    if (!this.picks?.rows.length) return ui.showMsg(lanTxt.k_1753);
    this.picks.fill();
    this.showCounts();
  }

  /** Updates the counts in the present rows. New rows would end a long press on one of them. */
  private showCounts(): void {
    const { list_topItems, list_material } = this;
    list_topItems.dataProvider?.source.forEach((_, i) => list_topItems.rowAt(i)?.refush());
    list_material.dataProvider?.source.forEach((_, i) => list_material.rowAt(i)?.handleRefushNum());
    this.handleCheckIsFull();
  }
  private handleCheckIsFull(): void {
    this.btn_levelUp.showEffect = !!this.picks?.isFull;
  }

  private handleClkLevelUp(): void {
    const { picks } = this;
    // With rows but nothing chosen, the view stays open and shows a message. Without any rows the
    // button just closes the view and posts nothing.
    if (picks?.rows.length) {
      if (!picks.chosen.length) return ui.showMsg(lanTxt.k_1752);
      observer.post(STAR_MATERIALS_CHOSEN, picks.choice);
    }
    this.close();
  }
}
