/*
 * Lists the damage of the present fight.
 */
import { damageLines } from '#common/battle/damages';
import { RankPopup } from '#common/players/RankPopup';
import { View } from '#core/views/View';
import { abyssModel } from './AbyssBossModel.ts';
import { ABYSS_RANKS_CHANGED } from './events.ts';

/** The damage ranking of the present fight. */
export class AbyssBossHurtView extends View('AbyssBossHurtSkin', RankPopup) {
  override onOpen(): void {
    // n_8014 replaces the model's array, so the rows are a function that reads it afresh instead
    // of holding an old list.
    const rows = () => damageLines(abyssModel.damages);
    this.showTable(this.hurtList, { rows, changed: ABYSS_RANKS_CHANGED });
  }
}
