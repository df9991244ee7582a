/*
 * Offers testers a browser for the game's tables, a form for commands and switches for logs, frame
 * rate and mobile mode. The chosen tab decides which rows are listed, the search fields narrow
 * them, and the selected row is what `obtain` asks the server for. Commands go their own way, from
 * the typed or chosen number to `runCommand`. A timer refreshes the server time and the count of
 * the selected item every second.
 */
import { Ev, type TextInput } from '#engine';
import { DateUtil, lanTxt, loopMgr, netSender, UserAgent } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SECOND } from '#core/time/durations';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  type AnyRow,
  findById,
  findByName,
  type GMTab,
  gmTabs,
  MAIL_TABS,
  nameOfRow,
  rowsOfTab,
} from './browser.ts';
import { type GMCommand, gmCommands, runCommand, ServerCommand } from './commands.ts';
import { frameRate } from './frameRate.ts';
import { GMHurtInfoView } from './GMHurtInfoView.ts';
import { GMPKView } from './GMPKView.ts';
import { addRobots } from './robots.ts';

const PROMPT = { size: 20, textColor: 0x424242, align: 'center' } as const;

/** The testers' tools. */
export class GMView extends View('GMSkin') {
  override onCreate(): void {
    for (const { promptDisplay } of [this.txt1, this.txt3] as TextInput[])
      if (promptDisplay) Object.assign(promptDisplay, PROMPT);
    this.listTab.setDataArr(gmTabs);
    this.listTab.selectedIndex = 0;
  }
  override onOpen(): void {
    this.listTab.on(Ev.ITEM_TAP, this.showWholeTable, this);
    this.listItem.on(Ev.ITEM_TAP, this.showChosen, this);
    // Both searches run over the whole tab, not over the rows that the other field has left.
    this.txtInputID.on(Ev.CHANGE, () => this.updateList(findById(this.tab, this.txtInputID.text)), this);
    this.txtInputName.on(
      Ev.CHANGE,
      () => this.updateList(findByName(this.tab, this.txtInputName.text)),
      this,
    );
    this.btnOk.clk(this.obtain, this);
    this.txtServerTime.clk(() => netSender.c_1016(), this);
    this.btnAddRobot.clk(() => addRobots(parseInt(this.txtRobCount.text, 10)), this);
    this.bindTools();

    this.txt2.clk(() => (this.grpType.visible = !this.grpType.visible), this);
    this.typeList.on(Ev.ITEM_TAP, this.typeChosen, this);
    this.btnSend.clk(this.onSend, this);
    this.grpType.visible = false;
    // The list is filled while its group is hidden; a tap on the command field shows or hides it.
    this.typeList.setDataArr(gmCommands.values);

    this.txtServerOpenTime.text = DateUtil.getTimeStrYMDHM(svrTmModel.serverOpenTime, DateUtil.font_5);
    loopMgr.loop(this.showTime, this, SECOND, true);
    this.showWholeTable();
  }

  private bindTools(): void {
    this.btnFPS.clk(this.onBtnFPS, this);
    this.btnPK.clk(() => ui.popup(GMPKView), this);
    this.btnSH.clk(() => ui.popup(GMHurtInfoView), this);
    this.btnNetLog.clk(() => {
      // Both flags get the same value, worked out from `showNetLog` alone: if it is 1, both become
      // 0, whatever `socketLog` was.
      js_gameVars.showNetLog = js_gameVars.socketLog = js_gameVars.showNetLog ? 0 : 1;
      this.showSwitches();
    }, this);
    this.btnPC.visible = !UserAgent.isMobile;
    this.btnPC.clk(() => {
      js_gameVars.mobile = js_gameVars.mobile ? 0 : 1;
      this.showSwitches();
      // The stage's size depends on `mobile`, and is only calculated again when the window is resized.
      (globalThis as { dispatchEvent?(event: Event): void }).dispatchEvent?.(new Event('resize'));
    }, this);
    this.showSwitches();
  }
  private showSwitches(): void {
    this.btnPC.label = js_gameVars.mobile ? lanTxt.k_649 : lanTxt.k_650;
    // The labels name what the next tap will do, not the present state, so they are set again
    // after each switch.
    this.btnNetLog.label = js_gameVars.showNetLog ? '关闭日志' : '网络日志';
    this.btnFPS.label = frameRate.isShown ? '隐藏帧率' : '显示帧率';
  }
  private onBtnFPS(): void {
    frameRate.toggle();
    this.showSwitches();
  }
  private showTime(): void {
    this.txtServerTime.text = DateUtil.getTimeStrYMDHM(svrTmModel.serverTime, DateUtil.font_5);
    this.showCount();
  }

