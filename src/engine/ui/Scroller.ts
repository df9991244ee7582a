import type { DisplayObject } from '../display/DisplayObject.ts';
import type { Point } from '../display/geom.ts';
import type { Stage } from '../display/Stage.ts';
import type { TouchEvent } from '../display/TouchInput.ts';
import { Ev } from '../display/types.ts';
import type { GameEvent } from '../event/Dispatcher.ts';
import { Group } from '../layout/Group.ts';
import type { Layout } from '../layout/Layout.ts';
import { ticker } from '../time/Ticker.ts';
import { List } from './List.ts';
import { ListPager, type PagerButton } from './ListPager.ts';
import { ScrollAxis } from './ScrollAxis.ts';
import { ScrollBar } from './ScrollBar.ts';
import type { SkinData } from './skin.ts';

/** `auto` scrolls only if the content is larger than the scroller. `on` lets the finger pull smaller content, too. */
export type ScrollPolicy = 'off' | 'auto' | 'on';

/** A finger that moves at least this far scrolls instead of tapping. */
const SLACK = 10;

/**
 * Shows a part of its only child, a group or list, and scrolls it with the finger. Code can scroll it even where the
 * finger can't. Posts `Ev.CHANGE` on each step, `Ev.DRAG_START` and `Ev.DRAG_END` for the finger, and `Ev.CHANGE_END`
 * when the content has stopped.
 */
export class Scroller extends Group {
  horizontal: ScrollPolicy = 'auto';
  vertical: ScrollPolicy = 'auto';
  private readonly h = new ScrollAxis();
  private readonly v = new ScrollAxis();
  private content: Group | null = null;
  private barH: ScrollBar | null = null;
  private barV: ScrollBar | null = null;
  private finger: { id: number; x: number; y: number; stage: Stage } | null = null;
  /** The finger scrolls the content. `halted`: `stop` was called, and this finger doesn't scroll any more. */
  private dragging = false;
  private halted = false;
  private gliding = false;

  constructor() {
    super();
    this.on(Ev.BEGIN, (event: TouchEvent) => this.begin(event));
    this.on(Ev.WHEEL, (event: GameEvent<Point>) => this.wheel(event));
  }

  // ---- content ----

  get viewport(): Group | null {
    return this.content;
  }
  set viewport(v: Group | null) {
    if (v === this.content) return;
    this.content?.removeSelf();
    if (v) this.addChild(v);
  }
  /** Only groups can scroll, so any other child is put into one. */
  override addChildAt<T extends DisplayObject>(child: T, index: number): T {
    if (child instanceof Group) return super.addChildAt(child, index);
    super.addChildAt(new Group(), index).addChild(child);
    return child;
  }
  protected override childrenChanged(): void {
    const next = (this.children[0] as Group | undefined) ?? null;
    if (next !== this.content) {
      if (this.content) {
        this.content.onScroll = null;
        this.content.scrollEnabled = false;
      }
      this.content = next;
      if (next) {
        next.scrollEnabled = true;
        next.onScroll = () => this.moved();
      }
    }
    super.childrenChanged();
  }

  /** Makes the content as large as the scroller. The rest of it is reached by scrolling. */
  private readonly frame: Layout = {
    measureWidth: () => this.content?.wishedWidth ?? 0,
    giveWidths: (_scroller, width) => {
      const { content } = this;
      if (content?.hasSetWidth) content.width = NaN;
      content?.giveWidth(width);
    },
    measureHeight: () => this.content?.wishedHeight ?? 0,
    arrange: (_scroller, width, height) => {
      const { content } = this;
      if (!content) return;
      if (content.hasSetHeight) content.height = NaN;
      content.giveHeight(height);
      content.moveBox(0, 0);
      this.fit(content, width, height);
    },
  };
  protected override get usedLayout(): Layout {
    return this.frame;
  }

  private fit(content: Group, width: number, height: number): void {
    const { h, v } = this;
    h.room = width;
    v.room = height;
    h.max = Math.max(0, Math.round(content.contentWidth - width));
    v.max = Math.max(0, Math.round(content.contentHeight - height));
    if (!this.dragging && !this.gliding) {
      content.scrollH = h.inside(content.scrollH);
      content.scrollV = v.inside(content.scrollV);
    }
    this.showBars();
  }

  /** Whether content that is pulled beyond its edge gives way and springs back. */
  get bounce(): boolean {
    return this.h.bounce;
  }
  set bounce(v: boolean) {
    this.h.bounce = this.v.bounce = v;
  }

  /** Layouts of scroll bars, with a part `thumb`. */
  set verticalBar(skin: string | SkinData) {
    this.barV = this.addHelper(new ScrollBar(skin, false));
  }
  set horizontalBar(skin: string | SkinData) {
    this.barH = this.addHelper(new ScrollBar(skin, true));
  }
  private showBars(): void {
    const { content, h, v } = this;
    if (!content) return;
    this.barH?.show(h.room, v.room, content.scrollH, h.max);
    this.barV?.show(h.room, v.room, content.scrollV, v.max);
  }

  /** The scroll position has changed, for whatever reason. */
  private moved(): void {
    this.showBars();
    this.post(Ev.CHANGE);
  }

  // ---- the finger ----

  private can(axis: ScrollAxis): boolean {
    const policy = axis === this.h ? this.horizontal : this.vertical;
    return policy === 'on' || (policy === 'auto' && axis.max > 0);
  }
  /** Whether the content has more to show in this direction. */
  private hasMore(axis: 'h' | 'v', by: number): boolean {
    const place = axis === 'h' ? this.content?.scrollH : this.content?.scrollV;
    return place !== undefined && this.can(this[axis]) && (by < 0 ? place > 0 : place < this[axis].max);
  }

