import type { DisplayObject, PartsOf, SkinName } from '#engine';
import { BaseRender } from '#core/views/BaseRender';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { stateLabels } from './ActivityBasePanel.ts';
import { ActivityStateType } from './ActivityType.ts';
import type { ActivityNode } from './records/ActivityNode.ts';

/** Shows the state of a row: the button glows while it can be claimed, and then gives way to the stamp. */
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

/** Such a base in a layout, whose named parts are its members: `wearing('MyRowSkin', ClaimRender)`. */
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
