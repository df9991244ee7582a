import { observer } from '#pub';
import type { SysMsgRow } from '#core/tables/config';
import { Row } from '#core/views/Row';

/** The player has tapped a ready phrase to say it. Posted with the phrase's text. */
export const PHRASE_PICKED = 161;

/** A ready phrase, for players who may not type yet. */
export class ChatSendTempRender extends Row('ChatSendTempRenderSkin')<{ index: number; data: SysMsgRow }> {
  override onToStage(): void {
    this.clk(() => observer.post(PHRASE_PICKED, this.data.data.des), this);
  }
  protected override dataChanged(): void {
    this.lbMsg.text = this.data.data.des;
  }
}
