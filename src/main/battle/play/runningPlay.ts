import { dropOwner, guard, newOwnerInfo } from '#engine';
import { fightLoopMgr, loopMgr, observer } from '#pub';
import type { Component } from '#core/views/Component';
import { MAIN_VIEW_READY, PLAY_CHANGED } from '#core/events';
import { whenIdle } from '#core/play/whenIdle';
import type { ViewClass } from '#core/views/ShowOpt';
import { LAYER, type OptFor, ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { hideComrades, hideOthers } from '../display/shownUnits.ts';
import { reports } from '../report/reports.ts';
import { type PlayRecord, playOf } from './playRecords.ts';

/**
 * The play that the player is in. What it shows and holds ends with it, and so do timers and listeners that have it as
 * their owner. Going into the same play again is a change, too.
 */
class RunningPlay {
  readonly evtObInfo = newOwnerInfo();
  /** Grows each time the player goes into a play, also into the same one again. */
  visit = 0;
  private record: PlayRecord | null = null;
  private readonly views = new Set<Component>();
  private held: (() => void) | null = null;

  /** Opens a view over the field. */
  show<V extends Component>(view: ViewClass<V>, showOpt?: OptFor<V>): V {
    const opened = ui.addTo(view, showOpt, LAYER.main);
    this.views.add(opened);
    return opened;
  }

  /** For a result that may come before its replay has ended: it is shown then, or at once without a replay. */
  hold(showResult: () => void): void {
    if (reports.isPlaying) this.held = showResult;
    else showResult();
  }
  /** The replay has ended. */
  release(): void {
    const { held } = this;
    this.held = null;
    held?.();
  }

  begin(): void {
    if (this.record) return;
    const record = (this.record = playOf());
    this.visit++;
    if (record.display) this.show(record.display);
    record.enter?.();
  }

  end(): void {
    const { record, views, held } = this;
    this.record = this.held = null;
    for (const view of views) if (view.stage) view.close();
    views.clear();
    hideOthers(false);
    hideComrades(false);
    dropOwner(this);
    loopMgr.clearAll(this);
    fightLoopMgr.clearAll(this);
    // A fault in there must not keep the next play from beginning.
    if (record?.end) guard(record.end, record, [], 'ending a play');
    // A player who leaves before the replay has ended still sees the result.
    if (held) whenIdle(held);
  }
}

export const runningPlay = new RunningPlay();

function playChanged(): void {
  runningPlay.end();
  if (userModel.clientIsReady) runningPlay.begin();
}
observer.on(PLAY_CHANGED, playChanged, null);
// The play that the player logs into: its display belongs over the main screen.
observer.on(MAIN_VIEW_READY, () => runningPlay.begin(), null);
