import type { DisplayObject } from '../display/DisplayObject.ts';
import { List, type Row, type RowClass } from './List.ts';
import type { SkinData } from './skin.ts';

interface Kind {
  cls: RowClass;
  skin: string | SkinData | null;
  rows: Row[];
}

/**
 * Reuses the rows of closed panels, because rows are the most expensive part of a panel to make. Only lists with
 * `useVirtualLayout` take part: their rows don't keep any state.
 */
export class SpareRows {
  private kinds: Kind[] = [];

  /** Takes the rows out of a panel that won't be shown again. */
  takeFrom(panel: DisplayObject): void {
    for (const list of recyclingLists(panel)) {
      const rows = list.giveUpRows();
      this.takeKind(list);
      if (rows.length) this.kinds.push({ cls: list.itemRenderer, skin: list.itemRendererSkinName, rows });
    }
  }

  /** Gives the lists of a new panel the rows that fit them. */
  giveTo(panel: DisplayObject): void {
    for (const list of recyclingLists(panel)) list.useRows(this.takeKind(list));
  }

  private takeKind({ itemRenderer, itemRendererSkinName }: List): Row[] {
    const at = this.kinds.findIndex(({ cls, skin }) => cls === itemRenderer && skin === itemRendererSkinName);
    return at < 0 ? [] : this.kinds.splice(at, 1)[0]!.rows;
  }
}

function recyclingLists(display: DisplayObject, found: List[] = []): List[] {
  if (display instanceof List) {
    // Rows have lists of their own, which go with them.
    if (display.useVirtualLayout) found.push(display);
    return found;
  }
  const { children = [] } = display as { children?: readonly DisplayObject[] };
  for (const child of children) recyclingLists(child, found);
  return found;
}
