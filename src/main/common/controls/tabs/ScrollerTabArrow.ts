import type { DisplayObject } from '#engine';
import { hasRedDot, ScrollArrows } from '../lists/ScrollArrows.ts';
import { TabBtn } from './TabBtn.ts';

/** Arrows beside a bar of tabs that scrolls sideways. */
export class ScrollerTabArrow extends ScrollArrows {
  bind(
    left: DisplayObject,
    right: DisplayObject,
    leftRed?: DisplayObject | null,
    rightRed?: DisplayObject | null,
  ): void {
    this.bindArrows(left, right, leftRed, rightRed);
  }

  private get tabs(): TabBtn[] {
    const { viewport } = this.scroller;
    return (viewport?.children ?? []).filter((child) => child instanceof TabBtn && child.visible) as TabBtn[];
  }
  protected get pitch(): number {
    const [one, two] = this.tabs;
    return one && two ? Math.abs(two.x - one.x) || one.width : this.scroller.width;
  }
  // Half a tab in sight shows its dot only by chance, so its middle counts.
  protected redBefore(x: number): boolean {
    return this.tabs.some((tab) => tab.x + tab.width / 2 < x && hasRedDot(tab));
  }
  protected redBehind(x: number): boolean {
    return this.tabs.some((tab) => tab.x + tab.width / 2 > x && hasRedDot(tab));
  }
}
