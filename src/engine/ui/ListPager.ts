import { Container } from '../display/Container.ts';
import type { DisplayObject } from '../display/DisplayObject.ts';
import { Img } from '../display/Img.ts';
import { Ev } from '../display/types.ts';
import { Tween } from '../tween/Tween.ts';
import type { List } from './List.ts';
import type { Scroller } from './Scroller.ts';

/** A button, or a picture that serves as one. The red dot of a pager is kept on it. */
export type PagerButton = DisplayObject & { RED_KEY?: DisplayObject };

export interface PagerOptions {
  left: PagerButton;
  right: PagerButton;
  /** The width of one row, without the gap. */
  itemWidth: number;
  redSize?: number;
  /** The member of a row that holds its red dot, if the row itself doesn't. */
  prop?: string;
}

/** Pixels per millisecond. */
const SPEED = 0.9;

/**
 * Two buttons that page through a horizontal list, one row at a time. Each is off where there is nothing more to see,
 * and carries a red dot while a row out of view on its side has one.
 */
export class ListPager {
  private readonly delayed: Tween<object>;
  private paging: Tween<List> | null = null;

  constructor(
    private readonly scroller: Scroller,
    // oxlint-disable-next-line typescript/no-explicit-any -- rows of any item
    private readonly list: List<any>,
    private readonly options: PagerOptions,
  ) {
    if (scroller.viewport !== list) {
      throw new Error('Scroller bindList 的list 不是Scroller的viewport 请在Skin里把list放在scroll里面');
    }
    options.left.clk(this.back, this);
    options.right.clk(this.forward, this);
    scroller.on(Ev.CHANGE_END, this.refresh, this);
    // Rows that are filled while the view opens have their red dots by then.
    this.delayed = Tween.get({}).wait(200).call(this.refresh, this);
  }

  unbind(): void {
    for (const button of [this.options.left, this.options.right]) button.rmvByTar(this);
    this.scroller.rmvByTar(this);
    Tween.removeTween(this.delayed);
    Tween.removeTween(this.paging);
  }

  private get step(): number {
    return this.options.itemWidth + ((this.list.layout as { gap?: number } | null)?.gap ?? 0);
  }

  /** Brings buttons and red dots up to date. */
  refresh(): void {
    const { list, step } = this;
    const { left, right } = this.options;
    const { scrollH, width, contentWidth } = list;
    const moves = contentWidth >= width;
    left.setEnabled(moves && scrollH > 0);
    right.setEnabled(moves && (scrollH <= 0 || scrollH < Math.round(contentWidth - width)));
    const first = Math.floor(scrollH / step);
    const last = Math.round((scrollH + width) / step);
    this.showRed(left, this.anyRed(0, first));
    this.showRed(right, this.anyRed(last, list.itemCount));
  }

  private anyRed(from: number, end: number): boolean {
    const { prop } = this.options;
    for (let i = Math.max(0, from); i < end; i++) {
      const row = this.list.rowAt(i) as (PagerButton & Record<string, unknown>) | undefined;
      const part = prop ? (row?.[prop] as PagerButton | undefined) : undefined;
      if (row?.RED_KEY || part?.RED_KEY) return true;
    }
    return false;
  }

  private showRed(button: PagerButton, on: boolean): void {
    if (on && !button.RED_KEY) button.RED_KEY = this.makeRed(button);
    if (button.RED_KEY) button.RED_KEY.visible = on;
  }
  private makeRed(button: PagerButton): Img {
    const { redSize = 14, left } = this.options;
    const red = new Img('icn_yd_png');
    red.touchEnabled = false;
    red.width = red.height = redSize;
    if (button instanceof Container) {
      red.x = redSize / 2;
      return button.addChild(red);
    }
    red.x = button.x + (button === left ? redSize / 2 : -1.5 * redSize);
    red.y = button.y;
    return button.parent?.addChild(red) ?? red;
  }

  private back(): void {
    const { step } = this;
    this.page(Math.max(0, Math.floor((this.list.scrollH - step) / step) * step));
  }
  private forward(): void {
    const { list, step } = this;
    const most = Math.max(0, list.contentWidth - this.scroller.width);
    this.page(Math.min(most, Math.floor((list.scrollH + step) / step) * step));
  }

  private page(target: number): void {
    const { list } = this;
    Tween.removeTween(this.paging);
    this.scroller.stop();
    this.paging = Tween.get(list)
      .to({ scrollH: target }, Math.abs(list.scrollH - target) / SPEED)
      .call(() => {
        list.selectedIndex = Math.ceil(target / this.step);
        this.refresh();
      });
  }
}
