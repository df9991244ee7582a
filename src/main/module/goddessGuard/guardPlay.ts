import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { Play } from '#core/play/playTypes';
import { ui } from '#core/views/UIMgr';
import { BLESSING_OFFERED, BOSS_CHANGED, GUARD_ENDED } from './events.ts';
import { GoddessGuardBossView } from './GoddessGuardBossView.ts';
import { GoddessGuardFieldView } from './GoddessGuardFieldView.ts';
import { goddessGuardModel } from './GoddessGuardModel.ts';
import { GoddessGuardRankView } from './GoddessGuardRankView.ts';
import { GoddessGuardSelectView } from './GoddessGuardSelectView.ts';

/** A tap beside it would throw the blessing away. */
const INSISTING = { hideCloseImg: true, closeOnClick: false } as const;

playRecords.add(Play.goddessGuard, {
  display: GoddessGuardFieldView,
  enter() {
    goddessGuardModel.on(BOSS_CHANGED, showBoss, runningPlay);
    goddessGuardModel.on(BLESSING_OFFERED, () => ui.popup(GoddessGuardSelectView, INSISTING), runningPlay);
    goddessGuardModel.on(GUARD_ENDED, showEnd, runningPlay);
    // Who logs in during the fight has heard of the boss before.
    showBoss();
  },
  end() {
    goddessGuardModel.reset();
    // Who comes back is offered his blessings anew.
    for (const popup of ui.popups) if (popup instanceof GoddessGuardSelectView) popup.close();
  },
});

/** The bar is filled when its view opens, so each boss has a new one. */
function showBoss(): void {
  ui.closeByName(GoddessGuardBossView);
  if (goddessGuardModel.bossId > 0) runningPlay.show(GoddessGuardBossView);
}

/** The ranking leads out of the play. */
function showEnd(): void {
  ui.closeAllPopup();
  ui.popup(GoddessGuardRankView, { params: [0, true] });
}
