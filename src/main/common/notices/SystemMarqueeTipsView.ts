import { Group, Img, type PartsOf, Tween, UIComponent } from '#engine';
import { HtmlUtil, objPool, observer } from '#pub';
import { Component } from '#core/views/Component';
import { POPUPS_CLOSED, SCENE_COVERED, VIEW_OPENED } from '#core/events';
import { topBarGrowth } from '#core/mainScreen/topBar';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { MarqueeQueue } from './MarqueeQueue.ts';

const WIDTH = 640;
const WINDOW = { x: 0, y: 0, width: 500, height: 35 };
/**
 * From the top of the stage: below the main screen's top bar, but over a module's currencies and not over its content.
 * If a popup is so high that the strip would cover its title, the strip lies above it.
 */
const TOP = { field: 122, module: 94, highPopup: 8 } as const;
/** Pixels in a millisecond. */
const SPEED = 0.1;
const APPEAR_MS = 200;

export interface SystemMarqueeTips extends PartsOf<'SystemMarqueeTipsSkin'> {}
/** One notice on its way through the strip. */
export class SystemMarqueeTips extends UIComponent {
  constructor() {
    super();
    this.skinName = 'SystemMarqueeTipsSkin';
  }
  setData(text: string): void {
    this.lblMsg.textFlow = HtmlUtil.getHtmlStr(text);
  }
}

/**
 * A strip through which notices run one after the other. It closes when no more are waiting that may be shown in this
 * play.
 */
export class SystemMarqueeTipsView extends Component {
  override anima = 0;
  private readonly box = new Group();
  private queue = new MarqueeQueue();
  private item: SystemMarqueeTips | null = null;

  override onCreate(): void {
    this.width = WIDTH;
    this.height = WINDOW.height;
    this.touchEnabled = this.touchChildren = false;
    const strip = new Img('main_bg_lb_png');
    strip.x = 14;
    strip.y = -6;
    strip.width = 612;
    this.addChild(strip);
    this.box.x = 96;
    this.box.mask = WINDOW;
    this.addChild(this.box);
  }

  override onOpen(queue = this.queue): void {
    this.queue = queue;
    if (!this.item) this.alpha = 0;
    this.horizontalCenter = 0;
    for (const event of [SCENE_COVERED, VIEW_OPENED, POPUPS_CLOSED]) observer.on(event, this.keepClear, this);
    this.keepClear();
    Tween.get<SystemMarqueeTipsView>(this).to({ alpha: 1 }, APPEAR_MS);
    this.showNext();
  }

  private keepClear(): void {
    const top = ui.mapLayer.visible ? TOP.field + topBarGrowth() : TOP.module;
    const wouldCover = ui.popups.some((popup) => popup.localToGlobal(0, 0).y < top + WINDOW.height);
    this.top = wouldCover ? TOP.highPopup : top;
  }

  private showNext(): void {
    if (this.item) return;
    const text = this.queue.next(userModel.playsType);
    if (text === undefined) return this.close();
    const item = objPool.pop(SystemMarqueeTips);
    item.setData(text);
    item.x = WIDTH;
    this.item = this.box.addChild(item);
    const { width } = item;
    Tween.get<SystemMarqueeTips>(item)
      .to({ x: -width }, (width + WIDTH) / SPEED)
      .call(this.passed, this);
  }

  private passed(): void {
    this.dropItem();
    this.showNext();
  }
  private dropItem(): void {
    const { item } = this;
    if (!item) return;
    this.item = null;
    Tween.removeTweens(item);
    item.removeSelf();
    objPool.push(item);
  }

  override destroy(): void {
    this.dropItem();
  }
}
