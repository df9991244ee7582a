import { type ComponentProps, Group, HorizontalLayout, type KindOf } from '#engine';
import { costs, type CostSource } from '#core/items/costs';
import { CostItem2View } from './CostItem2View.ts';

declare module '#engine' {
  interface Kinds {
    CostListView: KindOf<CostListView, ComponentProps>;
  }
}

const GAP = 10;
/** Shows only the numbers, because several costs leave no room for the items' names. */
const COUNTS = '{1}/{2}';

/** All items of a cost side by side, each with how many the player has of how many. */
export class CostListView extends Group {
  constructor() {
    super();
    this.layout = Object.assign(new HorizontalLayout(), { gap: GAP });
  }

  setCostInfo(source: CostSource): void {
    const pairs = costs(source);
    for (const line of this.children.slice(pairs.length)) line.removeSelf();
    pairs.forEach((pair, i) => {
      const line = (this.children[i] as CostItem2View | undefined) ?? this.addChild(new CostItem2View());
      line.setData(pair, COUNTS);
    });
  }
}
