import type { DisplayObject, PartsOf, SkinName } from '#engine';
import { BaseRender } from '#core/views/BaseRender';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { stateLabels } from './ActivityBasePanel.ts';
import { ActivityStateType } from './ActivityType.ts';
import type { ActivityNode } from './records/ActivityNode.ts';

/** Shows the state of a row. The button glows while the reward can be claimed. A stamp replaces it after that. */
export function showRowState(state: number, button: ScaleButton, stamp?: DisplayObject): void {
  const labels = stateLabels();
  button.label = labels[state] ?? labels[ActivityStateType.No]!;
  button.visible = state !== ActivityStateType.Complete;
  button.showEffect = state === ActivityStateType.Can;
  if (stamp) stamp.visible = !button.visible;
}

/** The base of the list rows that show a reward row of an activity, or a record that carries one. */
export class ActivityBaseRender<T = ActivityNode> extends BaseRender<T> {
  dispose(): void {
    this.data = null as T;
  }
}

/** Gives a base class a layout, whose named parts become its members: `wearing('MyRowSkin', ClaimRender)`. */
export function wearing<N extends SkinName, B extends { skinName: unknown }>(
  skin: N,
  base: new () => B,
): new () => B & PartsOf<N> {
  class Wearing extends (base as new () => { skinName: unknown }) {
    constructor() {
      super();
      this.skinName = skin;
    }
  }
  return Wearing as never;
}
