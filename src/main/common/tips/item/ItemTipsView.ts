import type { GridVo } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { itemNameOf } from '#common/cells/cellLook';
import { showContents } from './contents.ts';
import { showHead } from './itemHead.ts';
import { ItemTips } from './ItemTips.ts';
import { contentsOf, rowOf } from './itemTexts.ts';

/** Item types whose contents are listed. */
const BOXES: readonly (number | undefined)[] = [8, 9, 18, 23];

/** What a feature may say about its item in `com` of the grid record. */
interface Extra {
  readonly itemSpeedName?: string;
}

/** Describes any item that has no tip of its own. */
export class ItemTipsView extends View('ItemTipsSkin', ItemTips) {
  override onOpen(vo: GridVo): void {
    const row = vo.replaceCfg ?? rowOf(vo);
    const { itemSpeedName } = (typeof vo.com === 'object' && (vo.com as Extra | null)) || {};
    const name = itemNameOf(row);
    showHead(this, vo, { row, name: itemSpeedName ? `${name} · ${itemSpeedName}` : name });
    const contents = BOXES.includes(row.itemType) ? contentsOf(row) : [];
    showContents(this, contents);
    this.sections.show(this.boxRwd, contents.length > 0);
  }
}
