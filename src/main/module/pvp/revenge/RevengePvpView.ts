/*
 * Lists the defeats of the chosen kind and leads from each to a revenge or a call for help. The
 * selected tab is stored in `revengeModel.curShowType` at every draw; the rows and the popups read
 * the kind from there, so it must be up to date before they are used. Opening draws the data at
 * hand and then sends `c_3452`, and `REVENGE_CHANGED` draws the page again. A successful call for
 * help closes the page and goes to the chat.
 */
import { Module } from '#core/jumps/modules';
import { DateUtil, fill, lanTxt, netSender, observer, StringUtil } from '#pub';
import type { RevengeData, RevengeLog } from '#protocol/pvp';
import { QuickBuyTipsView } from '#common/costs/QuickBuyTipsView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { serverIdOf } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { classNamed } from '#core/views/classes';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { familyModel } from '#module/guild/FamilyModel';
import { REVENGE_CHANGED, REVENGE_INVITED } from '../events.ts';
import { revengeModel } from '../RevengeModel.ts';
import { POTION } from '../tables.ts';
import { RevengeAlertView, RevengeInvitationView, RevengeRewardView } from './revengePopups.ts';

const GUILD_CHANNEL = 2;

/** The player's defeats of one kind, which he can avenge. */
export class RevengePvpView extends View('RevengePvpSkin') {
  override onOpen(kindKey = 0): void {
    // The argument is a key of `btnList`, while the tab bar counts positions. An unknown key gives
    // -1, which is raised to 0, the first tab.
    this.tabBtn.init(null, null, Math.max(0, revengeModel.btnList.indexOf(kindKey)));
    this.tabBtn.on(TAB_CHANGED, this.draw, this);
    this.lblBuy.text = lanTxt.k_273;
    this.lblBuy.clk(
      () => ui.popup(QuickBuyTipsView, { params: [gridModel.getGridVo({ key: POTION, value: 1 })!] }),
      this,
    );
    this.btnRevengeReward.clk(() => ui.popup(RevengeRewardView), this);
    observer.on(REVENGE_CHANGED, this.draw, this);
    observer.on(REVENGE_INVITED, this.goToChat, this);
    // A change of the items needs only the potion count, so the list isn't set again.
    observer.on(ITEMS_CHANGED, this.drawPotions, this);
    this.draw();
    netSender.c_3452();
  }

  private draw(): void {
    revengeModel.curShowType = this.tabBtn.selectIndex;
    const data = revengeModel.getRevengeData(revengeModel.curShowType);
    // Without data for this kind the three texts are emptied, so those of the former tab don't
    // remain.
    const { xzStr = '', yqStr = '', fcStr = '' } = data ? revengeModel.rvgStr(data) : {};
    this.xzNum.textFlow = xzStr;
    this.yqNum.textFlow = yqStr;
    this.fcNum.textFlow = fcStr;
    this.grpNo.visible = !data?.revengeLogs?.length;
    this.lstRevenge.setDataArr(data?.revengeLogs);
    this.drawPotions();
  }

  private drawPotions(): void {
    this.ysNum.text = itemModel.getCountById(POTION);
  }

  private goToChat(): void {
    this.close();
    // The chat view is looked up by its name, so its class needs no import here.
    ui.show(classNamed('ChatView'), { params: [GUILD_CHANNEL] });
  }
}

linkModel.register(Module.revenge, { openView: RevengePvpView, openType: 1 });

/**
 * Whether the player has used up his revenges or invitations of today. False if the client doesn't know: the server
 * checks.
 */
function isUsedUp(count: keyof Pick<RevengeData, 'revengeCount' | 'inventCount'>): boolean {
  const { curShowType } = revengeModel;
  // Falls back on the cached data when the current data is missing. A count of 0 is used up, a
  // count of 1 is not.
  const data = revengeModel.getRevengeData(curShowType) ?? revengeModel.getCacheData(curShowType);
  return !!data && data[count] <= 0;
}

export class RevengePvpRender extends Row('RevengePvpRenderSkin')<RevengeLog> {
  /**
   * Both handlers read `this.data` at the time of the tap, so they stay right when the row is
   * given another defeat.
   */
  override onToStage(): void {
    this.btnRevenge.clk(this.strikeBack, this);
    this.btnInvit.clk(this.invite, this);
  }

  protected override dataChanged(): void {
    const { id, name, power, time, result, isCross } = this.data;
    // An avenged defeat shows its mark in place of both buttons; any result other than 0 counts as
    // avenged.
    this.btnInvit.visible = this.btnRevenge.visible = !result;
    this.imgRevd.visible = !!result;
    this.lblTm.text = DateUtil.getTimeStrYMDHM(time);
    this.imgCross.visible = isCross === 1;
    // Only an enemy from another server gets the server's text in front of his name.
    const server = isCross === 1 ? StringUtil.substitute(lanTxt.k_1347, serverIdOf(id)) : '';
    this.lblDesc.textFlow = fill(lanTxt.k_1097, server + name, power, revengeModel.getCurTypeNmae());
  }

  private strikeBack(): void {
    if (isUsedUp('revengeCount')) ui.showMsg(lanTxt.k_1098);
    else ui.popup(RevengeAlertView, { params: [revengeModel.curShowType, this.data.id, this.data.time] });
  }

  /**
   * The checks go from the day's count to the guild module and then to membership, and the first
   * that fails ends the attempt. The popup opens only for a player who has a guild.
   */
  private invite(): void {
    if (isUsedUp('inventCount')) return void ui.showMsg(lanTxt.k_1099);
    if (!ModuleOpenUtil.checkModuleOpenById(Module.guild, true)) return;
    if (familyModel.familyInfo) ui.popup(RevengeInvitationView, { params: [this.data] });
    else ui.showMsg(lanTxt.k_2371);
  }
}
