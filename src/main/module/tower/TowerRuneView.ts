/*
 * Writes the next rune slot's level as a floor number; once all slots are open, the text is left
 * alone.
 */
import { lanTxt } from '#pub';
import { View } from '#core/views/View';
import { towerModel } from './TowerModel.ts';

/** Which floor opens the next rune slot. */
export class TowerRuneView extends View('TowerRuneSkin') {
  override onOpen(): void {
    const next = towerModel.getNextRuneOpenLvl();
    if (next) this.lvl.text = `${towerModel.getChapterInfo(next[1]).port}${lanTxt.k_833}`;
  }
}
