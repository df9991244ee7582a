import { Ev, type Label } from '#engine';
import { CDUtil, observer } from '#pub';
import { VIEW_OPENED } from '#core/events';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { STATS_CLOSED, STATS_OPENED } from '../events.ts';

/**
 * Counts down on a label of a result while its owner is open. The countdown waits while the player reads the statistics
 * or the tip of a reward.
 */
export function resultCountdown(
  owner: Component,
  label: Label | null | undefined,
  seconds: number,
  text: string,
  end: () => void,
): void {
  if (!label) return;
  const { ins } = CDUtil;
  const waitForTip = (): void => {
    const [tip] = ui.tipPopups;
    if (!tip) return;
    ins.suspend(label);
    void tip.waitClose().then(() => (ui.tipPopups.length ? waitForTip() : ins.resume(label)));
  };
  observer.on(STATS_OPENED, () => ins.suspend(label), owner);
  observer.on(STATS_CLOSED, () => ins.resume(label), owner);
  observer.on(VIEW_OPENED, waitForTip, owner);
  label.once(Ev.REMOVED, () => ins.remove(label), label);
  ins.addTxt(label, seconds, end, owner, text);
}
