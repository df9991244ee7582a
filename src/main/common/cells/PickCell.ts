import type { DisplayObject } from '#engine';
import { BaseTouchAddRemoveItem } from './BaseTouchAddRemoveItem.ts';

/** An item in a picker: a tap chooses one more, its minus one less. Its layout is made of `pickCell`. */
export class PickCell<T> extends BaseTouchAddRemoveItem<T> {
  protected getTouchAddObj(): DisplayObject {
    return this.part('touchArea');
  }
  protected getTouchRemoveObj(): DisplayObject {
    return this.part('img_remove');
  }
}
