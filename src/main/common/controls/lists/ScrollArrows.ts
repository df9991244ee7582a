import { Container, type DisplayObject, Ev, Img, type Scroller, Tween } from '#engine';
import { loopMgr } from '#pub';

/** Milliseconds between two updates: no event tells when red dots come and go. */
const LOOK_AGAIN = 1000;
/** Pixels per millisecond. */
const SPEED = 0.9;
const DOT = 16;

/**
 * Two arrows beside something that scrolls sideways. Each scrolls by one item. It is only shown if there is more on its
 * side, and has a red dot if an item that is out of view there has one.
 */
export abstract class ScrollArrows {
  /** Whether an arrow disappears when there is nothing more on its side. Otherwise it turns grey. */
  enableUseVisible = true;
  private arrows: [left: DisplayObject, right: DisplayObject] | null = null;
  private dots: [left: DisplayObject | null, right: DisplayObject | null] = [null, null];
  private paging: Tween<Container & { scrollH: number }> | null = null;

  constructor(protected readonly scroller: Scroller) {}

  /** From the left edge of one item to that of the next. */
  protected abstract get pitch(): number;
  /** Whether an item that lies wholly before, or wholly behind, what is seen has a red dot. */
  protected abstract redBefore(x: number): boolean;
  protected abstract redBehind(x: number): boolean;

  protected bindArrows(
    left: DisplayObject,
    right: DisplayObject,
    leftRed?: DisplayObject | null,
    rightRed?: DisplayObject | null,
  ): void {
    this.unbind();
    this.arrows = [left, right];
    this.dots = [leftRed ?? null, rightRed ?? null];
    left.clk(this.back, this);
    right.clk(this.forward, this);
    this.scroller.on(Ev.CHANGE, this.refresh, this);
    this.scroller.on(Ev.RESIZE, this.refresh, this);
    loopMgr.loop(this.refresh, this, LOOK_AGAIN);
    loopMgr.doNextFrame(this.refresh, this);
  }

  unbind(): void {
    for (const arrow of this.arrows ?? []) arrow.rmvByTar(this);
    this.arrows = null;
    this.scroller.rmvByTar(this);
    loopMgr.clearAll(this);
    Tween.removeTween(this.paging);
  }

  /** Brings arrows and dots up to date. */
  refresh(): void {
    const { arrows, scroller } = this;
    const content = scroller.viewport;
    if (!arrows || !content) return;
    const { scrollH } = content;
    const most = content.contentWidth - scroller.width;
    this.show(0, scrollH > 1, () => this.redBefore(scrollH));
    this.show(1, scrollH < most - 1, () => this.redBehind(scrollH + scroller.width));
  }

  private show(side: 0 | 1, useful: boolean, isRed: () => boolean): void {
    const arrow = this.arrows![side];
    if (this.enableUseVisible) arrow.visible = useful;
    else arrow.setEnabled(useful);
    const red = useful && isRed();
    if (red) this.dots[side] ??= this.newDot(arrow, side);
    const dot = this.dots[side];
    if (dot) dot.visible = red;
  }

  private newDot(arrow: DisplayObject, side: 0 | 1): Img {
    const dot = new Img('icn_yd_png');
    dot.touchEnabled = false;
    dot.width = dot.height = DOT;
    const x = side ? 0 : arrow.width - DOT;
    if (arrow instanceof Container) {
      dot.x = x;
      return arrow.addChild(dot);
    }
    dot.x = arrow.boxX + x * Math.abs(arrow.scaleX);
    dot.y = arrow.boxY;
    return arrow.parent!.addChild(dot);
  }

  private back(): void {
    this.page(-1);
  }
  private forward(): void {
    this.page(1);
  }
  private page(by: -1 | 1): void {
    const { scroller, pitch } = this;
    const content = scroller.viewport;
    if (!content) return;
    Tween.removeTween(this.paging);
    scroller.stop();
    const most = Math.max(0, content.contentWidth - scroller.width);
    const at = content.scrollH / pitch;
    // A row that is cut off counts as the next one.
    const next = (by < 0 ? Math.ceil(at - 0.05) - 1 : Math.floor(at + 0.05) + 1) * pitch;
    const scrollH = Math.max(0, Math.min(next, most));
    this.paging = Tween.get<Container & { scrollH: number }>(content).to(
      { scrollH },
      Math.abs(scrollH - content.scrollH) / SPEED,
      'quadOut',
    );
  }
}

/** Whether a control shows a red dot of its own. */
export const hasRedDot = (control: unknown): boolean => !!(control as { RED_KEY?: unknown })?.RED_KEY;
