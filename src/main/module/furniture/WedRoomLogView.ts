/*
 * Shows the visits, the garden log and the furniture gifts of a house on three tabs. Opening sends
 * three requests, and a tab change or a change of the garden logs runs `show`, which refills the
 * three lists from the models and then decides which page is visible. The row classes turn an
 * entry into a line of text, and a visit row can also close the window and travel to that visitor.
 */
import { DateUtil, fill, lanTxt, type Markup, netSender, observer } from '#pub';
import type { FurnitureLog, HouseVisit } from '#protocol/house';
import { TimeTextRow } from '#common/controls/lists/TimeTextRow';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { serverIdOf } from '#core/player/serverNames';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { gfKfModel } from '#module/friend/GoodFriendKfModel';
import { gfModel } from '#module/friend/GoodFriendModel';
import { GARDEN_LOGS_CHANGED } from '#module/garden/events';
import { wedFlowerInfoModel } from '#module/garden/WedFlowerInfoModel';
import { GiftRecord, wedRoom } from '#module/house/WedRoomModel';

/**
 * The result is negative when `a` is later, so an entry with time 9 comes before one with time 5.
 */
const newestFirst = (a: { readonly time: number }, b: { readonly time: number }): number => b.time - a.time;
const timeText = (time: number): string => DateUtil.getTimeStrYMDHM(time, DateUtil.font_3);

/** The logs of the house: visits, the garden, and gifts of furniture. */
export class WedRoomLogView extends View('WedRoomLogSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwhy_txt_rz_png';
    this.tabBtn.init();
    this.tabBtn.on(TAB_CHANGED, this.show, this);
    netSender.c_9103();
    netSender.c_9106();
    netSender.c_11105();
    observer.on(GARDEN_LOGS_CHANGED, this.show, this, true);
  }

  private show(): void {
    const { selectIndex } = this.tabBtn;
    const { visitLogs, giftLogs } = wedRoom;
    // Sorting works in place, so the model's array is copied first. The tip for a gift reads the
    // last entry of `giftLogs` and would open another gift if the order changed here. The garden
    // list needs no copy, since `filter` already returns a new array.
    this.listVisit.setDataArr([...visitLogs].sort(newestFirst));
    this.listGarden.setDataArr(wedFlowerInfoModel.logs.filter(({ isHide }) => !isHide).sort(newestFirst));
    this.listGift.setDataArr([...giftLogs].sort(newestFirst));
    const pages = [this.scroll_listVisit, this.scroll_listGarden, this.scroll_listGift];
    // The order of the pages, and of the lists below, has to match the order of the tabs.
    pages.forEach((page, i) => (page.visible = i === selectIndex));
    const lists = [this.listVisit, this.listGarden, this.listGift];
    this.grpNo.visible = !lists[selectIndex]?.itemCount;
  }
}

/** A visit to the player's house, with a button to visit that player in turn. */
export class WRoomLogRender extends Row('WRoomLogRenderSkin')<HouseVisit> {
  override onToStage(): void {
    this.btnVisit.clk(this.visit, this);
  }
  protected override dataChanged(): void {
    const { playerId, name, time } = this.data;
    // Without a server the first part is empty, and the pattern `{0}{1}` leaves just the name.
    const server = gfKfModel.checkIsKfFriend(playerId) ? fill(lanTxt.k_2476, serverIdOf(playerId)) : '';
    this.lbl_time.text = timeText(time);
    this.lbl_des.textFlow = fill(lanTxt.k_1398, fill('{0}{1}', server, name));
  }
  private visit(): void {
    const { playerId } = this.data;
    // This check comes before the window closes, so a refused visit leaves the log open.
    if (gfModel.checkIsPb(playerId)) return ui.showMsg(lanTxt.k_1456);
    ui.closeByName(WedRoomLogView);
    wedRoom.travel.visit(playerId);
  }
}

export class WRoomLogGiftRender extends TimeTextRow<FurnitureLog> {
  protected timeOf({ time }: FurnitureLog): string {
    return timeText(time);
  }
  protected textOf({ type, furnitureId }: FurnitureLog): Markup {
    const texts: Readonly<Record<number, string>> = {
      [GiftRecord.given]: lanTxt.k_1400,
      [GiftRecord.received]: lanTxt.k_1399,
      [GiftRecord.refused]: lanTxt.k_1402,
      [GiftRecord.wasRefused]: lanTxt.k_1401,
    };
    return fill(texts[type], config.marriageHome.get(furnitureId)?.name ?? '');
  }
}
