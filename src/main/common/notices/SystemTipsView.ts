import { type PartsOf, Tween, UIComponent } from '#engine';
import { ColorUtil, HtmlUtil, objPool } from '#pub';
import { Component } from '#core/views/Component';

/** How a notice looks: like every other one, or in gold because the player may want to act on it. */
export const TipLook = { usual: 0, call: 1 } as const;
export type TipLook = (typeof TipLook)[keyof typeof TipLook];

const SIZE = { width: 640, height: 29 };
const CREAM = 0xfef3d3;
const POP = 200;
const STAY = 3000;
const FADE = 1000;
/** The middle of the strip in its layout. */
const MIDDLE = { x: 320, y: 53 };

export interface SystemTips extends PartsOf<'SystemTipsSkin'> {}
/** One notice in the middle of the screen. */
export class SystemTips extends UIComponent {
  constructor() {
    super();
    this.skinName = 'SystemTipsSkin';
    this.setAnchor(MIDDLE.x, MIDDLE.y);
  }
  setData(text: string, look: TipLook = TipLook.usual): void {
    const { lblMsg } = this;
    lblMsg.textColor = look === TipLook.call ? ColorUtil.ORANGE : CREAM;
    lblMsg.textFlow = HtmlUtil.getHtmlStr(text);
    lblMsg.textAlign = lblMsg.numLines > 1 ? 'left' : 'center';
  }
}

/** Shows notices one after the other. Opening the view again adds a notice to the queue. */
export class SystemTipsView extends Component {
  override anima = 0;
  private texts: string[] = [];
  private tone: TipLook = TipLook.usual;
  private item: SystemTips | null = null;

  override onCreate(): void {
    Object.assign(this, SIZE);
    this.touchEnabled = this.touchChildren = false;
  }

  override onOpen(text = '', look: TipLook = TipLook.usual): void {
    this.texts.push(text);
    this.tone = look;
    this.showNext();
  }

  private showNext(): void {
    if (this.item) return;
    const text = this.texts.shift();
    if (text === undefined) return this.close();
    const item = objPool.pop(SystemTips);
    item.x = MIDDLE.x;
    item.y = MIDDLE.y;
    item.scale = 0.5;
    item.alpha = 0;
    item.setData(text, this.tone);
    this.item = this.addChild(item);
    Tween.get(item).to({ scale: 1 }, POP, 'backOut');
    Tween.get(item).to({ alpha: 1 }, POP);
    // A tween of its own, so that further openings don't prolong the notice.
    Tween.get(item).wait(STAY).call(this.fade, this);
  }

  private fade(): void {
    const { item } = this;
    if (!item) return;
    Tween.removeTweens(item);
    Tween.get(item).to({ alpha: 0 }, FADE).call(this.gone, this);
  }
  private gone(): void {
    this.dropItem();
    this.showNext();
  }
  private dropItem(): void {
    const { item } = this;
    if (!item) return;
    this.item = null;
    Tween.removeTweens(item);
    item.removeSelf();
    item.alpha = 1;
    objPool.push(item);
  }

  override destroy(): void {
    this.texts = [];
    this.dropItem();
  }
}
