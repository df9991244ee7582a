import { Ev, type Label } from '#engine';
import { CDUtil, observer } from '#pub';
import type { Component } from '#core/views/Component';
import { STATS_CLOSED, STATS_OPENED } from '../events.ts';

/** Counts down on a label of a result while its owner is open. It waits for the player who reads the statistics. */
export function resultCountdown(
  owner: Component,
  label: Label | null | undefined,
  seconds: number,
  text: string,
  end: () => void,
): void {
  if (!label) return;
  const { ins } = CDUtil;
  observer.on(STATS_OPENED, () => ins.suspend(label), owner);
  observer.on(STATS_CLOSED, () => ins.resume(label), owner);
  label.once(Ev.REMOVED, () => ins.remove(label), label);
  ins.addTxt(label, seconds, end, owner, text);
}