  private begin({ touchPointID: id, stageX: x, stageY: y }: TouchEvent): void {
    const { stage } = this;
    if (this.finger || !stage || stage.touch.takenBy(id)) return;
    this.settle();
    this.finger = { id, x, y, stage };
    stage.onCapture(Ev.MOVE, this.move, this);
    stage.onCapture(Ev.END, this.end, this);
    stage.onCapture(Ev.CANCEL, this.cancelled, this);
    // A finger that touches gliding content wants to stop it, not to tap what is below the finger.
    if (this.gliding) this.take(id, stage);
  }

  private wheel(event: GameEvent<Point>): void {
    this.settle();
    const { content, h, v } = this;
    const { x, y } = event.data;
    const across = this.hasMore('h', x || y);
    const down = y !== 0 && this.hasMore('v', y);
    if (!content || (!across && !down)) return;
    event.stop();
    this.stop();
    if (down) content.scrollV = v.inside(content.scrollV + y);
    else content.scrollH = h.inside(content.scrollH + (x || y));
    this.post(Ev.CHANGE_END);
  }

  private move({ touchPointID: id, stageX: x, stageY: y }: TouchEvent): void {
    const { finger, content } = this;
    if (finger?.id !== id || !content) return;
    const by = { h: finger.x - x, v: finger.y - y };
    if (!this.dragging) {
      if (finger.stage.touch.takenBy(id)) return this.letGo();
      if (!this.wants(by.h, by.v)) return;
      this.take(id, finger.stage);
    } else if (!this.halted) {
      this.follow(content);
      if (this.can(this.h)) this.h.drag(by.h, ticker.moment);
      if (this.can(this.v)) this.v.drag(by.v, ticker.moment);
      this.put(content);
    }
    finger.x = x;
    finger.y = y;
  }

  /** Whether a finger that has moved this far scrolls this scroller, not one around it. */
  private wants(h: number, v: number): boolean {
    const axis = Math.abs(h) > Math.abs(v) ? 'h' : 'v';
    const by = axis === 'h' ? h : v;
    if (Math.abs(by) < SLACK) return false;
    if (!this.can(this[axis])) return false;
    if (this.hasMore(axis, by)) return true;
    // At the end of the content an outer scroller takes over, if it can still scroll.
    for (let o = this.parent; o; o = o.parent) if (o instanceof Scroller && o.hasMore(axis, by)) return false;
    return true;
  }

  private take(id: number, stage: Stage): void {
    this.stopGliding();
    this.dragging = true;
    this.halted = false;
    const { content } = this;
    if (content instanceof List) content.stopScroll();
    this.h.hold(content?.scrollH ?? 0);
    this.v.hold(content?.scrollV ?? 0);
    stage.touch.cancel(id, this);
    this.post(Ev.DRAG_START);
  }

  /** Another scroller or the page has taken the touch over. */
  private cancelled({ touchPointID: id }: TouchEvent): void {
    if (id === this.finger?.id && !this.dragging) this.letGo();
  }

  private end({ touchPointID: id }: TouchEvent): void {
    if (id !== this.finger?.id) return;
    const { dragging, halted } = this;
    this.letGo();
    if (!dragging) return;
    if (!halted) {
      this.h.release(ticker.moment);
      this.v.release(ticker.moment);
    }
    this.post(Ev.DRAG_END);
    if (this.stage && (this.h.moving || this.v.moving)) {
      this.gliding = true;
      ticker.add(this.glide, this);
    } else {
      this.post(Ev.CHANGE_END);
    }
  }

  private letGo(): void {
    const { finger } = this;
    if (!finger) return;
    this.finger = null;
    this.dragging = false;
    finger.stage.offCapture(Ev.MOVE, this.move, this);
    finger.stage.offCapture(Ev.END, this.end, this);
    finger.stage.offCapture(Ev.CANCEL, this.cancelled, this);
  }

  // ---- on its own ----

  private glide(elapsed: number): void {
    const { content } = this;
    if (!content) return this.stopGliding();
    this.follow(content);
    const h = this.h.step(elapsed);
    const v = this.v.step(elapsed);
    this.put(content);
    if (h || v || !this.gliding) return;
    this.stopGliding();
    this.post(Ev.CHANGE_END);
  }
  private stopGliding(): void {
    if (!this.gliding) return;
    this.gliding = false;
    ticker.remove(this.glide, this);
  }

  /** Code or a newly measured row may have changed the scroll position. */
  private follow(content: Group): void {
    this.h.shift(content.scrollH - this.h.position);
    this.v.shift(content.scrollV - this.v.position);
  }
  private put(content: Group): void {
    content.scrollH = this.h.position;
    content.scrollV = this.v.position;
  }

  /** Stops all movement. A finger that is scrolling has no more effect until it is lifted. */
  stop(): void {
    const { content, h, v, gliding } = this;
    this.stopGliding();
    this.halted = this.dragging;
    if (!content) return;
    if (content instanceof List) content.stopScroll();
    h.hold(h.inside(content.scrollH));
    v.hold(v.inside(content.scrollV));
    this.put(content);
    if (gliding) this.post(Ev.CHANGE_END);
  }

  protected override onRemoved(): void {
    super.onRemoved();
    this.letGo();
    this.stop();
  }

  /** Turns two buttons into pagers of a horizontal list that is the content; see `ListPager`. */
  bindList(
    // oxlint-disable-next-line typescript/no-explicit-any -- rows of any item
    list: List<any>,
    left: PagerButton,
    right: PagerButton,
    itemWidth: number,
    redSize = 14,
    prop = '',
  ): ListPager {
    this.pager?.unbind();
    return (this.pager = new ListPager(this, list, { left, right, itemWidth, redSize, prop }));
  }
  private pager: ListPager | null = null;
}
