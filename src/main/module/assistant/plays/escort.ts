import { loopMgr, observer, purchase } from '#pub';
import { common } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { DRAGON_CHANGED } from '#module/escort/events';
import { assistantAsks } from '../assistantAsks.ts';
import type { Ticked } from './AssistedPlay.ts';

const BEST_QUALITY = 5;
const REFRESH_PRICE = 1203;
/** Only a dragon that arrives within this time sets off by itself: later ones were called by the player. */
const ANSWER_MS = 5000;

const dragonRacingEscort = (): void => assistantAsks.startEscort();
const giveUp = (): void => observer.off(DRAGON_CHANGED, dragonRacingEscort);

/** With option 0 the best dragon is called first, once, if the player can pay for it. */
export function checkDragonRacingOrange(ticked: Ticked): void {
  giveUp();
  const wantsBetter = ticked(0) && assistantAsks.dragonQuality() !== BEST_QUALITY;
  if (!wantsBetter || !ComUtil.checkItemIsEnough(common(REFRESH_PRICE), false)) return dragonRacingEscort();
  observer.once(DRAGON_CHANGED, dragonRacingEscort);
  loopMgr.once(giveUp, null, ANSWER_MS);
  purchase(3101).c_3106();
}
