import { getTimer, type Group, type Label } from '#engine';
import { fill, lanTxt, loopMgr, MovieClip } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { GridTipsItemView } from '#common/cells/GridTipsItemView';
import type { GridKey } from '#core/items/gridSource';
import { Component } from '#core/views/Component';

const SECONDS_UNTIL_CLOSE = 10;

/** Shows the rewards of a draw, with a button to draw again. Each kind of draw has a layout with its own costs. */
export class DrawResultView extends Component {
  declare boxMc: Group;
  declare boxItem: Group;
  declare btnCall: ScaleButton;
  declare btnSure: ScaleButton;
  declare lblTm: Label;
  private secondsLeft = 0;

  /** For `onOpen`. `again` runs after the popup has closed; without it there is no button to draw again. */
  protected showGains(rewards: readonly GridKey[], again?: () => void): void {
    this.boxItem.removeChildren();
    for (const reward of rewards) this.boxItem.addChild(new GridTipsItemView()).setData(reward);
    this.btnCall.visible = !!again;
    // Each result is to be seen before the next draw replaces it.
    this.btnCall.aim = getTimer();
    this.btnCall.clk(() => {
      this.close();
      again?.();
    }, this);
    this.btnSure.clk(() => this.close(), this);
    MovieClip.addDisplayMc(this.boxMc, { url: 'us_item_dk5', loopCnt: 1, scale: 3 }, true);
    this.secondsLeft = SECONDS_UNTIL_CLOSE + 1;
    loopMgr.loop(this.tick, this, 1000, true);
  }

  private tick(): void {
    this.secondsLeft--;
    this.lblTm.text = `${fill(lanTxt.drawCloses, this.secondsLeft)}`;
    if (this.secondsLeft <= 0) this.close();
  }
}
