/*
 * Lists the calls of other players and lets the player answer one from its row. Both events from
 * the model lead to the same drawing, which reads the list and the number of helps afresh instead
 * of taking them from the event. A row answers with the caller's id and the time of the call.
 */
import { ClientLog, ColorUtil, DateUtil, fill, lanTxt, observer, request } from '#pub';
import type { BountyHelp } from '#protocol/bounty';
import { BOUNTY_HELP_CHANGED, BOUNTY_CHANGED } from './events.ts';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { xsTaskModel } from './XSTaskModel.ts';

/** Calls of other players for help with their bounties. */
export class XSTaskHelpView extends View('XSTaskHelpSkin') {
  override onOpen(): void {
    for (const event of [BOUNTY_HELP_CHANGED, BOUNTY_CHANGED]) observer.on(event, this.draw, this);
    // Has to follow the subscriptions: marking the calls as seen also posts BOUNTY_HELP_CHANGED,
    // and this is what fills the list on opening.
    xsTaskModel.setCancelHelpRed();
  }
  private draw(): void {
    const helps = xsTaskModel.getXSHelpList();
    this.lblCount.text = lanTxt.k_589 + (xsTaskModel.getXSTaskInfo()?.helpNum ?? 0);
    this.lstMsg.setDataArr(helps);
    this.lblNone.visible = !helps.length;
  }
}

export class XSTaskHelpRender extends Row('XSTaskHelpRenderSkin')<BountyHelp> {
  override onToStage(): void {
    this.btnHelp.clk(() => request(7905).c_7908(this.data.playerId, this.data.createTime), this);
  }

  protected override dataChanged(): void {
    const { playerName, createTime, bossId, bossLevel } = this.data;
    const boss = xsTaskModel.rowOf(bossId);
    const difficulty = config.bountyDiff.get(bossLevel);
    // An unknown level is reported but still drawn, with an empty name. An unknown boss likewise
    // gets no name and the colour of quality 1.
    if (!difficulty) ClientLog.sendError(`XSTaskHelpRender Error${JSON.stringify(this.data)}`);
    const colour = ColorUtil.COLOR_STR[boss?.quality ?? 1];
    this.lblTm.text = DateUtil.getTimeStrYMDHM(createTime);
    this.lblDesc.textFlow = fill(lanTxt.k_574, playerName, difficulty?.name ?? '', colour, boss?.name ?? '');
  }
}
