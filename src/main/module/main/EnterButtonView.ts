/*
 * Draws one main screen button from a `MainButton` and decides where a tap leads. `show` may come
 * before the view is on the stage; the data is then only kept, and `onOpen` draws it. Icon,
 * effect, tip and dot place come from the module's entry in `buttonTraits`, with the menu row as
 * fallback for the icon. When a countdown ends, the same drawing runs again.
 */
import { Module } from '#core/jumps/modules';
import type { DisplayObject } from '#engine';
import { CDUtil } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BUTTON } from './buttonPlaces.ts';
import { buttonTraits, type MainButton } from '#core/mainScreen/buttons';
import { showCountdown } from './countdown.ts';
import { type MainBtnEffectGroup, MIDDLE } from './MainBtnEffectGroup.ts';
import { MainMoreBtnView } from './MainMoreBtnView.ts';

const ICON = 0.83;

/** A button of the main screen that opens a module. */
export class EnterButtonView extends View('EnterButtonSkin') {
  /**
   * The owner sets this before the first drawing. Without it no effect is added, and the dot stays
   * on the button.
   */
  eftLayer: MainBtnEffectGroup | null = null;
  /** The display that carries the red dot: the button itself, or the group above its effect. */
  private dotted: DisplayObject = this;
  private button: MainButton | null = null;
  private tip: DisplayObject | null = null;

  override onCreate(): void {
    Object.assign(this, BUTTON);
    const { imgIcon, lblName, lblTm } = this;
    imgIcon.verticalCenter = -6;
    imgIcon.scale = ICON;
    lblName.bottom = 6;
    lblName.bold = lblTm.bold = true;
    lblTm.y = 79;
    lblTm.size = 14;
    lblTm.strokeColor = 0x10241a;
  }

  show(button: MainButton): void {
    this.button = button;
    this.moduleId = button.moduleId;
    this.name = `btn_${button.moduleId}`;
    if (this.stage) this.draw();
  }
  override onOpen(): void {
    // Not the whole view: it contains the bubble of a gift bag, and a tap on that would open the bag twice.
    for (const part of [this.btnGrp, this.lblTm]) part.clk(this.enterModuld, this);
    this.draw();
  }

  private draw(): void {
    const { button } = this;
    if (!button) return;
    const { moduleId, cfg } = button;
    const traits = buttonTraits.get(moduleId);
    this.lblName.text = cfg.name;
    this.imgIcon.source = traits?.icon?.() ?? ResNameUtil.getBtnIcon(cfg.resIcon || moduleId);
    // Has to run before the dot is bound below, because it settles which display `dotted` is.
    this.updateMcShow(traits?.effect, traits?.effectScale);
    showCountdown(this.lblTm, button, this.timeOver, this);
    this.showTip(traits?.tip?.() ?? null);
    const { key, params = [] } = linkModel.bindMainButtonRed(moduleId);
    const { redAt } = traits ?? {};
    // Unless the feature sets a place, the dot is in the upper right corner, which the icon leaves free.
    const pos = redAt ? { x: MIDDLE.x + redAt.x, y: MIDDLE.y + redAt.y } : { right: 4, top: 2 };
    this.bindRedCtrl(key, { ctrl: this.dotted, pos }, ...params);
  }

  /**
   * The layer returns the display for an effect. Without an effect or a layer the button carries
   * the dot itself, and an effect from an earlier drawing is removed.
   */
  private updateMcShow(effect: string | undefined, scale: number | undefined): void {
    const place = effect ? this.eftLayer?.addBtnMc(this, effect, scale) : undefined;
    const dotted = place ?? this;
    // Otherwise the old carrier would keep its dot beside the new one.
    if (dotted !== this.dotted) this.rmvRedCtrl(this.dotted);
    this.dotted = dotted;
    if (!place) this.eftLayer?.removeBtnMc(this);
  }

  /**
   * A redraw with the same tip object leaves it in place; another tip, or null, first takes the
   * old one off.
   */
  private showTip(tip: DisplayObject | null): void {
    if (tip === this.tip) return;
    this.tip?.removeSelf();
    this.tip = tip;
    if (!tip) return;
    tip.x = this.width - 20;
    tip.y = this.height / 2 - 7;
    this.addChild(tip);
  }

  /**
   * The callback may take the button off the stage, so the stage is checked only after it.
   */
  private timeOver(): void {
    this.button?.tmInfo?.callBack?.exec();
    if (this.stage) this.draw();
  }
  override destroy(): void {
    CDUtil.ins.remove(this.lblTm);
    this.eftLayer?.removeBtnMc(this);
  }

  enterModuld(): void {
    const { button } = this;
    if (!button) return;
    const { moduleId, tmInfo } = button;
    // A button's own click callback goes before the ordinary link to its module.
    if (moduleId === Module.more) this.openMore();
    else if (tmInfo?.clkCallBack) tmInfo.clkCallBack.exec();
    else linkModel.linkModuleByRed(moduleId);
  }
  private openMore(): void {
    const { x, y } = this.localToGlobal(this.width, this.height);
    const showOpt = { hideCloseImg: true, bgAlpha: 0, layoutOffset: { x: 0, y: 0 } };
    ui.popup(MainMoreBtnView, { params: [x, y], ...showOpt });
  }
}
