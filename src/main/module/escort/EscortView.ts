import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { markup, StringUtil } from '#pub';
import { flyInto } from '#core/effect/flyInto';
import { ruleText } from '#core/tables/ruleText';
import { View } from '#core/views/View';

const OPENING = { from: -100, ms: 200 };
const FLIGHT = 300;
/** The path to the button that opens these rules, on the hub's present page. */
const BUTTON = 'zev.ShiLianView:stackView:0:btnExplain';

/** The rules of the race. They come out of their button, and go back into it. */
export class EscortView extends View('EscortSkin') {
  override anima = 0;
  private isLeaving = false;

  override onOpen(): void {
    this.isLeaving = false;
    this.lbl_desc.textFlow = markup(StringUtil.getLineBreakStr(ruleText(Module.escort)));
    this.scroll_desc.viewport!.scrollV = 0;
    for (const part of [this.grpMask, this.img_clos]) part.clk(this.leave, this);
    this.scale = 0;
    this.horizontalCenter = OPENING.from;
    Tween.get<EscortView>(this).to({ horizontalCenter: 0, scale: 1 }, OPENING.ms);
  }
  override destroy(): void {
    Tween.removeTweens(this);
  }

  private leave(): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    this.grpMask.visible = false;
    flyInto(this, { path: BUTTON, flight: FLIGHT, into: ({ width }) => width / 2 });
  }
}
