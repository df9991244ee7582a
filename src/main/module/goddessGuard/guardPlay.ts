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

/** The popup can't be closed without a choice: the blessing would be lost. */
const CHOICE_REQUIRED = { hideCloseImg: true, closeOnClick: false } as const;

playRecords.add(Play.goddessGuard, {
  display: GoddessGuardFieldView,
  enter() {
    goddessGuardModel.on(BOSS_CHANGED, showBoss, runningPlay);
    goddessGuardModel.on(
      BLESSING_OFFERED,
      () => ui.popup(GoddessGuardSelectView, CHOICE_REQUIRED),
      runningPlay,
    );
    goddessGuardModel.on(GUARD_ENDED, showEnd, runningPlay);
    // After a login during the fight, the message about the boss came before this listener existed.
    showBoss();
  },
  end() {
    goddessGuardModel.reset();
    // The server offers the blessings again when the player comes back.
    for (const popup of ui.popups) if (popup instanceof GoddessGuardSelectView) popup.close();
  },
});

/** Opens the boss's view anew: it reads the boss only when it opens. */
function showBoss(): void {
  ui.closeByName(GoddessGuardBossView);
  if (goddessGuardModel.bossId > 0) runningPlay.show(GoddessGuardBossView);
}

/** Opens the final ranking. Closing it leaves the play. */
function showEnd(): void {
  ui.closeAllPopup();
  ui.popup(GoddessGuardRankView, { params: [0, true] });
}
