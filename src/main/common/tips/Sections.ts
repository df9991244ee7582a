import type { Container, DisplayObject, Group } from '#engine';

/**
 * Shows and hides sections of a tip. Hidden ones are moved into an invisible holder, so that the others close up; shown
 * again, they stand where the layout had them.
 */
export class Sections {
  private readonly homes = new Map<DisplayObject, Container>();
  /** The children that the layout gave each box. */
  private readonly orders = new Map<Container, readonly DisplayObject[]>();

  constructor(private readonly holder: Group) {}

  show(part: DisplayObject, shown: boolean): void {
    const home = this.homes.get(part) ?? part.parent!;
    if (!this.orders.has(home)) this.orders.set(home, [...home.children]);
    this.homes.set(part, home);
    if (shown === (part.parent === home)) return;
    if (!shown) {
      this.holder.addChild(part);
      return;
    }
    const order = this.orders.get(home)!;
    const before = order.slice(0, order.indexOf(part)).filter((other) => other.parent === home);
    home.addChildAt(part, before.length);
  }
}
