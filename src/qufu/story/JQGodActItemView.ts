/*
 * Fills the card of a goddess from her record; a new call of `setData` replaces what was shown.
 */
import { UIComponent, type PartsOf } from '#engine';
import type { Goddess } from './storyTables.ts';

/** A goddess as a card: head, name and quality. */
export interface JQGodActItemView extends PartsOf<'JQGodActItemSkin'> {}
export class JQGodActItemView extends UIComponent {
  constructor() {
    super();
    this.skinName = 'JQGodActItemSkin';
  }

  setData({ id, name, quality }: Goddess, info = true): void {
    this.imgBg.source = `jq_ns_nsbg_${quality}_png`;
    this.imgHead.source = `jq_godHead_${id}_png`;
    // These pictures are numbered one lower: quality 3 takes `jq_ns_bq_2_png`, but the background
    // `jq_ns_nsbg_3_png`.
    this.img_quality.source = `jq_ns_bq_${quality - 1}_png`;
    this.lblName.text = name;
    this.lblInfo.visible = info;
  }
}
