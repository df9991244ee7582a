import type { DisplayObject, Group, Img, Label } from '#engine';
import { lanTxt, type Markup } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { Pair } from '#core/tables/config';
import { ActivityBaseRender } from '../ActivityBaseRender.ts';
import { ActivityStateType } from '../ActivityType.ts';
import type { ScaleButton } from '#common/controls/ScaleButton';

const { Can, Complete } = ActivityStateType;
/** The width for a task's line. */
const ROOM = 184;

/** A reward for one task, or for either of two. */
export interface TaskGroupLook {
  readonly state: number;
  /** The text of each task, with its progress. The row has room for two. */
  readonly tasks: readonly Markup[];
  readonly reward: Pair | undefined;
}

/** A row with a layout of `taskGroup`. A claimed row becomes invisible and reveals the picture behind the list. */
export class TaskGroupRender<T> extends ActivityBaseRender<T> {
  declare grpTask: Group;
  declare lblDeco: Label;
  declare grp0: Group;
  declare grp1: Group;
  declare lblTitle0: Label;
  declare lblTitle1: Label;
  declare grpRwd: Group;
  declare imgItem: Img;
  declare lblCount: Label;
  declare grpBtn: Group;
  declare btnGet: ScaleButton;

  protected show({ state, tasks, reward }: TaskGroupLook): void {
    this.imgItem.source = reward ? ResNameUtil.getItemIconById(reward.key) : null;
    this.lblCount.text = `x${reward?.value ?? 0}`;
    const lines = [
      [this.grp0, this.lblTitle0],
      [this.grp1, this.lblTitle1],
    ] as const;
    const shown: DisplayObject[] = tasks.length > 1 ? [this.lblDeco] : [];
    for (const [i, [line, title]] of lines.entries()) {
      const task = tasks[i];
      if (!task) continue;
      title.textFlow = task;
      title.scale = Math.min(1, ROOM / title.measuredWidth);
      shown.push(line);
    }
    this.grpTask.removeChildren();
    for (const part of [...shown, this.grpRwd, this.grpBtn]) this.grpTask.addChild(part);

    this.visible = state !== Complete;
    this.btnGet.skinName = state === Can ? 'Button3Skin' : 'Button4Skin';
    this.btnGet.label = state === Can ? lanTxt.k_197 : lanTxt.k_284;
    this.btnGet.showEffect = state === Can;
  }
}
