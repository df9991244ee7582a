import { ColorUtil, fill, lanTxt, request } from '#pub';
import { ui } from '#core/views/UIMgr';
import { escortModel } from './EscortModel.ts';
import { BEST_QUALITY, EscortState } from './tables.ts';

/** Sends the dragon off; a player who could have a better one is asked first. */
export async function startRace(): Promise<void> {
  const { raceCount, dragon, state } = escortModel;
  if (state !== EscortState.waits || !dragon) return;
  if (raceCount <= 0) return ui.showMsg(lanTxt.k_915);
  const { quality } = dragon;
  const question = fill(lanTxt.k_182, ColorUtil.COLOR_STR[quality], ColorUtil.COLOR_NAME[quality]);
  if (quality === BEST_QUALITY || (await ui.ask(question))) request(3101).c_3102();
}
