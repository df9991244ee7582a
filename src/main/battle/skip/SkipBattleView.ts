import { observer } from '#pub';
import { View } from '#core/views/View';
import { SKIP_REPORT } from '../report/ReportBattle.ts';

/** Ends the replay of a fight. */
export class SkipBattleView extends View('SkipBattleSkin') {
  override anima = 0;

  override onOpen(): void {
    this.btnSkip.clk(() => observer.post(SKIP_REPORT), this);
  }
}
