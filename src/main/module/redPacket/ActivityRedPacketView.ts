/*
 * Shows the present round of red packets, with a button to grab one, an extra packet after a
 * recharge, the log of other players and the time to the next round. All state lives in
 * redPacketModel: taps call it, its two events lead back to draw, and draw reads everything
 * afresh. While a next round is awaited, the page is registered with ActivityTicker, which calls
 * updateNow until the time is up.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { DateUtil, fill, lanTxt, MovieClip, netSender, observer } from '#pub';
import { ActivityTicker, type IActivityTicker } from '#activity/ActivityTicker';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { RedPacketLog } from './DataRedBag.ts';
import { RED_PACKETS_CHANGED, RED_PACKETS_GRABBED } from './events.ts';
import { redPacketModel } from './RedPacketModel.ts';

/** The page of the red packets: the player grabs one in each round, and sees what the others have got. */
export class ActivityRedPacketView extends View('ActivityRedPacketSkin') implements IActivityTicker {
  override onOpen(): void {
    const { redData } = redPacketModel;
    // Without a round, draw returns before it touches these groups, so they have to start hidden.
    this.grp0.visible = this.grp1.visible = false;
    this.lblCharge.textFlow = fill('<u>{0}</u>', lanTxt.redPacketCharge);
    this.lblCharge.clk(() => linkModel.linkToRmbView(), this);
    this.btn.clk(() => redPacketModel.grab(), this);
    this.btnExtra.clk(this.takeExtra, this);
    // The model posts both events one after the other, so draw has to bear being run twice in a
    // row.
    for (const event of [RED_PACKETS_CHANGED, RED_PACKETS_GRABBED]) observer.on(event, this.draw, this);
    observer.post(MODULE_TITLE, 'module_title_63_png');
    this.draw();
    if (redData) netSender.c_4200([redData.id]);
    // Marks this round as seen, which takes the falling packet off the main screen.
    redPacketModel.dismissTip();
  }
  override destroy(): void {
    // Otherwise the ticker would go on calling a page that is gone.
    ActivityTicker.ins.remove(this);
  }

  private takeExtra(): void {
    if (redPacketModel.extraState === RewardState.ready) redPacketModel.takeExtra();
    else ui.showMsg(lanTxt.k_528);
  }

  private draw(): void {
    const { panelState, currentRoundId, maxRoundId, isShowPanel } = redPacketModel;
    const { grp0, grp1, grpTime } = this;
    // Each draw starts off the ticker and joins it again only if there is a time to count down to,
    // so no old countdown survives a change of state.
    ActivityTicker.ins.remove(this);
    this.lblNone.visible = !isShowPanel || panelState < 0;
    this.grpRound.visible = !this.lblNone.visible;
    if (this.lblNone.visible) return;
    grp0.visible = panelState === 0;
    grp1.visible = panelState === 1;
    // In the last round, say 5 of 5, no other follows and the countdown is hidden.
    grpTime.visible = panelState === 1 && currentRoundId !== maxRoundId;
    this.drawContent();
    this.lblLeft.text = redPacketModel.leftNum;
    if (!grpTime.visible || redPacketModel.nextTime <= 0) return;
    ActivityTicker.ins.add(this);
    // Fills in the time at once instead of waiting for the first tick.
    this.updateNow(svrTmModel.serverTime);
  }

  private drawContent(): void {
    const { btnExtra } = this;
    const { extraState, nextTime, currentRoundId, maxRoundId, redData } = redPacketModel;
    this.fntNum.text = redPacketModel.currentRedValue;
    this.fntExtraNum.text = redPacketModel.extraRedValue;
    MovieClip.addDisplayMc(this.grpBtnEff, { url: 'welfare_qfbtn' }, this.grp0.visible);
    btnExtra.label = svrTmModel.serverTime > nextTime ? lanTxt.k_233 : lanTxt.k_197;
    btnExtra.showEffect = extraState === RewardState.ready;
    // Relies on the order of RewardState: every state below claimed shows the button, and claimed
    // swaps it for the picture.
    btnExtra.visible = extraState < RewardState.claimed;
    this.imgHas.visible = extraState === RewardState.claimed;
    this.lblMax.visible = currentRoundId >= maxRoundId;
    // The log arrives with the oldest first. toReversed makes a copy with the newest on top and
    // leaves the stored list as it is.
    if (redData?.ranks) this.listLog.setDataArr(redData.ranks.toReversed());
  }

  updateNow(serverTime: number): void {
    const left = redPacketModel.nextTime - serverTime;
    // Rounds up: 1500 milliseconds show as 2 seconds, and zero isn't shown while time is left.
    if (left > 0) this.lblTime.text = DateUtil.getTmStr(Math.ceil(left / 1000));
    else ActivityTicker.ins.remove(this);
  }
}

export class ActivityRedPacketLogRender extends Row('ActivityRedPacketLogRenderSkin')<RedPacketLog> {
  protected override dataChanged(): void {
    this.lblName.text = this.data.playerName;
    this.lblNum.text = this.data.value;
  }
}

// Makes this page the target of links to the module, such as the tap on DailyRedPacketView.
linkModel.register(Module.redPacket, { openView: ActivityRedPacketView });
