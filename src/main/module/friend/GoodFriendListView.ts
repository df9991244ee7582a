/*
 * Shows the player's friends as a page and draws one row for each. The page sorts a copy of
 * `gfModel.friendList` and redraws it when friends or blocked players change. A row shows state
 * and power, and its taps open the details, the private chat or a menu whose actions come from
 * `friendActions.ts`. The chat button passes the friend on through `gfModel.privateChatVo`.
 */
import { Ev } from '#engine';
import { ColorUtil, fill, FunctionVO, lanTxt, netSender, observer } from '#pub';
import type { FriendInfo } from '#protocol/friend';
import { showInLine, vipRules } from '#common/players/playerMarks';
import { Menu } from '#common/controls/Menu';
import { FRIENDS_CHANGED } from '#core/events';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { chatAsks } from '#module/chat/chatAsks';
import { BLOCKED_CHANGED } from '#module/chat/events';
import { askToDelete, blockLabel, lookAt, toggleBlock } from './friendActions.ts';
import { GoodFriendInfoView } from './GoodFriendInfoView.ts';
import { GoodFriendMainView } from './GoodFriendMainView.ts';
import { FriendPage, gfModel, ListKind, LookedFrom } from './GoodFriendModel.ts';
import { showPlayer } from './playerFacts.ts';

/** The player's friends: those who are online come first, then it goes by power. */
export class GoodFriendListView extends View('GoodFriendSkin') {
  override onOpen(): void {
    // Blocking leaves `friendList` as it is, but the rows show who is blocked, so both events must
    // redraw.
    for (const event of [FRIENDS_CHANGED, BLOCKED_CHANGED]) observer.on(event, this.show, this);
    this.show();
  }
  private show(): void {
    // `sort` works in place, so the model's own list must be copied first.
    const friends = [...gfModel.friendList];
    // The sign makes friends who are offline for 50 and for 900 equal, so power decides between
    // them; 0 means online and sorts first.
    friends.sort((a, b) => Math.sign(a.offlineTime) - Math.sign(b.offlineTime) || b.power - a.power);
    this.listGood.setDataArr(friends);
    this.lbl_noThing.visible = !friends.length;
    this.lblCount.textFlow = fill(lanTxt.friendCount, friends.length, gfModel.getMaxText(ListKind.friends));
  }
}

export class GoodFriendRender extends Row('GoodFriendRenderSkin')<FriendInfo> {
  override onToStage(): void {
    this.boxFace.clk(() => ui.popup(GoodFriendInfoView, { params: [this.data, !!this.data.isCross] }), this);
    this.btnChat.clk(this.chat, this);
    // The menu depends on whether the player is married and the friend blocked, which may have changed since the row
    // was drawn.
    this.btn.on(Ev.BEGIN, this.bindMenu, this);
    this.bindMenu();
  }
  override destroy(): void {
    Menu.unbind(this.btn);
  }

  protected override dataChanged(): void {
    const { id, power, mate, offlineTime } = this.data;
    showPlayer(this, this.data, vipRules.known);
    showInLine(this.imgWed, mate === 1);
    this.lblFight.text = power;
    const state = offlineTime ? lanTxt.friendOffline : lanTxt.friendOnline;
    const isBlocked = gfModel.checkIsPb(id);
    // Being blocked outranks the online state: a blocked friend who is online still reads as
    // blocked, in grey.
    this.lblState.text = isBlocked ? lanTxt.friendBlocked : state;
    this.lblState.textColor = isBlocked || offlineTime ? ColorUtil.GRAY : ColorUtil.GREEN;
  }

  private bindMenu(): void {
    // The menu keeps its friend, even if the row shows another one by the time of the tap.
    const friend = this.data;
    const row = (label: string, act: () => unknown) => ({ label, fun: new FunctionVO(act) });
    const rows = [
      row(lanTxt.k_858, () => lookAt(friend, LookedFrom.friends)),
      row(lanTxt.k_1302, () => askToDelete(friend)),
      row(blockLabel(friend), () => toggleBlock(friend)),
    ];
    // The partner is checked again at the tap, because the player may marry while the menu is
    // open; then no request goes out.
    if (!chatAsks.partner())
      rows.push(row(lanTxt.k_1309, () => chatAsks.partner() || netSender.c_8506(friend.id)));
    Menu.unbind(this.btn);
    Menu.bind(this.btn, rows);
  }

  private chat(): void {
    if (gfModel.checkIsPb(this.data.id)) return ui.showMsg(lanTxt.friendUnblockFirst);
    // This must be set before the chat opens, because `updatedConversations` reads it to add a
    // conversation for a friend without messages.
    gfModel.privateChatVo = this.data;
    const popup = ui.getViewByName(GoodFriendMainView);
    if (popup?.stage) popup.showPage(FriendPage.chat);
    else ui.popup(GoodFriendMainView, { params: [FriendPage.chat] });
  }
}