  // ---- tables ----

  private get tab(): GMTab | undefined {
    return this.listTab.selectedItem;
  }
  private showWholeTable(): void {
    // The search texts are cleared along with the filter, as they would no longer fit the full
    // list.
    this.txtInputID.text = this.txtInputName.text = '';
    this.updateList();
  }
  /**
   * Called without rows, this lists the whole tab.
   */
  private updateList(rows: readonly AnyRow[] = rowsOfTab(this.tab)): void {
    this.listItem.setDataArr(rows, true);
    // The first row is selected so that `obtain` has a target at once; an empty list gets -1,
    // which clears the name and count.
    this.listItem.selectedIndex = rows.length ? 0 : -1;
    this.showChosen();
  }
  private showChosen(): void {
    const row = this.listItem.selectedItem;
    this.txtName.text = row ? nameOfRow(row) : '';
    this.showCount();
  }
  private showCount(): void {
    const { id } = this.listItem.selectedItem ?? {};
    // Tabs marked as counted show how many the player owns, the others the row's id. Since the
    // timer calls this as well, the number follows items that arrive later.
    const text = this.tab?.counted ? `已有 ${itemModel.getCountById(id ?? 0)}` : `编号 ${id}`;
    this.txtCount.text = id === undefined ? '' : text;
  }
  private obtain(): void {
    const row = this.listItem.selectedItem;
    if (!row) return;
    // The same request serves both cases: rows of the mail tabs go out as mail, those of other
    // tabs as items.
    const type = MAIL_TABS.includes(this.tab?.index ?? 0) ? ServerCommand.mail : ServerCommand.item;
    // A blank, unreadable or zero amount is sent as 1.
    netSender.c_1022(type, row.id, parseInt(this.txtInputCount.text, 10) || 1);
    ui.showMsg('已发送');
  }

  // ---- commands ----

  private typeChosen(): void {
    this.grpType.visible = false;
    // The number is written into the field that `onSend` reads, so a chosen command and a typed
    // one take the same path.
    this.txt2.text = this.typeList.selectedItem?.type ?? '';
  }
  private onSend(): void {
    const typed = parseInt(this.txt2.text, 10);
    // The typed number wins, and '15 abc' counts as 15. Without a number the selected list entry
    // is used, and with neither nothing is sent.
    const type = Number.isNaN(typed) ? this.typeList.selectedItem?.type : typed;
    // The check is against undefined, so a command with the number 0 would run, too.
    if (type !== undefined) runCommand(type, this.txt1.text, this.txt3.text, this);
  }
}

export class GMTabItemRender extends Row('GMTabItemSkin')<GMTab> {
  protected override dataChanged(): void {
    this.txtName.text = this.data.label;
  }
}
export class GMItemRender extends Row('GMItemSkin')<AnyRow> {
  protected override dataChanged(): void {
    this.txtName.text = `${this.data.id}  ${nameOfRow(this.data)}`;
  }
}
export class GMTypeRender extends Row('GMTypeRenderSkin')<GMCommand> {
  protected override dataChanged(): void {
    this.txtName.text = `${this.data.type}  ${this.data.name}`;
  }
}
