/*
 * Draws the button of one adventure on the board, with its icon and countdown, and opens the
 * adventure's popup on a tap. The owner passes the event through `setData` and can empty the
 * button with `dispose`. When the countdown ends, the view does not remove itself but asks the
 * server for the board.
 */
import { CDUtil, loopMgr, MovieClip, netSender } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ActivityAdventureView } from './ActivityAdventureView.ts';
import type { SpeedEvent } from './DataSpeedTurnTable.ts';
import { SpeedTurnCtrl } from './SpeedTurnCtrl.ts';

const MIDDLE = { x: 28, y: 28 };

/**
 * One function for all instances. Together with the class as its context, it makes the calls from
 * several views identical for `loopMgr`.
 */
const askForBoard = (): void => netSender.c_5888(SpeedTurnCtrl.ins.rankActivityId);

/** An adventure that waits on the board. */
export class ActivityEventView extends View('ActivityEventSkin') {
  private event: SpeedEvent | undefined;

  override onOpen(): void {
    this.clk(this.openEvent, this);
  }

  setData(event: SpeedEvent): void {
    this.event = event;
    MovieClip.addDisplayMc(this.grpMc, { url: 'main_btn1', pos: MIDDLE, scale: 0.63 }, true);
    const row = SpeedTurnCtrl.ins.getEventNode(event.id);
    // The view can get another event while it is shown, so the old countdown goes first, even if
    // the new event has no limit.
    CDUtil.ins.remove(this.txtTm);
    this.txtTm.visible = this.imgBg.visible = !!row?.timeLimit;
    if (!row) return console.log(`The adventure ${event.id} has no row`);
    this.imgPos.source = `${row.icon}_png`;
    if (!row.timeLimit) return;
    const seconds = (event.endTime - svrTmModel.serverTime) / 1000;
    CDUtil.ins.addTxt(this.txtTm, seconds, this.timeOut, this);
  }
  private timeOut(): void {
    // Several adventures can end in the same moment; one request is enough for all.
    loopMgr.doNextFrame(askForBoard, ActivityEventView);
  }

  private openEvent(): void {
    // Without a row the popup would have nothing to show.
    if (!this.event || !SpeedTurnCtrl.ins.getEventNode(this.event.id)) return;
    const layoutOffset = { horizontalCenter: 0, bottom: 0 };
    ui.popup(ActivityAdventureView, { params: [this.event], hideCloseImg: true, layoutOffset });
  }

  dispose(): void {
    // Passing null takes the clip off again.
    MovieClip.addDisplayMc(this.grpMc, null, false);
    CDUtil.ins.remove(this.txtTm);
    this.event = undefined;
  }
  override destroy(): void {
    this.dispose();
  }
}
