/*
 * Shows the blocked players with their count and limit, and lets each row unblock its player. The
 * page reads `chatModel.pingBiList` afresh on every `BLOCKED_CHANGED`; a row only sends the
 * request and doesn't touch the list itself.
 */
import { fill, lanTxt, netSender, observer } from '#pub';
import type { BlockedPlayer } from '#protocol/chat';
import { vipRules } from '#common/players/playerMarks';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { chatModel } from '#module/chat/ChatModel';
import { BLOCKED_CHANGED } from '#module/chat/events';
import { gfModel, ListKind } from './GoodFriendModel.ts';
import { showPlayer } from './playerFacts.ts';

/** The players whom this player has blocked. */
export class GoodPbView extends View('GoodPbSkin') {
  override onOpen(): void {
    observer.on(BLOCKED_CHANGED, this.show, this);
    this.show();
  }
  private show(): void {
    const { pingBiList } = chatModel;
    this.listPb.setDataArr(pingBiList);
    this.lbl_noThing.visible = !pingBiList.length;
    // Without a limit in the table, `getMaxText` gives a text instead of a number.
    this.lblCount.textFlow = fill(
      lanTxt.friendBlockedCount,
      pingBiList.length,
      gfModel.getMaxText(ListKind.blocked),
    );
  }
}

export class GoodPbFriendRender extends Row('GoodPbFriendRenderSkin')<BlockedPlayer> {
  override onToStage(): void {
    this.btn.clk(() => netSender.c_7101([this.data.playerId]), this);
  }
  protected override dataChanged(): void {
    // A blocked player has his level in `vipLv`, so a copy with `vip` is passed on.
    showPlayer(this, { ...this.data, vip: this.data.vipLv }, vipRules.known);
    this.btn.aim = this.data.playerId;
  }
}
