/*
 * Gathers the attributes of the player's formations at their present stages and hands them to the
 * shared view of totals.
 */
import { PropTotalView } from '#common/attributes/PropTotalView';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { faZhenModel } from './FaZhenModel.ts';
import { isChain } from './tables.ts';

/** The attributes that the active formations and their chain give together. */
export class FaZhenPropView extends View('FaZhenPropSkin', PropTotalView) {
  override onOpen(): void {
    const { active } = faZhenModel;
    // With no active formation the chain is left out too, so the total is empty instead of showing
    // the chain alone.
    const rows = active.length ? [...active, ...config.formation.list.filter(isChain)] : [];
    const props = rows.flatMap((row) => faZhenModel.getFaZhenProp(row.id, faZhenModel.stepOf(row)) ?? []);
    this.showTotal(active.length, props);
  }
}
