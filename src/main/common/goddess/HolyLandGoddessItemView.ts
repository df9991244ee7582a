import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';
import { View } from '#core/views/View';
import { goddessFacts } from './goddessFacts.ts';

declare module '#engine' {
  interface Kinds {
    HolyLandGoddessItemView: KindOf<HolyLandGoddessItemView, ComponentProps>;
  }
}

/** How far the player is in a chapter of the holy land. */
interface ChapterStars {
  readonly maxStar: number;
  readonly totalStar: number;
}

/** A goddess as a card: head, name and quality, and below them what is missing to win her. */
export class HolyLandGoddessItemView extends View('HolyLandGoddessItemSkin') {
  private shown = 0;

  get goddessId(): number {
    return this.shown;
  }

  setData(godId: number): void {
    const row = goddessFacts.row(godId);
    if (!row) return;
    this.shown = godId;
    this.imgBg.source = `ns_nsbg_${row.quality}_png`;
    this.imgHead.source = `godHead_${godId}_png`;
    this.img_quality.source = `ns_bq_${row.quality}_png`;
    this.lblName.text = row.name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[row.quality]!;
  }

  /** Shows how many stars are missing in the chapter. Before the player has any, it shows how many there are. */
  setStarInfo({ maxStar, totalStar }: ChapterStars): void {
    const missing = maxStar - totalStar;
    this.lblInfo.visible = missing > 0;
    this.lblInfo.textFlow = totalStar ? fill(lanTxt.k_537, missing) : fill(lanTxt.k_538, maxStar);
  }
  hideInfo(): void {
    this.lblInfo.visible = false;
  }
}
