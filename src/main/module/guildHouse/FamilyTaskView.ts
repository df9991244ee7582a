import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_TASKS_CHANGED } from '#module/guild/events';
import { familyModel, type GuildQuestBoxRow, type GuildQuestRow } from '#module/guild/FamilyModel';
import { FamilyBoxRwdView } from './FamilyBoxRwdView.ts';

const { task } = familyModel;

/** Tasks whose reward can be claimed come first, claimed ones last. */
const sortKey = ({ id }: GuildQuestRow): number =>
  task.checkProgRed(id) ? 0 : task.recList.includes(id) ? 2 : 1;

/**
 * How many boxes the points have reached, with the share of the way to the next one. The boxes stand at equal distances
 * on the bar, however many points lie between them.
 */
function reachedBoxes(points: number, boxes: readonly GuildQuestBoxRow[]): number {
  return boxes.reduce((sum, { need }, i) => {
    const from = boxes[i - 1]?.need ?? 0;
    return sum + Math.max(0, Math.min(1, (points - from) / (need - from)));
  }, 0);
}

/** The day's tasks, and the boxes that their points open. */
export class FamilyTaskView extends View('FamilyTaskSkin') {
  override onOpen(): void {
    observer.on(GUILD_TASKS_CHANGED, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const boxes = config.guildQuestBox.list;
    this.lblPoints.text = task.myPoint;
    this.pointsBar.setValue(reachedBoxes(task.myPoint, boxes) * 100, boxes.length * 100, false, false);
    this.listNodes.setDataArr(boxes);
    this.list.setDataArr([...config.guildQuest.list].sort((a, b) => sortKey(a) - sortKey(b)));
  }
}
linkModel.register(Module.guildTasks, { openView: FamilyTaskView });

/** A box on the bar of points. */
export class FamilyTaskProgressRender extends Row('FamilyTaskProgressRenderSkin')<GuildQuestBoxRow> {
  override onToStage(): void {
    this.clk(this.tapped, this);
  }

  protected override dataChanged(): void {
    const state = task.getGetState(this.data);
    this.itemView.setData(this.data.reward[0]);
    this.itemView.lblName.visible = false;
    this.lblNum.text = this.data.need;
    this.imgHas.visible = state === RewardState.claimed;
    this.imgTip.visible = state === RewardState.ready;
  }

  private tapped(): void {
    if (task.getGetState(this.data) === RewardState.claimed) linkModel.linkItemTips(this.itemView.info);
    else ui.popup(FamilyBoxRwdView, { params: [this.data] });
  }
}
