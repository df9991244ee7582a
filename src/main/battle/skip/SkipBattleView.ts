/*
 * Puts a skip button over the replay of a duel. Importing the module sets up both listeners: a
 * report that starts opens the button if the player's current play is in duelPlays, and one that
 * ends closes it. A tap posts SKIP_REPORT only while skipping is unlocked.
 */
import { observer } from '#pub';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { REPORT_ENDED } from '../events.ts';
import { runningPlay } from '../play/runningPlay.ts';
import { REPORT_STARTED, SKIP_REPORT } from '../report/ReportBattle.ts';
import { duelPlays, skipBattleModel } from './SkipBattleModel.ts';

const PLACE = { horizontalCenter: 0, bottom: 300 };

/** Ends the replay of a fight. */
export class SkipBattleView extends View('SkipBattleSkin') {
  override anima = 0;

  override onOpen(): void {
    this.btnSkip.clk(() => {
      if (skipBattleModel.canUse) observer.post(SKIP_REPORT);
    }, this);
  }
}

function show(): void {
  if (duelPlays.includes(userModel.playsType)) runningPlay.show(SkipBattleView, { layoutOffset: PLACE });
}
observer.on(REPORT_STARTED, show, null);
observer.on(REPORT_ENDED, () => ui.closeByName(SkipBattleView), null);
