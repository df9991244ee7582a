/*
 * Supplies the parts of an accordion of recipes: the heads, the list under the open head, and a
 * large and a small row. Both rows write their name through showItemName, with a width and falling
 * font sizes to suit their skin.
 */
import type { ComponentProps, KindOf, PartsOf } from '#engine';
import { TabBtn } from '#common/controls/tabs/TabBtn';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { composeModel } from './ComposeModel.ts';
import { showItemName } from './materialCells.ts';
import type { ComposeRow } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    ComposeItemListView: KindOf<ComposeItemListView, ComponentProps>;
  }
}

/**
 * Merges with the class of the same name, which types imgRed without declaring a field for it.
 */
export interface ComposeTagView extends Pick<PartsOf<'ComposeTagSkin'>, 'imgRed'> {}
/** The head of a group of recipes. */
export class ComposeTagView extends TabBtn {
  constructor() {
    super('ComposeTagSkin');
    this.iconUp = 'hc_panel_zbt01_png';
    this.iconDown = 'hc_panel_zbt02_png';
  }
}

/** The recipes of the open tag. */
export class ComposeItemListView extends View('ComposeItemListSkin') {}

/** A recipe, or the first of several variants, for all of them. */
export class ComposeItemRender extends Row('ComposeItemRenderSkin')<ComposeRow> {
  protected override dataChanged(): void {
    showItemName(this.lblName, this.data.id, 150, [20, 18, 16]);
    this.showRed();
  }
  /**
   * Lights the dot if the recipe or one of its variants has one, so a third variant that can be
   * made shows on the shared row. It is public, so the dot can be refreshed without setting the
   * data again.
   */
  showRed(): void {
    const rows = [this.data, ...composeModel.getVariants(this.data)];
    this.imgRed.visible = rows.some(({ id }) => composeModel.getItemRed(id));
  }
}

export class ComposeSmallRender extends Row('ComposeSmallRenderSkin')<ComposeRow> {
  protected override dataChanged(): void {
    showItemName(this.lblName, this.data.id, 88, [16, 14, 13]);
  }
}
