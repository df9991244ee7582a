import { Ev, type Group, Tween } from '#engine';
import { app, type EndFun, HtmlUtil, runEnd } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

const SLIDE = 100;
const STAY = 3000;
const TOP = 150;

/** Shows what somebody says while the battle waits. The callback runs once, however the banner closes. */
export class SceneSayView extends View('SceneSaySkin') {
  override anima = 0;
  private ends: EndFun[] = [];

  static show(picture: string, text: string, end?: EndFun): void {
    const layoutOffset = { left: 0, top: TOP };
    ui.popup(SceneSayView, { params: [picture, text, end], closeOnClick: false, bgAlpha: 0.4, layoutOffset });
  }

  override onOpen(picture = '', text = '', end?: EndFun): void {
    // A second line may replace the first. Then both battles wait for the second one.
    this.ends.push(end);
    const { group_all: all } = this;
    this.img_bg.source = picture;
    this.lbl_say.textFlow = HtmlUtil.getHtmlStr(text);
    const { width } = all;
    Tween.removeTweens(all);
    all.x = -width;
    Tween.get<Group>(all)
      .to({ x: (app.stageWidth - width) / 2 }, SLIDE, 'quadOut')
      .wait(STAY)
      .call(this.leave, this);
    // Captured, because the dimmed background doesn't pass taps on.
    this.stage!.onCapture(Ev.TAP, this.leave, this);
  }

  private leave(): void {
    const { group_all: all, stage } = this;
    stage?.offCapture(Ev.TAP, this.leave, this);
    Tween.removeTweens(all);
    Tween.get<Group>(all)
      .to({ x: app.stageWidth + all.width }, SLIDE, 'quadIn')
      .call(() => this.close());
  }

  override destroy(): void {
    Tween.removeTweens(this.group_all);
    const { ends } = this;
    this.ends = [];
    for (const end of ends) runEnd(end);
  }
}
