/*
 * Runs the countdown to the end of the maze's activity on a label, measured against the server's
 * time.
 */
import type { Label } from '#engine';
import { CDUtil, lanTxt, StringUtil } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { GODDESS_MAZE } from './tables.ts';

const GREEN = '#6eb774';

/**
 * Gives 0 without a visible activity, which showMazeTime treats as already over.
 */
export const mazeEnd = (): number => activityModel.findVisibleDataByType(GODDESS_MAZE)?.endTime ?? 0;

/** Counts down to the end of the activity. */
export function showMazeTime(label: Label): void {
  const end = (): void => void (label.text = lanTxt.k_1393);
  const seconds = Math.ceil((mazeEnd() - svrTmModel.serverTime) / 1000);
  // Must precede the early return, or an earlier countdown on this label could overwrite the end
  // text.
  CDUtil.ins.remove(label);
  if (seconds <= 0) return end();
  CDUtil.ins.addTxt(label, seconds, end, null, StringUtil.substitute(lanTxt.k_206, GREEN, '{0}'));
}
export const stopMazeTime = (label: Label): void => CDUtil.ins.remove(label);
