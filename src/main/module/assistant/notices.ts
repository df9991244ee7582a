/*
 * Two pop-ups of the assistant: a notice that counts down before a play is entered, and a message
 * that leads to the assistant's module. In the notice, the sure button and the end of the
 * countdown both close with `GO_ON`, while the close button passes no result.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, loopMgr, StringUtil } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';

const SECONDS = 3;
const GO_ON = 2;

/** Tells which play the assistant is about to enter, and goes on by itself. */
export class AssistantNoticeView extends View('AssistantNoticeSkin') {
  private seconds = 0;

  override onOpen(moduleId = 0): void {
    this.lblDesc.textFlow = fill(lanTxt.assistantEnters, config.menu?.get(moduleId)?.name ?? '');
    this.btnSure.clk(() => this.close(GO_ON), this);
    this.btnClose.clk(() => this.close(), this);
    this.seconds = SECONDS;
    loopMgr.loop(this.tick, this, 1000, true);
  }

  private tick(): void {
    // The label takes the number before it is lowered, so ticks show 3, 2 and 1, and the fourth
    // finds 0 and closes.
    if (!this.seconds) this.close(GO_ON);
    else this.btnSure.label = StringUtil.substitute(lanTxt.assistantGo, this.seconds--);
  }
}

/** The service has run out. */
export class AssistantOverdueView extends View('AssistantOverdueSkin') {
  override onOpen(): void {
    this.btn_goto.clk(() => {
      this.close();
      linkModel.doLinkTo(Module.assistant);
    }, this);
  }
}
