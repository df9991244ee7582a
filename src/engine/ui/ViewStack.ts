import type { DisplayObject } from '../display/DisplayObject.ts';
import { Group } from '../layout/Group.ts';

/** Holds the one page that is shown; the others are not on the stage. */
export class ViewStack extends Group {
  get page(): DisplayObject | null {
    return this.children[0] ?? null;
  }
  set page(v: DisplayObject | null) {
    if (v === this.page) return;
    this.removeChildren();
    if (v) this.addChild(v);
  }
}
