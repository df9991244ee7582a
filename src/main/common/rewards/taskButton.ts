import { RewardState } from '#core/items/rewardState';
import type { DisplayObject } from '#engine';
import { lanTxt } from '#pub';
import type { ScaleButton } from '../controls/ScaleButton.ts';

interface TaskLook {
  readonly state: number;
  /** The task has a module where it is done. */
  readonly leads: boolean;
  /** Replaces the label that the state gives, for example by "not open yet". */
  readonly label?: string | undefined;
}

/** The button of a task's row: it leads to the task, then claims, and gives way to the stamp. */
export function showTaskButton(
  button: ScaleButton,
  stamp: DisplayObject,
  { state, leads, label }: TaskLook,
): void {
  const isOpen = state === RewardState.unmet;
  button.skinName = isOpen && leads ? 'Button4Skin' : 'Button3Skin';
  button.label = label ?? (isOpen ? (leads ? lanTxt.k_284 : lanTxt.k_198) : lanTxt.k_197);
  button.showEffect = state === RewardState.ready;
  button.visible = state !== RewardState.claimed;
  stamp.visible = !button.visible;
}
