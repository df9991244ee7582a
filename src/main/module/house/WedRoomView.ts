/*
 * Shows the gate of the house inside a panel with one tab and registers that panel as the way to
 * open the module. The gate redraws whenever task progress, items or currencies change, and
 * switches between a locked and an open group by `hasHouse`. Opening the house is a round trip:
 * the tap claims the module, and the later claim event leads the player inside. The
 * `isFirstOpenRoom` flag on `wedRoom` carries over whether this entry is the first one.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, HtmlUtil, lanTxt, observer } from '#pub';
import { BackplaneView } from '#common/frame/BackplaneView';
import { moduleTaskModel, type TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { CURRENCY_CHANGED, ITEMS_CHANGED, MODULE_CLAIMED, UNLOCK_TASK_PROGRESS } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { wedRoom } from './WedRoomModel.ts';

/** The module with the gate of the house. */
export class wedRoomPanelView extends View('wedRoomPanelSkin') {
  override moduleId = Module.house;
  override adapt = 4;

  override onOpen(...params: unknown[]): void {
    const { backPlane } = this;
    // The gate's own picture covers the whole screen.
    if (backPlane instanceof BackplaneView) backPlane.imgBg1.source = null;
    this.tabBtn.init([WedRoomView], this.stackView, this.showOpt.tab, params);
  }
}

/** The gate of the house. It shows the tasks that open the house, and later the button to enter. */
export class WedRoomView extends View('WedRoomSkin') {
  /**
   * Remembers that the house was still locked when the gate opened, so that the claim event leads
   * inside once, and a player who already had a house isn't moved.
   */
  private wasLocked = false;

  override onOpen(): void {
    wedRoom.isWedRoomFirst = false;
    this.btnGo0.clk(() => this.go(0), this);
    this.btnGo1.clk(() => this.go(1), this);
    this.btnOpen.clk(this.openHouse, this);
    this.btnEnter.clk(this.enter, this);
    for (const event of [UNLOCK_TASK_PROGRESS, ITEMS_CHANGED, CURRENCY_CHANGED])
      observer.on(event, this.show, this);
    observer.on(MODULE_CLAIMED, this.claimed, this);
    this.wasLocked = !wedRoom.hasHouse;
    this.show();
  }

  private get rows(): readonly TaskFunctionRow[] {
    return moduleTaskModel.tasksOf(Module.house);
  }

  private show(): void {
    const { rows } = this;
    const { hasHouse } = wedRoom;
    this.grpOpen.visible = hasHouse;
    this.grpLock.visible = !hasHouse;
    // Kept in the order of `rows`, so the index `i` below selects the row, its labels and its
    // state together.
    const isDone = rows.map(({ id }) => moduleTaskModel.taskIsComplete(id));
    [
      [this.lblTitle0, this.lblTask0, this.lblProgress0, this.btnGo0, this.imgDone0] as const,
      [this.lblTitle1, this.lblTask1, this.lblProgress1, this.btnGo1, this.imgDone1] as const,
    ].forEach(([title, text, progress, button, mark], i) => {
      const row = rows[i];
      // With fewer than two tasks, the labels of the absent one stay as they are.
      if (!row) return;
      const isMoney = i === 0;
      // The money task shows all the money that the player has, even beyond the goal.
      const reached = isMoney ? itemModel.getCountById(row.target ?? 0) : moduleTaskModel.progressOf(row);
      // Green from the goal upwards: with a `param` of 100, a count of 100 is green and 99 is red.
      const colour = reached >= row.param ? ColorUtil.GREEN_S : ColorUtil.RED_S;
      title.text = row.taskTitle;
      text.textFlow = HtmlUtil.getHtmlStr(row.taskTxt);
      progress.textFlow = fill(lanTxt.k_1590, reached, row.param, colour);
      // The same button either hands in the task or leads to it; `go` leaves that choice to
      // `doTask`.
      button.label = moduleTaskModel.canHandIn(row) ? lanTxt.k_1443 : lanTxt.k_284;
      button.visible = !isDone[i];
      // The progress of the money task disappears once it is done, as the player's current money
      // no longer says anything about it. The other task keeps its progress.
      progress.visible = !isMoney || !isDone[i];
      mark.visible = !!isDone[i];
    });
    this.lblSum.textFlow = fill(lanTxt.k_4, isDone.filter(Boolean).length, rows[0]?.target ?? rows.length);
    this.imgRed.visible = wedRoom.taskBtnRed();
    this.itemReward.data = rows[0]?.reward?.[0];
    // The length check matters because `every` is true for an empty list, which would light the
    // button while no tasks are there.
    this.btnOpen.showEffect = !hasHouse && rows.length > 0 && isDone.every(Boolean);
  }

  private go(at: number): void {
    const row = this.rows[at];
    if (row) moduleTaskModel.doTask(row);
  }
  private openHouse(): void {
    if (!moduleTaskModel.checkModuleTaskComplete(Module.house)) return ui.showMsg(lanTxt.k_1560);
    // Set before the claim, because the claim event can lead straight into the house, where the
    // flag is needed.
    wedRoom.isFirstOpenRoom = true;
    moduleTaskModel.claimModule(Module.house);
  }
  /** Enters the house as soon as it was opened. */
  private claimed(): void {
    this.show();
    // The claim event carries no module that is checked here, so the state itself decides: it must
    // have been locked and now have a house.
    if (!this.wasLocked || !wedRoom.hasHouse) return;
    this.wasLocked = false;
    wedRoom.toSvrGetWedInfo();
    ui.closeByName('WedMainView');
  }
  private enter(): void {
    // Entering by the button is an ordinary visit, so a flag left from opening the house is
    // cleared first.
    wedRoom.isFirstOpenRoom = false;
    wedRoom.toSvrGetWedInfo();
    ui.closeByName('WedMainView');
  }
}

linkModel.register(Module.house, { openView: wedRoomPanelView });
