import type { Group, Img, Label, List, TouchEvent } from '#engine';
import { lanTxt } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { showRowState } from '#activity/ActivityBaseRender';
import { ActivityStateType } from '#activity/ActivityType';
import type { DataActivity } from '#activity/records/DataActivity';
import { countDown } from '#activity/timeLabel';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { ui } from '#core/views/UIMgr';
import { LoginDayRender } from './LoginDayRender.ts';

/** The login gifts of a festival: its days, and the rewards of the chosen one. */
export class LoginPanel extends ActivityBasePanel {
  declare grpContent: Group;
  declare listRwd: List;
  declare btnGet: ScaleButton;
  declare imgHas: Img;
  declare lblTime: Label;
  private selected = 0;

  /** The boxes of the days, in their order. */
  protected get days(): readonly LoginDayRender[] {
    return this.grpContent.children as unknown as LoginDayRender[];
  }

  override onOpen(): void {
    this.btnGet.clk(this.claim, this);
  }

  /** Selects the latest day that has begun. */
  protected override begin({ children }: DataActivity): void {
    this.selected = Math.max(
      0,
      children.findLastIndex(({ state }) => state !== ActivityStateType.No),
    );
  }
  protected override draw(activity: DataActivity): void {
    for (const box of this.days) box.clk(this.select, this);
    this.showDays(activity);
    countDown(this.lblTime, activity.getLeastTime(), lanTxt.k_1609);
  }

  private select({ currentTarget }: TouchEvent): void {
    const index = this.days.indexOf(currentTarget as LoginDayRender);
    if (index === this.selected || !this.activity) return;
    this.selected = index;
    this.showDays(this.activity);
  }

  private showDays({ children }: DataActivity): void {
    for (const [i, box] of this.days.entries()) box.show(children[i], i + 1, i === this.selected);
    const day = children[this.selected];
    this.listRwd.setDataArr(day?.rewards ?? []);
    showRowState(day?.state ?? ActivityStateType.No, this.btnGet, this.imgHas);
  }

  private claim(): void {
    const day = this.activity?.children[this.selected];
    if (day?.state === ActivityStateType.Can) day.reqGetReward();
    else if (day) ui.showMsg(lanTxt.k_930);
  }
}

/** Keeps the selected day when the player comes back to this tab. */
export class KeptDayPanel extends LoginPanel {
  private lastActivityId = 0;

  protected override begin(activity: DataActivity): void {
    if (activity.id !== this.lastActivityId) super.begin(activity);
    this.lastActivityId = activity.id;
  }
}

/** Four boxes fit into a row at this scale. */
const SCALE = 0.88;

/** Makes a box for each day of the activity. */
export class AnyDaysPanel extends LoginPanel {
  /** The layout of the days' boxes. */
  protected readonly box: string = 'ActivityLoginDayRenderSkin';
  /** The layout of the last day's box. */
  protected readonly lastBox: string = this.box;

  protected override draw(activity: DataActivity): void {
    const { childrenNum } = activity;
    if (this.days.length !== childrenNum) {
      this.grpContent.removeChildren();
      for (let day = 1; day <= childrenNum; day++) {
        const skinName = day === childrenNum ? this.lastBox : this.box;
        this.grpContent.addChild(
          Object.assign(new LoginDayRender(), { skinName, scaleX: SCALE, scaleY: SCALE }),
        );
      }
    }
    super.draw(activity);
  }
}
