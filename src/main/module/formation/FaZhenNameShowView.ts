import { Tween } from '#engine';
import { View } from '#core/views/View';
import { type FormationRow, nameGround, nameImage } from './tables.ts';

const FADE = 300;
const STAY = 1200;

/** The name of the formation in battle, for a moment over the field. */
export class FaZhenNameShowView extends View('FaZhenNameShowSkin') {
  override onOpen(row: FormationRow): void {
    this.img_bg.source = nameGround(row);
    this.img_name.source = nameImage(row.id);
    this.alpha = 0;
    Tween.get<FaZhenNameShowView>(this)
      .to({ alpha: 1 }, FADE)
      .wait(STAY)
      .to({ alpha: 0 }, FADE)
      .call(() => this.close());
  }
}
