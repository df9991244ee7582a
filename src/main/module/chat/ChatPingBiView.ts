/*
 * Lists the blocked players held by `chatModel`, each with a button that sends the player's id to
 * the server. A tap doesn't change the list here. It is drawn again when the model receives a new
 * one and posts `BLOCKED_CHANGED`.
 */
import { netSender, observer } from '#pub';
import type { BlockedPlayer } from '#protocol/chat';
import { fitText } from '#common/controls/texts/fitText';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { chatModel } from './ChatModel.ts';
import { BLOCKED_CHANGED } from './events.ts';

/** The players whom this player has blocked. */
export class ChatPingBiView extends View('ChatPingBiSkin') {
  override onOpen(): void {
    observer.on(BLOCKED_CHANGED, this.show, this);
    this.show();
  }
  private show(): void {
    const { pingBiList } = chatModel;
    this.list_pingBi.setDataArr(pingBiList);
    this.group_noneRole.visible = !pingBiList.length;
  }
}

export class ChatPingBiRender extends Row('ChatPingBiRenderSkin')<BlockedPlayer> {
  override onToStage(): void {
    // The id is read at the tap, so a row that has been given another player sends the current
    // one.
    this.btn_pingBi.clk(() => netSender.c_7101([this.data.playerId]), this);
  }
  protected override dataChanged(): void {
    const { playerId, name, head, headFrame } = this.data;
    this.btn_pingBi.aim = playerId;
    this.faceView.setHeadInfo(head, headFrame);
    fitText(this.lbl_name, name, 126, [18, 16]);
  }
}
