/*
 * Turns each talent whose config has a `buffShow` id into a list entry with the talent's level as
 * count; others are skipped, and without entries the empty label shows.
 */
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { godMazeModel } from './GodMazeModel.ts';

/** The buffs that the player's talents give in a fight. */
export class GodMazeFightBuffView extends View('GodMazeFightBuffSkin') {
  override onOpen(): void {
    const states = godMazeModel.talentList.flatMap(({ talentId, level }) => {
      const buffId = config.godnessMazeTalent.get(talentId)?.buffShow;
      return buffId ? { isGodmaze: true as const, buffInfo: { buffId, count: level } } : [];
    });
    this.lstBuff.setDataArr(states);
    this.lblEmpty.visible = !states.length;
  }
}
